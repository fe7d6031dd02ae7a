import { products } from 'platform/records/stock'
import { scanCodes, typeCodes, withoutTill } from 'tests/counter'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { type Locator, userEvent } from 'vitest/browser'
import type { PosProduct } from '@/data/counter/counter-products'
import type { PosSession, SavedCart } from '@/data/counter/registers'
import type { Customer } from '@/data/customers/customers'
import type { Location } from '@/data/delivery/locations'
import { get, post, put } from '@/lib/api'

type Visit = Parameters<typeof visit>[1]

const GOODS = '/v1/sales/pos/products'

const readTill = async () => (await get<{ data: PosSession }>('/v1/pos/me/session')).data

/** A cashier whose drawer holds 500.00. */
const atTill = (options: Visit = {}) =>
  visit('/dashboard/pos', {
    ...options,
    before: async (platform) => {
      await post('/v1/pos/sessions', { register_id: 1, opening_float: '500' })
      await options.before?.(platform)
    },
  })

type Screen = Awaited<ReturnType<typeof visit>>['screen']

/** As a scanner types. */
async function scan(screen: Screen, ...codes: string[]) {
  await expect.element(screen.getByLabelText('Search or scan products')).toBeVisible()
  await scanCodes(...codes)
}

/** Scans while an amount is about to be typed. */
async function scanInto(field: Locator, code: string) {
  await expect.element(field).toBeVisible()
  ;(field.element() as HTMLElement).focus()
  await scanCodes(code)
}

const press = (screen: Screen, name: string) => screen.getByRole('button', { name, exact: true }).click()

const total = (screen: Screen) => screen.getByRole('status', { name: 'Total' })

test('codes scanned in a row are sold, and change that stays goes into the drawer', async () => {
  const { screen, platform } = await atTill()
  await scan(screen, 'MUG-CER', 'TOW-BTH', 'mug-cer')
  await expect.element(total(screen)).toHaveTextContent('৳920.00')
  await press(screen, 'Checkout')
  await press(screen, '৳1,000.00')
  await press(screen, 'Place order')
  await press(screen, 'New sale')
  await expect.element(screen.getByText(/^৳80.00 more was tendered/)).toBeVisible()
  await press(screen, 'Keep it — log as income')
  await expect.element(screen.getByTitle('Cash drawer')).toHaveTextContent('৳1,500.00')
  await expect.element(screen.getByText('Start a new sale')).toBeVisible()
  expect(platform.requests.filter(({ call }) => call === 'POST /v1/sales/pos')).toHaveLength(1)
})

test('what is scanned over the receipt and the question after it begins the next sale', async () => {
  const { screen, platform } = await atTill()
  await scan(screen, 'MUG-CER')
  await press(screen, 'Checkout')
  await press(screen, '৳500.00')
  // The checkout takes codes as well, and the exact amount follows them.
  await scanCodes('TOW-BTH')
  await expect.element(screen.getByText('৳700.00').first()).toBeVisible()
  // Not even the amount keeps one.
  await scanInto(screen.getByLabelText('Paying now'), 'MUG-CER')
  await expect.element(screen.getByText('৳920.00').first()).toBeVisible()
  await expect.element(screen.getByLabelText('Paying now')).toHaveValue('500.00')
  await press(screen, '৳1,000.00')
  await press(screen, 'Place order')
  await expect.element(screen.getByText('Sale complete')).toBeVisible()
  await scanCodes('MUG-CER', 'TOW-BTH', 'MUG-CER')
  const question = screen.getByRole('alertdialog')
  await expect.element(question.getByText(/^৳80.00 more was tendered/)).toBeVisible()
  await question.getByRole('button', { name: 'Cancel' }).click()
  await expect.element(total(screen)).toHaveTextContent('৳920.00')
  expect(platform.requests.filter(({ call }) => call === 'POST /v1/sales/pos')).toHaveLength(1)
})

