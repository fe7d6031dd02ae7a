import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { tourStartHref } from '../tour/tour'

const gate = () => page.getByRole('dialog', { name: 'Set up your shop' })
const next = () => page.getByRole('button', { name: 'Next' })
const card = () => page.getByRole('region', { name: 'Merchant Panel Tour' })

test('a new shop is set up, and then shown around', async () => {
  const { platform, address } = await visit('/dashboard', { store: 2 })
  await expect.element(gate()).toBeVisible()
  await userEvent.keyboard('{Escape}')
  await next().click()

  const phone = page.getByLabelText('Shop mobile number')
  await phone.fill('017')
  await expect.element(page.getByText(/does not look like a valid number/)).toBeVisible()
  await phone.fill('01712345678')
  await page.getByLabelText('Shop address').fill(' Mirpur 10 ')
  await next().click()

  await page.getByRole('textbox', { name: 'Home delivery' }).first().fill('70')
  await next().click()
  await page.getByRole('switch', { name: 'Cash (in store)' }).click()
  await expect.element(page.getByText('At least one method must stay on.')).toBeVisible()
  await page.getByRole('button', { name: 'Finish' }).click()

  await expect.poll(address).toContain('tour=panel')
  const changes = platform.requests.filter(({ call }) => /^(PUT|PATCH)/.test(call))
  expect(changes.slice(0, 4)).toEqual([
    { call: 'PUT /v1/settings', body: { store_phone: '8801712345678', store_address: 'Mirpur 10' } },
    { call: expect.stringContaining('PUT /v1/delivery/methods/'), body: expect.objectContaining({ cost: 70 }) },
    {
      call: expect.stringContaining('PATCH /v1/accounting/payment-methods/'),
      body: { type: 'cash', label: 'Cash', is_active: false },
    },
    { call: 'PATCH /v1/onboarding/state', body: { setup_done_at: true } },
  ])
  await expect.element(card()).toHaveTextContent('Today at a glance')
})

test('the gate waits until nothing else is open and nobody is typing', async () => {
  let answer = () => {}
  const { screen } = await visit('/dashboard/customers', {
    store: 2,
    before: ({ switches }) => {
      answer = switches.hold({ on: 'GET /v1/onboarding/status' })
    },
  })
  await screen.getByRole('button', { name: 'New customer' }).first().click()
  const name = page.getByRole('textbox', { name: 'Name' })
  await name.fill('Rahima')
  answer()
  await new Promise((resolve) => setTimeout(resolve, 1500))
  expect(gate().elements()).toHaveLength(0)
  await name.fill('')
  await page.getByRole('button', { name: 'Cancel' }).click()
  await expect.element(gate()).toBeVisible()
})

test('a shop without payment methods takes cash at the door, also when its last step had to be repeated', async () => {
  const { platform } = await visit('/dashboard', {
    store: 2,
    before: ({ world, switches }) => {
      const methods = world.shops.get(2)?.table('payment-methods')
      for (const { id } of methods?.all() ?? []) methods?.remove(id)
      switches.fail({ on: 'PATCH /v1/onboarding/state' })
    },
  })
  for (const step of [2, 3, 4]) {
    await next().click()
    await expect.element(page.getByText(`Step ${step} of 4`)).toBeVisible()
  }
  const finish = page.getByRole('button', { name: 'Finish' })
  await finish.click()
  await expect.element(page.getByRole('switch', { name: 'Cash on Delivery' })).toBeChecked()
  await finish.click()
  await expect.element(gate()).not.toBeInTheDocument()
  expect(platform.world.shops.get(2)?.table('payment-methods').all()).toMatchObject([{ type: 'cod', is_active: true }])
})

test('the gate speaks the chosen language at once', async () => {
  await visit('/dashboard', { store: 2 })
  await page.getByRole('button', { name: 'বাংলা' }).click()
  await expect.element(page.getByText('ধাপ ১ / ৪')).toBeVisible()
})

test('who may only look is not locked out by the gate', async () => {
  await visit('/dashboard', {
    store: 2,
    before: ({ switches }) => switches.fail({ on: 'PUT /v1/settings', status: 403, message: 'You may not do this.' }),
  })
  await next().click()
  await expect.element(page.getByText('Step 2 of 4')).toBeVisible()
  await next().click()
  await expect.element(page.getByText('You may not do this.')).toBeVisible()
  await expect.element(gate()).not.toBeInTheDocument()
})

test('the gate lets the shop pay its bill first', async () => {
  const { screen } = await visit('/dashboard/billing', { store: 2 })
  await expect.element(screen.getByRole('button', { name: 'Switch store' })).toHaveTextContent('Mitu Crafts')
  await expect.element(gate()).not.toBeInTheDocument()
})

test.each([
  ['a wide screen', false, 'Customers'],
  ['a phone', true, 'Your balance'],
])('on %s the tour passes what is not to be seen, both ways', async (_, phone, afterCounter) => {
  const { address } = await visit(tourStartHref('/dashboard/orders', 5), { phone })
  await expect.element(card()).toHaveTextContent('Orders')
  await card().getByRole('button', { name: 'Next' }).click()
  await card().getByRole('button', { name: 'Keep going' }).click()
  await expect.element(card()).toHaveTextContent(afterCounter)
  await card().getByRole('button', { name: 'Back' }).click()
  await expect.element(card()).toHaveTextContent('Sell at the counter')
  await card().getByRole('button', { name: 'Skip' }).click()
  await expect.poll(address).toBe('/dashboard/orders')
})

test('a tour without a valid step goes on where the user left it', async () => {
  const { address, platform } = await visit('/dashboard?tour=panel&step=13', {
    store: 2,
    before: ({ world }) => {
      const shop = [...world.shops.values()][1]
      Object.assign(shop.value('onboarding', Object), { setup_done_at: shop.stamp(), tour_last_step: 6 })
    },
  })
  await expect.element(card()).toHaveTextContent('Sell at the counter')
  await card().getByRole('button', { name: 'Start selling' }).click()
  await expect.poll(address).toBe('/dashboard/pos')
  expect(platform.requests).toContainEqual({ call: 'PATCH /v1/onboarding/state', body: { tour_done_at: true } })
})
