import { expect, test } from 'vitest'
import { type Locator, page } from 'vitest/browser'
import { get, patch, post, put } from '@/lib/api'
import { visit } from './visit'

interface Case {
  form: string
  at: string
  /** Brings the form up, until what `mine` touches can be seen. */
  opens?: () => Promise<unknown>
  shows: () => Locator
  /** What a colleague stores meanwhile. */
  theirs: () => Promise<unknown>
  mine: () => Promise<unknown>
  record: () => Promise<unknown>
  /** The record with both people's changes. */
  stands: object
}

const button = (name: string | RegExp) => page.getByRole('button', { name, exact: typeof name === 'string' })
const press = (name: string | RegExp) => button(name).first().click()
const field = (name: string | RegExp) => page.getByLabelText(name).last()

async function type(name: string | RegExp, text: string, save: string) {
  await field(name).fill(text)
  await button(save).last().click()
}

/** A record of a list, or one that is read alone. */
async function read(path: string, id?: number | string) {
  // biome-ignore lint/suspicious/noExplicitAny: records of every kind
  const { data } = await get<{ data: any }>(path)
  return id ? data.find((row: { id?: number; provider?: string }) => row.id === id || row.provider === id) : data
}

const CASES: Case[] = [
  {
    form: 'a row of a whole list',
    at: '/dashboard/suppliers',
    opens: () => press('Edit Old Town Traders'),
    shows: () => field(/^Name/),
    theirs: () => put('/v1/purchasing/suppliers/5', { is_active: true }),
    mine: () => type(/^Name/, 'Old Town Trading', 'Save changes'),
    record: () => read('/v1/purchasing/suppliers', 5),
    stands: { name: 'Old Town Trading', is_active: true },
  },
  {
    form: 'a row that has left the searched page',
    at: '/dashboard/coupons?search=Eid',
    opens: () => press('Edit Eid gift'),
    shows: () => field('Min Purchase'),
    theirs: () => put('/v1/marketing/coupons/2', { title: 'Puja', code: 'PUJA', is_active: false }),
    mine: () => type('Min Purchase', '900', 'Submit'),
    record: () => read('/v1/marketing/coupons', 2),
    stands: { title: 'Puja', code: 'PUJA', is_active: false, min_order: '900.00' },
  },
  {
    form: 'a switch that sends the name, too',
    at: '/dashboard/categories',
    shows: () => page.getByRole('row', { name: /Bedding/ }).getByRole('switch'),
    theirs: () => put('/v1/catalog/categories/16', { name: 'Bed linen' }),
    mine: async () => {
      await page
        .getByRole('row', { name: /Bedding/ })
        .getByRole('switch')
        .click()
      await button('Deactivate').last().click()
    },
    record: () => read('/v1/catalog/categories', 16),
    stands: { name: 'Bed linen', is_active: false },
  },
  {
    form: 'a page with lists of rows',
    at: '/dashboard/orders/campaign-links/edit?id=3',
    shows: () => field('Campaign name'),
    theirs: async () => {
      const link = await read('/v1/sales/order-links/3')
      const [first, ...others] = link.items
      const items = [{ ...first, quantity: 7 }, ...others]
      await put('/v1/sales/order-links/3', { ...link, items, is_active: false })
    },
    mine: () => type('Campaign name', 'New year sarees', 'Save changes'),
    record: () => read('/v1/sales/order-links/3'),
    stands: {
      name: 'New year sarees',
      is_active: false,
      items: expect.arrayContaining([expect.objectContaining({ quantity: 7 })]),
    },
  },
  {
    form: 'an entry of the books',
    at: '/dashboard/accounting/expenses',
    opens: async () => {
      await page.getByRole('button', { name: 'More actions for Internet' }).click()
      await page.getByRole('menuitem', { name: 'Edit' }).click()
    },
    shows: () => field('Note'),
    theirs: async () => {
      const splits = [{ payment_method_id: 1, amount: 500 }]
      await patch('/v1/accounting/expenses/13', { total: 500, splits, category_id: 5, party_id: 27, note: 'Internet' })
    },
    mine: () => type('Note', 'Internet of May', 'Save changes'),
    record: () => read('/v1/accounting/expenses', 13),
    stands: { note: 'Internet of May', category: { id: 5 }, party: { id: 27 }, paid: '500.00' },
  },
  {
    form: 'an address of a customer',
    at: '/dashboard/customers/detail?id=1',
    opens: async () => {
      await press('Edit')
      await page.getByRole('dialog').getByRole('button', { name: 'Edit', exact: true }).first().click()
    },
    shows: () => field('Address'),
    // The new one takes its place as the default.
    theirs: () => post('/v1/customers/1/addresses', { line1: 'Shop 4, New Market', is_default: true }),
    mine: async () => {
      await field('Address').fill('House 99')
      await press('Save')
    },
    record: async () => (await read('/v1/customers/1')).addresses.find(({ line1 = '' }) => line1 === 'House 99'),
    stands: { is_default: false },
  },
  {
    form: 'ids that are stored together',
    at: '/dashboard/settings/tracking',
    shows: () => field(/^Test event code/),
    theirs: () => put('/v1/marketing/tracking/meta', { config: { pixel_id: '555', test_event_code: '' } }),
    mine: async () => {
      await field(/^Test event code/).fill('TEST1')
      await page.getByRole('form', { name: /^Meta/ }).getByRole('button', { name: 'Save changes' }).click()
    },
    record: () => read('/v1/marketing/tracking', 'meta'),
    stands: { config: { pixel_id: '555', test_event_code: 'TEST1' } },
  },
]

test.for(CASES)('$form keeps what a colleague has changed meanwhile', async (one) => {
  await visit(one.at)
  await one.opens?.()
  await expect.element(one.shows()).toBeVisible()
  await one.theirs()
  await one.mine()
  await expect.poll(one.record).toMatchObject(one.stands)
})