test('the exact amount follows a code that was scanned into it, and the checkout tells what was added', async () => {
  const { screen } = await atTill()
  await scan(screen, 'MUG-CER')
  await press(screen, 'Checkout')
  const paying = screen.getByLabelText('Paying now')
  await expect.element(paying).toHaveValue('220.00')
  await scanInto(paying, 'TOW-BTH')
  await expect.element(paying).toHaveValue('700.00')
  await expect.element(screen.getByText('The total is now ৳700.00.')).toBeVisible()
})

test('a slow scanner’s barcode is sold out of a text, where a phone number stays', async () => {
  const { screen } = await atTill({
    before: ({ world }) => {
      for (const shop of world.shops.values()) {
        const mug = products(shop).first(({ sku }) => sku === 'MUG-CER')
        if (mug) mug.barcode = '8941100512043'
      }
    },
  })
  await scan(screen, 'TOW-BTH')
  await press(screen, 'Checkout')
  const reference = screen.getByLabelText('Reference (optional)')
  await reference.fill('By hand')
  await typeCodes(['8941100512043', '8801711204051'], 120)
  await expect.element(screen.getByLabelText('Paying now')).toHaveValue('700.00')
  await expect.element(reference).toHaveValue('By hand8801711204051')
})

test('a code scanned while the counter opens, and one in a search that holds a word, are both sold', async () => {
  let open = () => {}
  const { screen, platform } = await atTill({
    before: ({ switches }) => {
      open = switches.hold({ on: 'GET /v1/tax/rates' })
    },
  })
  await expect.poll(() => platform.requests.some(({ call }) => call === 'GET /v1/tax/rates')).toBe(true)
  await scanCodes('MUG-CER')
  open()
  await expect.element(total(screen)).toHaveTextContent('৳220.00')
  await screen.getByLabelText('Search or scan products').fill('lamp')
  await scanCodes('TOW-BTH')
  await expect.element(total(screen)).toHaveTextContent('৳700.00')
})

test('a code waits, by its name, for a line that is gone', async () => {
  const { screen, platform } = await atTill()
  await expect.element(screen.getByText('Start a new sale')).toBeVisible()
  platform.switches.drop({ on: `GET ${GOODS}`, times: 99 })
  await scan(screen, 'MUG-CER', 'TOW-BTH')
  await expect.element(screen.getByText('waits for the connection').first()).toBeVisible()
  await press(screen, 'Remove TOW-BTH')
  platform.switches.clear()
  await expect.element(total(screen)).toHaveTextContent('৳220.00')
  await expect.element(screen.getByText('waits for the connection')).not.toBeInTheDocument()
})

test('a variant’s own code opens the picker with it, and the next code waits', async () => {
  const { screen } = await visit('/dashboard/pos', { phone: true, before: withoutTill })
  await screen.getByRole('button', { name: 'Add', exact: true }).first().click()
  await scanCodes('TSH-BAS-BLU-L', 'MUG-CER')
  await expect.element(screen.getByRole('button', { name: /^Add to Order — ৳/ })).toHaveFocus()
  await new Promise((resolve) => setTimeout(resolve, 200))
  await userEvent.keyboard('{Enter}')
  await expect.element(screen.getByRole('button', { name: /^View cart 3/ })).toBeVisible()
})

test('a whole sale needs only the keyboard, and few keys of it', async () => {
  const { screen } = await atTill()
  await scan(screen, 'MUG-CER')
  await expect.element(total(screen)).toHaveTextContent('৳220.00')
  await userEvent.keyboard('{Tab}{Enter}')
  await expect.element(screen.getByRole('dialog', { name: 'Checkout' })).toHaveFocus()
  await userEvent.keyboard('{Shift>}{Tab}{/Shift}{Enter}')
  await expect.element(screen.getByText('Sale complete')).toBeVisible()
})

