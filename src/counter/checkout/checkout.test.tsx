import { installedFeatures } from 'platform/engines/billing/addons'
import type { Platform } from 'platform/platform'
import { customers } from 'platform/records/customers'
import { couriers, deliveryMethods } from 'platform/records/delivery'
import { orders } from 'platform/records/orders'
import { paymentMethods } from 'platform/records/payment-methods'
import { settings } from 'platform/records/settings'
import { products } from 'platform/records/stock'
import { scanCodes } from 'tests/counter'
import { message, press } from 'tests/page'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { DEFAULT_METHOD_KEY } from '@/counter/sale/tenders'
import type { StoreSettings } from '@/data/settings/settings-defaults'
import { keyOfStore } from '@/lib/session'

const shopOf = ({ world }: Platform) => [...world.shops.values()][0]
/** A mug for 220.00 at the checkout. */
async function checkOut(changes: Partial<StoreSettings> = {}, before?: (platform: Platform) => void) {
  const visited = await visit('/dashboard/pos', {
    before: (platform) => {
      const plain = { pos_require_open_register: false, tax_enabled: false }
      Object.assign(settings(shopOf(platform)), plain, changes)
      before?.(platform)
    },
  })
  await page.getByLabelText('Search or scan products').fill('MUG-CER')
  await userEvent.keyboard('{Enter}')
  await page
    .getByRole('button', { name: /^(Checkout|Delivery)$/ })
    .last()
    .click()
  await expect.element(page.getByRole('heading', { name: 'Checkout' })).toBeVisible()
  const sold = () => visited.platform.requests.find(({ call }) => call === 'POST /v1/sales/pos')?.body
  return { ...visited, sold }
}

const amount = (label: string) => page.getByLabelText(label, { exact: true })
const balance = () => page.getByRole('contentinfo').getByRole('status')

test('cash gives change, which can be kept once the receipt has been handed over', async () => {
  const { sold } = await checkOut()
  await expect.element(amount('Paying now')).toHaveValue('220.00')
  await press('৳500.00')
  await expect.element(balance()).toHaveTextContent('Change৳280.00')
  await press('Place order')
  await message('Sale complete')
  expect(sold()).toMatchObject({ payments: [{ method: 'Cash', amount: '500.00' }] })
  await press('New sale')
  await press('Keep it — log as income')
  await message('Logged as income')
})

test('a barcode whose scanner ends with Tab is no money', async () => {
  await checkOut()
  await amount('Paying now').fill('8941100512043')
  await userEvent.tab()
  await expect.element(page.getByText('This looks like a barcode. Enter the amount').first()).toBeVisible()
  await expect.element(page.getByRole('button', { name: 'Place order' })).toBeDisabled()
})

test('a sale is paid in cash once the method that the device prefers is no longer taken', async () => {
  const { sold } = await checkOut({}, () => localStorage.setItem(keyOfStore(DEFAULT_METHOD_KEY), '999'))
  await expect.element(balance()).toHaveTextContent('Settled')
  await press('Place order')
  await message('Sale complete')
  expect(sold()).toMatchObject({ payments: [{ method: 'Cash', amount: '220.00' }] })
})

test('a lost answer to "Place order" sells once', async () => {
  const { platform } = await checkOut()
  const count = () => orders(shopOf(platform)).all().length
  const before = count()
  platform.switches.drop({ on: 'POST /v1/sales/pos', at: 'answered' })
  await press('Place order')
  await message('Could not place order')
  await press('Place order')
  await message('Sale complete')
  expect(count()).toBe(before + 1)
})

test('a tax that a colleague has just set is in the total before anybody pays', async () => {
  const { platform } = await checkOut()
  await userEvent.keyboard('{Escape}')
  // An answer from before the change is still on its way.
  const letGo = platform.switches.hold({ on: 'GET /v1/settings', at: 'answered' })
  await press('Checkout')
  await userEvent.keyboard('{Escape}')
  Object.assign(settings(shopOf(platform)), { tax_enabled: true, order_tax_rate_ids: [1] })
  await press('Checkout')
  await expect.element(amount('Paying now')).toHaveValue('231.00')
  letGo()
})

