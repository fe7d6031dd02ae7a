import { purchaseOrders } from 'platform/records/purchases'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import type { PurchaseOrder } from '@/data/inventory/purchase-orders'
import type { One } from '@/data/query'
import { get, post } from '@/lib/api'
import { navigate } from '@/lib/navigation'
import { BARCODE_TYPED } from '@/ui/scan/barcode'

const pick = async (name: RegExp | string, option: RegExp, search?: string) => {
  await page.getByRole('combobox', { name }).last().click()
  if (search) await page.getByPlaceholder('Search…').last().fill(search)
  await page.getByRole('option', { name: option }).first().click()
}

test('two variants are ordered with an advance by two methods, and come in two parts', async () => {
  const { screen, platform, address } = await visit('/dashboard/purchase-orders/new')
  // Enter in a form that opens over the order saves that form alone.
  await pick('Supplier', /Create new supplier/)
  await screen.getByRole('dialog').getByLabelText('Name').first().fill('Islampur Tailors')
  await userEvent.keyboard('{Enter}')
  await expect.element(screen.getByRole('combobox', { name: 'Supplier' })).toHaveTextContent('Islampur Tailors')
  await pick('Product', /panjabi/i, 'panjabi')
  await screen.getByRole('button', { name: 'Create purchase order' }).click()
  await expect.element(screen.getByText('This product has variants — select which one.')).toBeVisible()

  await pick('Variant', /2–3/)
  await screen.getByRole('button', { name: 'Add another variant of this product' }).click()
  await pick('Variant', /4–5/)
  await screen.getByLabelText(/^Qty/).last().fill('8941100000262')
  await userEvent.keyboard('{Enter}600{Enter}')
  await screen.getByRole('button', { name: 'Create purchase order' }).click()
  await expect.element(screen.getByText(BARCODE_TYPED)).toBeVisible()
  await screen.getByLabelText(/^Qty/).last().fill('12')
  await pick('Method', /^Cash$/)
  await screen.getByLabelText('Amount').fill('500')
  await screen.getByRole('button', { name: 'Split payment' }).click()
  await pick('Method', /bKash/)
  await screen.getByLabelText('Amount').last().fill('300')
  await screen.getByRole('button', { name: 'Create purchase order' }).click()

  const sheet = screen.getByRole('dialog')
  await expect.element(sheet.getByText('Subtotal')).toBeVisible()
  expect(address()).toMatch(/\/purchase-orders\?id=\d+$/)
  const sent = platform.requests.find(({ call }) => call === 'POST /v1/purchasing/purchase-orders')
  expect(sent?.body).toMatchObject({
    warehouse_id: null,
    paid: 800,
    splits: [{ amount: 500 }, { amount: 300 }],
    items: [
      { quantity: 1, unit_cost: 620 },
      { quantity: 12, unit_cost: 600 },
    ],
  })
  // What was paid by hand waits for its approval.
  await expect.element(sheet.getByText('৳500.00')).toBeVisible()

  await sheet.getByRole('button', { name: 'Approve' }).click()
  await screen.getByRole('alertdialog').getByRole('button', { name: 'Approve' }).click()
  await screen.getByRole('button', { name: 'Receive goods' }).click()
  await screen.getByRole('switch', { name: 'Receive all' }).click()
  await screen.getByLabelText(/^Receive .*2–3/).fill('8941100000262')
  await screen.getByRole('button', { name: 'Confirm receipt' }).click()
  await expect.element(screen.getByText(BARCODE_TYPED)).toBeVisible()
  await screen.getByLabelText(/^Receive .*2–3/).fill('3')
  await expect.element(screen.getByText('Left to receive: 1. Take the other 2 in with Quick receive.')).toBeVisible()
  await screen.getByLabelText(/^Receive .*2–3/).fill('1')
  // Enter leads on to the next line, and books nothing.
  await userEvent.keyboard('{Enter}5')
  // The order has the goods, though nobody was told. Sent again, they come in once.
  const id = address().split('id=')[1]
  platform.switches.drop({ on: `POST /v1/purchasing/purchase-orders/${id}/receive`, at: 'answered' })
  await screen.getByRole('button', { name: 'Confirm receipt' }).click()
  await expect.element(screen.getByText('6 / 13 (46%)')).toBeVisible()
  await screen.getByRole('button', { name: 'Confirm receipt' }).click()
  await expect.element(screen.getByText('Goods received')).toBeVisible()

  await screen.getByRole('button', { name: 'Receive goods' }).click()
  await expect.element(screen.getByLabelText(/^Receive .*4–5/)).toHaveValue('7')
  // Of the same delivery, a colleague has taken in some.
  const order = `/v1/purchasing/purchase-orders/${id}`
  const { items } = (await get<One<PurchaseOrder>>(order)).data
  const line = items.find(({ remaining_quantity }) => remaining_quantity === 7)
  await post(`${order}/receive`, { items: [{ id: line?.id, quantity: 3 }] })
  await screen.getByRole('button', { name: 'Confirm receipt' }).click()
  await expect.element(screen.getByText(/^A colleague has received goods/)).toBeVisible()
  await expect.element(screen.getByText('9 / 13 (69%)')).toBeVisible()
  await screen.getByRole('button', { name: 'Confirm receipt' }).click()
  await expect.element(screen.getByText('13 / 13 (100%)')).toBeVisible()
})

test('the address says which order is open, also while the list is on screen', async () => {
  const { screen, address } = await visit('/dashboard/purchase-orders?id=1')
  await expect.element(screen.getByRole('dialog', { name: 'PO-1' })).toBeVisible()
  navigate('/dashboard/purchase-orders?id=2')
  await expect.element(screen.getByRole('dialog', { name: 'PO-2' })).toBeVisible()
  await screen.getByRole('button', { name: 'Close' }).click()
  await expect.element(screen.getByRole('dialog')).not.toBeInTheDocument()
  expect(address()).toBe('/dashboard/purchase-orders')
})

test.each([
  ['shirin.demo', 'Cancel', 'Receive goods'],
  ['mehedi.demo', 'Receive goods', 'Cancel'],
])('%s finds the step of an order that is theirs: "%s", not "%s"', async (as, theirs, other) => {
  let id = 0
  await visit('/dashboard/purchase-orders', {
    as,
    before: ({ world }) => {
      id = purchaseOrders([...world.shops.values()][0]).first((one) => one.status === 'ordered')?.id ?? 0
    },
  })
  navigate(`/dashboard/purchase-orders?id=${id}`)
  const sheet = page.getByRole('dialog')
  await expect.element(sheet.getByRole('button', { name: theirs })).toBeVisible()
  await expect.element(sheet.getByRole('button', { name: other })).not.toBeInTheDocument()
})

test('who keeps the books orders goods, but takes none in, and opens no warehouse', async () => {
  const { screen } = await visit('/dashboard/purchase-orders/new', { as: 'shirin.demo' })
  await expect.element(screen.getByRole('switch', { name: 'Auto-approve' })).toBeVisible()
  await expect.element(screen.getByRole('switch', { name: 'Auto-receive' })).not.toBeInTheDocument()
  await screen.getByRole('combobox', { name: 'Supplier' }).click()
  await expect.element(page.getByRole('option', { name: 'Create new supplier' })).toBeVisible()
  await userEvent.keyboard('{Escape}')
  await screen.getByRole('combobox', { name: 'Warehouse' }).click()
  await expect.element(page.getByRole('option', { name: /Mirpur/ })).toBeVisible()
  await expect.element(page.getByRole('option', { name: 'Create new warehouse' })).not.toBeInTheDocument()
})