test('the same code scanned again counts again, though the first was found only then', async () => {
  const { screen, platform } = await atTill()
  await expect.element(screen.getByRole('list', { name: 'Products' }).getByRole('listitem').first()).toBeVisible()
  platform.switches.delay({ on: 'GET /v1/sales/pos/products', milliseconds: 1500 })
  await userEvent.keyboard('MUG-CER{Enter}MUG-CER')
  await expect.element(total(screen)).toHaveTextContent('৳220.00')
  await userEvent.keyboard('{Enter}')
  await expect.element(total(screen)).toHaveTextContent('৳440.00')
})

/** A mug is sold, but the counter never hears of it. */
async function loseAnswer() {
  const { screen, platform } = await atTill()
  await scan(screen, 'MUG-CER')
  await press(screen, 'Checkout')
  platform.switches.drop({ on: 'POST /v1/sales/pos', at: 'answered' })
  await press(screen, 'Place order')
  await expect.element(screen.getByText('Could not place order')).toBeVisible()
  await expect.element(screen.getByText('It may have been placed.', { exact: false })).toBeVisible()
  return screen
}

test('a sale whose answer got lost is placed again, booked once, and never comes back', async () => {
  const screen = await loseAnswer()
  await press(screen, 'Place order')
  await expect.element(screen.getByText('Sale complete')).toBeVisible()
  expect(await readTill()).toMatchObject({ cash_on_hand: '720.00' })
  await expect.poll(async () => (await readTill()).cart?.items ?? []).toEqual([])
})

/** Leaves a mug in the cart of the open till, as another page of it would. */
async function keepMug(changes: Partial<SavedCart>) {
  const [{ id: product_id, name, sku, price }] = (await get<{ data: PosProduct[] }>(`${GOODS}?q=MUG-CER`)).data
  const item = { product_id, product_variant_id: null, quantity: 1, is_wholesale: false }
  const cart: SavedCart = {
    customer_id: null,
    fulfillment: 'pickup',
    warehouse_id: null,
    discount: '0.00',
    tax: '0.00',
    shipping: '0.00',
    coupon_code: null,
    items: [{ ...item, name, variant_name: null, sku, price, orig: price, image_url: null }],
    ...changes,
  }
  await put(`/v1/pos/sessions/${(await readTill()).id}/cart`, cart)
  return [item]
}

test.each(['stands', 'was put aside'])(
  'a cart that $0 in one window and is sold in another is sold once',
  async (state) => {
    let items: unknown[] = []
    const { screen } = await atTill({
      before: async () => {
        items = await keepMug({ sale_key: 'one-mug' })
      },
    })
    await expect.element(total(screen)).toHaveTextContent('৳220.00')
    if (state === 'was put aside') await press(screen, 'Hold order')
    const payments = [{ method: 'Cash', amount: '220.00' }]
    const { id: pos_session_id } = await readTill()
    await post('/v1/sales/pos', { items, payments, pos_session_id, status: 'pending', request_key: 'one-mug' })
    if (state === 'was put aside') {
      await screen.getByRole('button', { name: /^Held orders/ }).click()
      await screen.getByRole('button', { name: 'Restore' }).first().click()
    }
    await press(screen, 'Checkout')
    await press(screen, 'Place order')
    await expect.element(screen.getByText('Sale complete')).toBeVisible()
    expect(await readTill()).toMatchObject({ cash_on_hand: '720.00' })
  },
)

test('a sale whose till was closed in another window waits for the next one', async () => {
  const { screen } = await atTill()
  await scan(screen, 'MUG-CER')
  await press(screen, 'Checkout')
  await expect.element(screen.getByLabelText('Paying now')).toHaveValue('220.00')
  await post(`/v1/pos/sessions/${(await readTill()).id}/close`, { counted_cash: '500' })
  await press(screen, 'Place order')
  await expect.element(screen.getByText('This till has been closed.')).toBeVisible()
  await screen.getByRole('combobox', { name: 'Register' }).click()
  await screen.getByRole('option', { name: /^Front counter/ }).click()
  await press(screen, 'Open register')
  await press(screen, 'Place order')
  await expect.element(screen.getByText('Sale complete')).toBeVisible()
  expect(await readTill()).toMatchObject({ cash_on_hand: '220.00' })
})