test('payment methods that arrive late still fill in what the customer pays', async () => {
  const { platform } = await checkOut({}, ({ switches }) =>
    switches.fail({ on: 'GET /v1/accounting/payment-methods', times: 99 }),
  )
  await message('Payment methods could not be loaded')
  platform.switches.clear()
  await press('Try again')
  await expect.element(amount('Paying now')).toHaveValue('220.00')
})

test('an amount follows the total until the cashier changes it, and the rest is split or owed', async () => {
  const { sold } = await checkOut()
  const discount = async (value: string) => {
    await page
      .getByRole('dialog')
      .getByRole('button', { name: /^Edit discount/ })
      .click()
    await amount('Discount').fill(value)
    await userEvent.keyboard('{Enter}')
  }
  await discount('20')
  await expect.element(amount('Paying now')).toHaveValue('200.00')
  await amount('Paying now').fill('50')
  await discount('40')
  await expect.element(amount('Paying now')).toHaveValue('50.00')

  await press('Split payment')
  await expect.element(amount('Split 1')).toHaveValue('130.00')
  await page.getByRole('combobox', { name: 'Method' }).click()
  await page.getByRole('option', { name: 'City Bank' }).click()
  await expect.element(page.getByLabelText('Transaction ID (optional)')).toBeVisible()
  await expect.element(page.getByRole('button', { name: 'Split payment' })).toBeDisabled()
  await amount('Split 1').fill('100')
  await expect.element(page.getByRole('button', { name: 'On delivery' })).toBeDisabled()
  await press('On credit')
  await expect.element(balance()).toHaveTextContent('Balance due৳30.00 · on credit')
  await press('Place order')
  await message('Sale complete')
  expect(sold()).toMatchObject({
    discount: 40,
    due_date: '2026-03-18',
    payments: [{ amount: '50.00' }, { method: 'City Bank', amount: '100.00' }],
  })
})

test('who pays the total that a shop without decimals shows has paid', async () => {
  const { sold } = await checkOut({ currency_decimals: 0, tax_enabled: true, order_tax_rate_ids: [1] }, (platform) => {
    Object.assign(products(shopOf(platform)).first(({ sku }) => sku === 'MUG-CER') ?? {}, { price: '148.00' })
  })
  await expect.element(amount('Paying now')).toHaveValue('155.40')
  await amount('Paying now').fill('155')
  await expect.element(balance()).toHaveTextContent('Settled৳0')
  await press('Place order')
  await message('Sale complete')
  expect(sold()).toMatchObject({ payments: [{ amount: '155.40' }] })
})

test('what is added after the customer has paid by bKash is due, also when the checkout opens again', async () => {
  const { sold } = await checkOut()
  await press('City Bank')
  await amount('Transaction ID (optional)').fill('TRX7')
  await scanCodes('TOW-BTH')
  await expect.element(balance()).toHaveTextContent('Balance due৳480.00')
  await expect.element(amount('Transaction ID (optional)')).toHaveValue('TRX7')
  await userEvent.keyboard('{Escape}')
  await press('Checkout')
  await press('City Bank')
  await expect.element(amount('Paying now')).toHaveValue('220.00')
  await press('Place order')
  await message('Sale complete')
  expect(sold()).toMatchObject({ payments: [{ method: 'City Bank', amount: '220.00', transaction_ref: 'TRX7' }] })
  // Nobody has looked into the bank's app yet. The receipt tells the customer so.
  await expect.element(page.getByText('Awaiting verification').first()).toBeVisible()
})

test('what one customer has paid is no payment of the next', async () => {
  await checkOut()
  await press('City Bank')
  await amount('Transaction ID (optional)').fill('TRX7')
  await userEvent.keyboard('{Escape}')
  await press('Clear cart')
  await scanCodes('TOW-BTH')
  await press('Checkout')
  await expect.element(amount('Paying now')).toHaveValue('480.00')
})

test('a shop that is paid on delivery alone can’t take money at the counter', async () => {
  await checkOut({}, (platform) => {
    const methods = paymentMethods(shopOf(platform))
    for (const { id, type } of methods.all()) if (type !== 'cod') methods.change(id, { is_active: false })
  })
  await message('No payment methods set up yet')
  await page.getByRole('dialog').getByRole('button', { name: 'Delivery', exact: true }).click()
  await expect.element(page.getByText('No payment methods set up yet')).not.toBeInTheDocument()
  await expect.element(page.getByRole('button', { name: 'On delivery' }).first()).toBeEnabled()
})

