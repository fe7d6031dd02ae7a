/*
 * Runs the whole payment settings page in a browser against a simulated platform. Each test opens
 * the page, works it by its visible names, and then compares the screen with the last request that
 * changed something. Between them they cover the order within a group, saving against switching at
 * once, adding an account, and a list that fails to load.
 */
import type { Platform } from 'platform/platform'
import { paymentMethods } from 'platform/records/payment-methods'
import { press } from 'tests/page'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import type { PaymentMethod } from '@/data/payments/payment-methods'
import type { List } from '@/data/query'
import { get } from '@/lib/api'

const ADDRESS = '/dashboard/settings/payments'
const METHODS = '/v1/accounting/payment-methods'

/**
 * The methods of the first shop in the simulated world, which is where the tests add and read
 * records.
 */
const methodsOf = ({ world }: Platform) => paymentMethods([...world.shops.values()][0])
/**
 * A name matches on part of a button's label, so several can fit; the first on the page is taken.
 */
const open = (name: string) => page.getByRole('button', { name }).first().click()
/**
 * Reads are skipped because the page may fetch its list again after a save, which would otherwise
 * be the last request.
 */
const lastChange = ({ requests }: Platform) => requests.findLast(({ call }) => !call.startsWith('GET'))

// City Bank starts first of three and moves down twice, so it has to end behind both others.
// Asking the API for the methods of the counter then shows that the new order was stored and isn't
// only drawn on the page. The id is left out of the copied account, so that Rocket doesn't share
// one with its model.
test('accounts stored at 2, 3 and 4 change places one by one, and the counter offers them so', async () => {
  const { platform } = await visit(ADDRESS, {
    before: (platform) => {
      const [{ id: _, ...account }] = methodsOf(platform).where(({ type }) => type === 'manual')
      methodsOf(platform).add({ ...account, label: 'Rocket', sort_order: 4 })
    },
  })
  await open('City Bank')
  await press('Move down')
  await expect.element(page.getByText('Position 2 of 3 in this group')).toBeVisible()
  await press('Move down')
  await expect.element(page.getByText('Position 3 of 3 in this group')).toBeVisible()
  await expect.element(page.getByRole('button', { name: 'Move down' })).toBeDisabled()
  const { data } = await get<List<PaymentMethod>>(`${METHODS}?context=pos`)
  expect(data.filter(({ type }) => type === 'manual').map(({ label }) => label)).toEqual([
    'bKash Personal',
    'Rocket',
    'City Bank',
  ])
  // A move sends the place and nothing else. The number itself is left open, as the order is what
  // counts.
  expect(lastChange(platform)?.body).toEqual({ sort_order: expect.any(Number) })
})

test('a save sends what was changed, and a switch acts at once', async () => {
  const { platform } = await visit(ADDRESS)
  await open('City Bank')
  await expect.element(page.getByRole('button', { name: 'Save changes' })).toBeDisabled()
  await page.getByRole('switch', { name: 'POS' }).click()
  // Needs the exact name, since the switch in the row is called "City Bank active" and would match
  // too.
  await page.getByRole('switch', { name: 'Active', exact: true }).click()
  await expect.element(page.getByRole('switch', { name: 'Payment links' })).toBeDisabled()
  await press('Save changes')
  await expect.element(page.getByText('City Bank updated')).toBeVisible()
  // Two switches were moved, so two fields are sent; the untouched places are not in the body.
  expect(lastChange(platform)?.body).toEqual({ is_active: false, context_pos: false })
  await page.getByRole('switch', { name: 'City Bank active' }).click()
  await expect.element(page.getByText('City Bank turned on')).toBeVisible()
  // POS is missing because the save turned it off. The other three places kept their setting while
  // the account was off, although their switches were disabled.
  await expect.element(page.getByText('Online checkout · Payment links · Income entry', { exact: true })).toBeVisible()
})

// Goes through the refusals first: an empty form asks for the holder's name, and the ten digits
// 0171234567 are no valid phone number. With eleven, 01712345678, the account is saved and the
// number is sent as 8801712345678 in account_number. The branch was filled in before the type
// changed to MFS and is still sent.
test('a new account is described by what its kind has', async () => {
  const { platform } = await visit(ADDRESS)
  await press('Add account')
  await press('Add')
  await expect.element(page.getByText('Account holder name is required')).toBeVisible()
  await page.getByLabelText('Bank / provider name').fill('Rocket')
  await page.getByLabelText('Account holder name').fill('Nusrat Jahan')
  await page.getByLabelText('Branch (optional)').fill('Dhanmondi')
  await page.getByLabelText('Account type').click()
  await page.getByRole('option', { name: 'Mobile financial service (MFS)' }).click()
  await page.getByRole('textbox', { name: 'Phone number' }).fill('0171234567')
  await press('Add')
  await expect.element(page.getByText('Enter a valid phone number')).toBeVisible()
  await page.getByRole('textbox', { name: 'Phone number' }).fill('01712345678')
  await page.getByRole('switch', { name: 'Available in income' }).click()
  await press('Add')
  await expect.element(page.getByText('Payment method added')).toBeVisible()
  expect(lastChange(platform)?.body).toEqual({
    type: 'manual',
    label: 'Rocket',
    is_active: true,
    context_pos: true,
    context_online_order: true,
    context_payment_link: true,
    context_income: false,
    config: {
      sub_type: 'mfs',
      account_name: 'Nusrat Jahan',
      account_number: '8801712345678',
      branch_name: 'Dhanmondi',
      routing_number: null,
      instructions: null,
    },
  })
})

test('methods that could not be read are not taken for none', async () => {
  // Fails many times over, so that repeated attempts at reading don't get through while the test
  // looks.
  await visit(ADDRESS, { before: ({ switches }) => switches.fail({ on: `GET ${METHODS}`, times: 20, status: 403 }) })
  await expect.element(page.getByText('Payment methods could not be loaded')).toBeVisible()
  // Doesn't wait, so it has to come after the error is visible; before that the groups may simply
  // not be drawn yet.
  expect(page.getByText('No manual accounts yet').elements()).toHaveLength(0)
})