test('nothing joins a sale whose answer got lost: by hand it is refused, and what is scanned waits for the next', async () => {
  const screen = await loseAnswer()
  await userEvent.keyboard('{Escape}')
  await scan(screen, 'TOW-BTH')
  await expect.element(screen.getByText('waits for the next sale')).toBeVisible()
  await screen.getByRole('button', { name: 'Increase quantity' }).last().click()
  await expect.element(screen.getByText('This cart may have been placed')).toBeVisible()
  await press(screen, 'Hold order')
  await press(screen, 'Checkout')
  await press(screen, 'Place order')
  await press(screen, 'New sale')
  await expect.element(total(screen)).toHaveTextContent('৳480.00')
  expect(await readTill()).toMatchObject({ cash_on_hand: '720.00' })
  await expect.poll(async () => (await readTill()).cart?.items.map(({ sku }) => sku)).toEqual(['TOW-BTH'])
})

test('the next customer’s sale is booked, though it equals one that was given up after a lost answer', async () => {
  const screen = await loseAnswer()
  await userEvent.keyboard('{Escape}')
  await scan(screen, 'MUG-CER')
  await press(screen, 'Clear cart')
  await expect
    .element(screen.getByText('The cart that you gave up may have been placed.', { exact: false }))
    .toBeVisible()
  await press(screen, 'Checkout')
  await press(screen, 'Place order')
  await expect.element(screen.getByText('Sale complete')).toBeVisible()
  expect(await readTill()).toMatchObject({ cash_on_hand: '940.00' })
})

test('a refused sale stays as it is, with the reason', async () => {
  const { screen, platform } = await atTill()
  await scan(screen, 'MUG-CER')
  await press(screen, 'Checkout')
  const errors = { quantity: ['Only 2 mugs are left.'] }
  platform.switches.fail({ on: 'POST /v1/sales/pos', status: 422, message: 'Refused.', errors })
  await press(screen, 'Place order')
  await expect.element(screen.getByText('Only 2 mugs are left.')).toBeVisible()
  await expect.element(screen.getByLabelText('Paying now')).toHaveValue('220.00')
})

test('what is scanned after a press on "Place order" joins a refused sale only if the cashier says so', async () => {
  const { screen, platform } = await atTill()
  await scan(screen, 'MUG-CER')
  await press(screen, 'Checkout')
  platform.switches.fail({ on: 'POST /v1/sales/pos', status: 422, message: 'Refused.' })
  await press(screen, 'Place order')
  await expect.element(screen.getByText('Refused.')).toBeVisible()
  await scanCodes('TOW-BTH', 'MUG-CER')
  await screen.getByRole('button', { name: 'Add to this sale' }).first().click()
  await expect.element(screen.getByLabelText('Paying now')).toHaveValue('700.00')
  await press(screen, 'Place order')
  await press(screen, 'New sale')
  await expect.element(total(screen)).toHaveTextContent('৳220.00')
  expect(await readTill()).toMatchObject({ cash_on_hand: '1200.00' })
})

test('what is scanned while a cart is being put aside stays here, though "Hold order" is pressed again', async () => {
  const { screen, platform } = await atTill()
  await scan(screen, 'MUG-CER')
  const letGo = platform.switches.hold({ on: 'POST /v1/sales/pos' })
  await press(screen, 'Hold order')
  await scanCodes('TOW-BTH')
  await expect.element(screen.getByText('waits for the next sale')).toBeVisible()
  // The button rests until the list of held carts has been read.
  const letRead = platform.switches.hold({ on: 'GET /v1/sales/pos/held' })
  letGo()
  await expect.element(total(screen)).toHaveTextContent('৳480.00')
  await expect.element(screen.getByRole('button', { name: 'Hold order' })).toBeDisabled()
  letRead()
})

