import { findOrder, payByHand } from 'tests/orders'
import { message, press } from 'tests/page'
import { visit } from 'tests/visit'
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import type { Order } from '@/data/orders/orders'
import { EMPTY } from '@/data/settings/settings-defaults'
import { applyFormatConfig } from '@/ui/format'
import { invoiceTextLines } from './invoice-text'

test('a receipt printed again names who sold, prints alone, and keeps within its paper', async () => {
  const print = vi.spyOn(window, 'print').mockReturnValue()
  await visit('/dashboard/orders', {
    before: (platform) => {
      payByHand(platform, 'ORD-10483', 2410)
      const [shop] = platform.world.shops.values()
      Object.assign(
        shop.value('settings', () => ({})),
        { receipt_footer_text: `https://shop.example/${'returns'.repeat(9)}` },
      )
    },
  })
  await page.getByRole('link', { name: 'ORD-10483' }).click()
  await press('Receipt')
  await press('Print')
  await expect.poll(() => print).toHaveBeenCalledOnce()
  const marked = document.querySelectorAll<HTMLElement>('[data-print]')
  expect([...marked].map(({ firstElementChild }) => firstElementChild?.id)).toEqual(['pos-receipt'])
  expect(marked[0].textContent).toContain('Served byRafi Ahmed')
  // Who has just paid by bank is not asked to do it again.
  expect(marked[0].textContent).toContain('Scan to view this orderhttps:')
  // Otherwise the browser prints all of it smaller, and its codes can't be read.
  expect(marked[0].scrollWidth).toBe(marked[0].clientWidth)
})

test('a document waits for its public link, but not for ever', async () => {
  const print = vi.spyOn(window, 'print').mockReturnValue()
  await visit('/dashboard/orders', {
    before: ({ switches }) => switches.delay({ on: 'POST /v1/sales/orders/share-links', milliseconds: 60_000 }),
  })
  await page.getByRole('link', { name: 'ORD-10483' }).click()
  await press('Receipt')
  await expect.element(page.getByText('For now this prints without its QR code')).toBeVisible()
  await press('Print')
  await expect.poll(() => print).toHaveBeenCalledOnce()
  expect(document.querySelector('#pos-receipt')).not.toBeNull()
})

test('the invoices of a selection print together, in one job, and who is missing is named', async () => {
  const print = vi.spyOn(window, 'print').mockReturnValue()
  const { platform } = await visit('/dashboard/orders')
  for (const index of [1, 2, 3, 4]) await page.getByRole('checkbox').nth(index).click()
  platform.switches.fail({ on: `GET ${findOrder(platform, 'ORD-10486').path}`, status: 503 })
  platform.switches.fail({ on: `GET ${findOrder(platform, 'ORD-10485').path}`, status: 403, times: 2 })
  findOrder(platform, 'ORD-10484').order.archived_at = platform.world.clock.now().toISOString()
  await press('Print invoices')
  for (const reason of ['#ORD-10485: could not be read.', '#ORD-10484: deleted.']) await message(reason)
  await expect.element(page.getByRole('heading', { name: '2 invoices' })).toBeVisible()
  await press('Print')
  await expect.poll(() => print).toHaveBeenCalledOnce()
  const invoices = document.querySelectorAll('#bulk-invoice-print > .invoice-page')
  expect(invoices).toHaveLength(2)
  // Some of it is paid.
  expect(invoices[0].textContent).toContain('Balance due')
})