const DELIVERY = { pos_default_fulfillment_type: 'delivery' } as const

const BOOKED_DAILY = {
  ...DELIVERY,
  auto_dispatch_pos: true,
  auto_dispatch_timing: 'daily',
} as const

test('no courier is promised that only a missing add-on would book', async () => {
  await checkOut(BOOKED_DAILY)
  await expect.element(page.getByRole('dialog').getByRole('combobox', { name: 'Customer' })).toBeVisible()
  await expect.element(page.getByText(/automatically at 18:00/)).not.toBeInTheDocument()
})

test('a delivery waits for its customer, its address and its charge, and says why no courier takes it', async () => {
  const { sold } = await checkOut(BOOKED_DAILY, (platform) => {
    installedFeatures(shopOf(platform)).add('delivery_automation')
    for (const courier of couriers(shopOf(platform)).all()) courier.is_active = false
    const ways = deliveryMethods(shopOf(platform))
    for (const { id: _, ...way } of ways.all()) ways.add({ ...way, name: 'Express', cost: '200.00' })
  })
  const place = page.getByRole('button', { name: 'Place order' })
  await expect.element(place).toBeDisabled()
  await message(/automatically at 18:00/)
  await page.getByRole('dialog').getByRole('combobox', { name: 'Customer' }).click()
  await userEvent.keyboard('Sadia Afrin')
  await page.getByRole('option', { name: /Sadia Afrin/ }).click()
  await message(/· Home delivery/)
  await expect.element(place).toBeEnabled()
  await page.getByRole('switch', { name: 'Deliver instantly' }).click()
  await press('Place order')
  await message('Sale complete')
  await message(/is switched off\. To send the parcel by hand/)
  expect(sold()).toMatchObject({
    shipping: 60,
    location_id: expect.any(Number),
    shipping_line1: expect.any(String),
    payments: [],
  })
})

test.each([
  { sold: 'at the counter', changes: {}, can: true },
  { sold: 'for delivery', changes: DELIVERY, can: false },
])('what is sold $sold on credit can go without a due date: $can', async ({ changes, can }) => {
  await checkOut(changes)
  await amount('Paying now').fill('20')
  await press('On credit')
  await page.getByLabelText('Due date').click()
  await expect.element(page.getByRole('button', { name: /March 18,/ })).toBeVisible()
  expect(page.getByRole('button', { name: 'Clear', exact: true }).elements()).toHaveLength(Number(can))
})

test('a parcel follows its customer’s address and number, though corrected after a look at the checkout', async () => {
  const { sold, platform } = await checkOut(DELIVERY)
  await page.getByRole('dialog').getByRole('combobox', { name: 'Customer' }).click()
  await userEvent.keyboard('Sadia Afrin')
  await page.getByRole('option', { name: /Sadia Afrin/ }).click()
  await message(/· Home delivery/)
  await userEvent.keyboard('{Escape}')
  await press('Customer')
  const sheet = page.getByRole('dialog', { name: 'Customer' })
  await sheet.getByRole('button', { name: 'Edit' }).last().click()
  await sheet.getByLabelText('District').click()
  await page.getByRole('option', { name: 'Sylhet', exact: true }).click()
  await sheet.getByRole('button', { name: 'Save' }).click()
  await message('Delivery address saved')
  await userEvent.keyboard('{Escape}')
  const sadia = customers(shopOf(platform)).first(({ name }) => name === 'Sadia Afrin')
  if (sadia) sadia.phone = '8801899000111'
  const reads = () => platform.requests.filter(({ call }) => call === `GET /v1/customers/${sadia?.id}`).length
  const before = reads()
  await page.getByRole('button', { name: 'Delivery', exact: true }).last().click()
  await expect.poll(reads).toBeGreaterThan(before)
  await press('Place order')
  await message('Sale complete')
  expect(sold()).toMatchObject({ shipping_city: 'Sylhet', recipient_phone: '8801899000111' })
})