test('a cart is saved as it changes, comes back with its till, and can be put aside', async () => {
  const { screen, platform } = await atTill()
  await scan(screen, 'MUG-CER')
  await press(screen, 'Edit discount, −৳0.00')
  await screen.getByLabelText('Discount', { exact: true }).fill('20')
  await press(screen, 'Done editing')
  await expect.poll(async () => (await readTill()).cart).toMatchObject({ discount: '20.00', items: [{ quantity: 1 }] })
  await press(screen, 'Hold order')
  await expect.element(screen.getByText('Order held')).toBeVisible()
  await screen.getByRole('button', { name: /^Held orders/ }).click()
  await screen.getByRole('button', { name: 'Restore' }).first().click()
  await expect.element(total(screen)).toHaveTextContent('৳200.00')
  expect(platform.requests.some(({ call }) => call.endsWith('/resume'))).toBe(true)
})

test.each([false, true])(
  'a cart that no till keeps is not left without a question; a till is open: %s',
  async (isOpen) => {
    const { screen, platform, address } = await (isOpen ? atTill() : visit('/dashboard/pos', { before: withoutTill }))
    const saves = isOpen ? `PUT /v1/pos/sessions/${(await readTill()).id}/cart` : ''
    if (isOpen) platform.switches.fail({ on: saves, status: 422, message: 'This till has been closed.' })
    await scan(screen, 'MUG-CER')
    await expect.element(total(screen)).toHaveTextContent('৳220.00')
    await expect.poll(() => !isOpen || platform.requests.some(({ call }) => call === saves)).toBe(true)
    await screen.getByRole('link', { name: 'Exit POS' }).click()
    await expect.element(screen.getByText('Leaving now will lose this cart. "Hold order" keeps it.')).toBeVisible()
    await press(screen, 'Cancel')
    await press(screen, 'Hold order')
    await expect.element(screen.getByText('Order held')).toBeVisible()
    await screen.getByRole('link', { name: 'Exit POS' }).click()
    await expect.poll(address).toBe('/dashboard')
  },
)

test('a parcel goes where the cashier said, with the remark, though the page was reloaded and the cart put aside', async () => {
  const line1 = 'Road 11, beside the mosque'
  const { screen, platform } = await atTill({
    before: async () => {
      const [{ id: customer_id }] = (await get<{ data: Customer[] }>('/v1/customers?search=Sadia')).data
      const [location] = (await get<{ data: Location[] }>('/v1/delivery/locations?q=Banani')).data
      await keepMug({ customer_id, fulfillment: 'delivery', address: line1, location, remark: 'Call first' })
    },
  })
  await expect.element(total(screen)).toHaveTextContent('৳220.00')
  await press(screen, 'Hold order')
  await expect.element(screen.getByText('Order held')).toBeVisible()
  await screen.getByRole('button', { name: /^Held orders/ }).click()
  await screen.getByRole('button', { name: 'Restore' }).first().click()
  await expect.element(screen.getByText(`It goes to ${line1}, Banani`, { exact: false })).toBeVisible()
  await expect.poll(async () => (await readTill()).cart).toMatchObject({ address: line1, location: { name: 'Banani' } })
  await screen.getByRole('button', { name: 'Delivery', exact: true }).last().click()
  await press(screen, 'Place order')
  await expect.element(screen.getByText('Sale complete')).toBeVisible()
  const sales = platform.requests.filter(({ call }) => call === 'POST /v1/sales/pos')
  const notes = `Deliver to Dhaka: ${line1}\nCall first`
  expect(sales.at(-1)?.body).toMatchObject({ status: 'pending', shipping_line1: line1, shipping_area: 'Banani', notes })
})