test.each([
  ['a guest', {}, 'Bill toMd. Rakibul Hasan01911-204417Ship toMd. Rakibul Hasan01911-204417Char Fasson Bazar'],
  [
    'a customer who sends to somebody else',
    { customer_id: 4 },
    'Bill toNusrat Jahan01755-110022nusrat.jahan@example.comShip toMd. Rakibul Hasan01911-204417Char Fasson Bazar',
  ],
  [
    'a customer, to the saved address',
    {
      customer_id: 6,
      recipient_name: null,
      recipient_phone: null,
      shipping_line1: null,
      shipping_area: null,
      shipping_city: null,
      shipping_district: null,
      shipping_postal_code: null,
    },
    'Ship toSharmin Akter01534-88776445 CDA Avenue, Nasirabad, Chattogram, 4203',
  ],
  ['a guest who picks it up', { fulfillment_type: 'pickup' }, 'Bill toMd. Rakibul Hasan01911-204417Pending'],
])('the invoice of %s names who pays, and the place on the parcel', async (_, changes, parties) => {
  await visit('/dashboard/orders', {
    before: (platform) => {
      const [shop] = platform.world.shops.values()
      Object.assign(
        shop.value('settings', () => ({})),
        { invoice_show_shipping_address: true },
      )
      Object.assign(findOrder(platform, 'ORD-10485').order, changes)
    },
  })
  await page.getByRole('link', { name: 'ORD-10485' }).click()
  await press('Invoice')
  await expect.poll(() => document.querySelector('#order-invoice-print')?.textContent).toContain(parties)
})

test('an invoice that could not be read says so and loads on demand', async () => {
  const { platform } = await visit('/dashboard/orders')
  const { path } = findOrder(platform, 'ORD-10486')
  await page.getByRole('button', { name: 'More actions' }).first().click()
  platform.switches.fail({ on: `GET ${path}`, status: 403 })
  await page.getByRole('menuitem', { name: 'Invoice' }).click()
  await expect.element(page.getByText('The order could not be loaded')).toBeVisible()
  await press('Try again')
  await expect.element(page.getByRole('heading', { name: 'Invoice ORD-10486' })).toBeVisible()
})

test('no invoice is shown, and so none printed, under a wrong name and in a wrong currency', async () => {
  await visit('/dashboard/orders', {
    before: ({ switches }) => switches.fail({ on: 'GET /v1/settings', status: 403, times: 9 }),
  })
  await page.getByRole('button', { name: 'More actions' }).first().click()
  await page.getByRole('menuitem', { name: 'Invoice' }).click()
  await expect.element(page.getByText('The print settings could not be loaded')).toBeVisible()
  expect(document.querySelector('.print-doc')).toBeNull()
})

test('an invoice as text has its amounts in one column', () => {
  applyFormatConfig({ currency: 'BDT', locale: 'en-BD', symbolPosition: 'left', decimals: 2 })
  const order = {
    order_number: 'INV-7',
    customer: { name: 'Rahima' },
    items: [{ name: 'Mustard oil', quantity: 2, price: '335.00', total: '670.00' }],
    subtotal: '670.00',
    discount: '20.00',
    shipping: '0.00',
    tax: '50.00',
    total: '650.00',
    returned: '325.00',
    payments: [{ status: 'completed', amount: '325.00' }],
  } as Order
  const url = 'https://shop.test/o/7'
  const settings = { ...EMPTY, name: 'Nishat' }
  expect(invoiceTextLines({ order, paid: '325', due: '0', settings, url })).toEqual([
    'Nishat',
    'Invoice INV-7',
    'Bill to: Rahima',
    '----------------------------------',
    'Mustard oil',
    '  2 x ৳335.00              ৳670.00',
    '----------------------------------',
    'Subtotal                   ৳670.00',
    'Discount                   ৳-20.00',
    'Tax (included)              ৳50.00',
    'Total                      ৳650.00',
    'Returned                  ৳-325.00',
    'Paid                       ৳325.00',
    'Settled                      ৳0.00',
    url,
  ])
  expect(invoiceTextLines({ order, paid: '400', due: '250', settings }).at(-1)).toMatch(/^Balance due +৳250.00$/)
  const onCredit = { ...order, due_date: '2026-03-31' }
  expect(invoiceTextLines({ order: onCredit, paid: '400', due: '250', settings }).at(-1)).toMatch(
    /^To be paid by +31 Mar/,
  )
  expect(invoiceTextLines({ order, paid: '400', due: '0', settings }).at(-1)).toMatch(/^Owed to you +৳75.00$/)
})