test('a cart put aside is sold at the price of the day on which it comes back', async () => {
  const { screen, platform } = await atTill()
  const setPrice = (price: string) => {
    for (const shop of platform.world.shops.values()) {
      Object.assign(products(shop).first(({ sku }) => sku === 'MUG-CER') ?? {}, { price, discount_price: null })
    }
  }
  await scan(screen, 'MUG-CER')
  await press(screen, 'Hold order')
  await expect.element(screen.getByText('Order held')).toBeVisible()
  setPrice('250.00')
  await screen.getByRole('button', { name: /^Held orders/ }).click()
  await screen.getByRole('button', { name: 'Restore' }).first().click()
  await expect.element(screen.getByText(/৳220.00 → ৳250.00/)).toBeVisible()
  await expect.element(total(screen)).toHaveTextContent('৳250.00')
  await press(screen, 'Checkout')
  // It changes once more while the customer looks for their purse.
  setPrice('260.00')
  await press(screen, 'Place order')
  await expect.element(screen.getByText('The order came to ৳260.00, not ৳250.00')).toBeVisible()
})

test('a cart that comes back without its coupon says so', async () => {
  const { screen } = await atTill({ before: () => keepMug({ coupon_code: 'EID200' }) })
  await expect.element(screen.getByText('Apply the coupon EID200 again')).toBeVisible()
})

test('a coupon goes when the cart no longer earns it', async () => {
  const { screen } = await atTill()
  await scan(screen, ...Array(7).fill('MUG-CER'))
  await expect.element(total(screen)).toHaveTextContent('৳1,540.00')
  await press(screen, 'Apply Coupon')
  await press(screen, 'Apply EID200')
  await screen.getByRole('dialog').getByText('Guest customer').click()
  await screen.getByRole('option', { name: /^Walid/ }).click()
  await press(screen, 'Use')
  await expect.element(total(screen)).toHaveTextContent('৳1,340.00')
  await screen.getByRole('list', { name: 'Lines' }).getByRole('button', { name: 'Decrease quantity' }).click()
  await expect.element(screen.getByText(/needs an order of at least/)).toBeVisible()
  await expect.element(screen.getByRole('button', { name: 'Apply Coupon' })).toBeVisible()
})

test('nobody sells before the till and the shop’s rules are known', async () => {
  const { screen } = await atTill({
    before: ({ switches }) => switches.fail({ on: 'GET /v1/tax/rates', status: 403 }),
  })
  await screen.getByRole('button', { name: 'Try again' }).click()
  await expect.element(screen.getByText('Start a new sale')).toBeVisible()
})

test('a shop that needs no till sells without one', async () => {
  const { screen, platform } = await visit('/dashboard/pos', { phone: true, before: withoutTill })
  await screen.getByRole('button', { name: 'Add', exact: true }).first().click()
  await screen.getByRole('button', { name: /^View cart/ }).click()
  await press(screen, 'Checkout')
  await press(screen, 'Payment')
  await press(screen, 'Place order')
  await expect.element(screen.getByText('Sale complete')).toBeVisible()
  const sale = platform.requests.find(({ call }) => call === 'POST /v1/sales/pos')
  expect(sale?.body).not.toHaveProperty('pos_session_id')
})

test('messages leave the search of a phone free', async () => {
  const { screen } = await visit('/dashboard/pos', { phone: true, before: withoutTill })
  await screen.getByRole('button', { name: 'Add', exact: true }).first().click()
  await screen.getByRole('button', { name: /^View cart/ }).click()
  await press(screen, 'Hold order')
  const boxOf = (locator: Locator) => locator.element().getBoundingClientRect()
  const told = screen.getByText('Order held')
  await expect.element(told).toBeVisible()
  const search = screen.getByRole('button', { name: 'Search products' })
  await expect.poll(() => boxOf(told).top - boxOf(search).bottom).toBeGreaterThan(0)
})
