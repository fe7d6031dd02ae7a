/*
 * Settles money with customers, suppliers and guests through the platform's routes, then reads
 * bills, orders, the cashbook and drawer reports back to see where it went. A settlement names
 * only a party, a direction and an amount, so the tests check how it is spread. Each test makes
 * its own client, and requests are awaited in turn because later figures build on earlier ones.
 * Tests with `store: 2` create the records they check, while the two without it pick theirs from
 * data already there. Amounts go in as numbers and come back as text with two decimals.
 */
import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import { addDays } from '../core/clock'
import { sum } from '../core/money'

test('one settlement pays the oldest dues first, at once, with its date and its note', async () => {
  const { send, shop } = platformClient({ store: 2 })
  const { data: bank } = await send('POST /v1/accounting/payment-methods', { type: 'manual', label: 'City Bank' })
  const { data: buyer } = await send('POST /v1/accounting/parties', { name: 'Rina Akter', type: 'customer' })
  // Together 1000 is due, 100 more than the settlement brings, so the order of paying shows in
  // which income stays open.
  for (const total of [300, 500, 200]) {
    await send('POST /v1/accounting/incomes', { total, splits: [], party_id: buyer.id })
  }
  // Two days back, so that rows booked on today's date would fail the check below.
  const day = addDays(shop.today(), -2)
  const body = { direction: 'in', amount: 900, payment_method_id: bank.id, paid_on: day, note: 'Brought by her son' }
  await send(`POST /v1/accounting/parties/${buyer.id}/settle`, { ...body, request_key: 'once' })
  // The same `request_key` again must book nothing. Otherwise the 100 still open would be paid as
  // well.
  await send(`POST /v1/accounting/parties/${buyer.id}/settle`, { ...body, request_key: 'once' })

  const { data: incomes } = await send('GET /v1/accounting/incomes')
  // The list is newest first. 900 pays 300, then 500, then 100 of the last 200, which leaves
  // 100.00 on the newest income.
  expect(incomes.map((one: { due: string }) => one.due)).toEqual(['100.00', '0.00', '0.00'])
  const { ledger } = (await send('GET /v1/accounting/cashbook')).data
  // One settlement makes a row for each income it touches (300, 500 and 100), and each carries the
  // day, note and method.
  expect(ledger).toHaveLength(3)
  for (const row of ledger) expect(row).toMatchObject({ date: day, note: 'Brought by her son', method: 'City Bank' })
  expect((await send('GET /v1/accounting/payments?search=her+son')).meta.total).toBe(3)
})

test('a customer’s money goes through the drawer of whoever takes or gives it, whatever it was for', async () => {
  const { send } = platformClient({ store: 2 })
  const { data: register } = await send('POST /v1/pos/registers', { name: 'Front' })
  const { data: till } = await send('POST /v1/pos/sessions', { register_id: register.id, opening_float: 1000 })
  const { data: buyer } = await send('POST /v1/accounting/parties', { name: 'Rina Akter', type: 'customer' })
  await send('POST /v1/accounting/incomes', { total: 300, splits: [], party_id: buyer.id })
  // No payment method is named, and the money still has to reach the open drawer. 350 is 50 more
  // than the income of 300.
  await send(`POST /v1/accounting/parties/${buyer.id}/settle`, { direction: 'in', amount: 350 })
  await send('POST /v1/accounting/expenses', { total: 200, splits: [], party_id: buyer.id })
  // 150 is the expense of 200 less the 50 paid too much before.
  await send(`POST /v1/accounting/parties/${buyer.id}/settle`, { direction: 'out', amount: 150 })
  // Only the settlements move the drawer: 1000 + 350 - 150 = 1200. The income and the expense add
  // nothing by themselves.
  expect((await send(`GET /v1/pos/sessions/${till.id}/report`)).data).toMatchObject({ expected_cash: '1200.00' })
})

// Each row mirrors the other: `side` is the party's field that shows the open bill, `pay` the
// direction that settles it and `takeBack` the opposite one.
test.each([
  {
    type: 'customer',
    list: 'incomes',
    side: 'due',
    pay: 'in',
    takeBack: 'out',
    said: 'Karim Mia now owes you ৳260.00 more.',
  },
  {
    type: 'supplier',
    list: 'expenses',
    side: 'owe',
    pay: 'out',
    takeBack: 'in',
    said: 'You now owe Karim Mia ৳260.00 more.',
  },
])(
  'a payment that was written down for the wrong $type moves to the right one, and bills and drawer agree',
  async (one) => {
    const { send } = platformClient({ store: 2 })
    const { data: register } = await send('POST /v1/pos/registers', { name: 'Front' })
    const { data: till } = await send('POST /v1/pos/sessions', { register_id: register.id, opening_float: 1000 })
    // The callback is async, so `wrong` and `right` are promises of a settle function, and both
    // parties are set up at the same time. That is why the calls below await twice: once for the
    // function, once for its request. The parties share a name, so only the id inside each
    // function tells them apart.
    const [wrong, right] = [1, 2].map(async () => {
      const { data: party } = await send('POST /v1/accounting/parties', { name: 'Karim Mia', type: one.type })
      await send(`POST /v1/accounting/${one.list}`, { total: 260, splits: [], party_id: party.id })
      return (direction: string) => send(`POST /v1/accounting/parties/${party.id}/settle`, { direction, amount: 260 })
    })
    await (await wrong)(one.pay)
    // Taking the 260 back opens the bill again, and the message has to say so from the side of
    // this kind of party.
    expect((await (await wrong)(one.takeBack)).data.message).toBe(one.said)
    await (await right)(one.pay)
    expect((await send(`GET /v1/pos/sessions/${till.id}/report`)).data.expected_cash).toBe('1260.00')
    const { data: parties } = await send('GET /v1/accounting/parties')
    // One party is settled and the other open again. Sorting is needed because the two setups run
    // side by side and their order is not fixed.
    expect(parties.map((party: Record<string, string>) => party[one.side]).sort()).toEqual(['0.00', '260.00'])
    const { data: bills } = await send(`GET /v1/accounting/${one.list}`)
    expect(bills.map(({ due }: { due: string }) => due).sort()).toEqual(['0.00', '260.00'])
  },
)

test('a payment that is taken back leaves an order paid that is still to be delivered', async () => {
  const { send } = platformClient({ store: 2 })
  // The order below stays undelivered, so this setting decides whether its price already counts as
  // a debt.
  await send('PUT /v1/settings', { revenue_recognition_point: 'order_delivered' })
  const { data: cup } = await send('POST /v1/catalog/products', { name: 'Cup', price: 300, track_inventory: false })
  const { data: customer } = await send('POST /v1/customers', { name: 'Karim Mia' })
  const { data: order } = await send('POST /v1/sales/pos', {
    items: [{ product_id: cup.id, quantity: 2 }],
    customer,
    fulfillment_type: 'delivery',
    payments: [{ method: 'Cash', amount: 600 }],
  })
  const [party] = (await send('GET /v1/accounting/parties?include_customers_suppliers=1')).data
  const { data: bank } = await send('POST /v1/accounting/payment-methods', { type: 'manual', label: 'City Bank' })
  // Without a third argument `payment_method_id` is undefined, and the choice of method is left to
  // the route.
  const settle = (direction: string, amount: number, payment_method_id?: number) =>
    send(`POST /v1/accounting/parties/${party.party_id}/settle`, { direction, amount, payment_method_id })
  const paid = async () => (await send(`GET /v1/sales/orders/${order.id}`)).data.paid
  // The order of 2 × 300 is already paid in full, so these 260 are extra. Handing 260 back must
  // use up the extra and leave the order's 600 alone.
  await settle('in', 260)
  await settle('out', 260)
  expect(await paid()).toBe('600.00')
  // What he had paid too much goes back first.
  await send(`PUT /v1/sales/orders/${order.id}`, { items: [{ ...order.items[0], quantity: 1 }] })
  // One cup now costs 300 while 600 is paid. The 300 handed out is exactly the surplus, so the
  // order stays paid with 300.
  await settle('out', 300)
  expect(await paid()).toBe('300.00')
  // He wants to pay at the door after all, and gets his money by another way than it came.
  await settle('out', 300, bank.id)
  // No surplus is left this time, so the 300 comes out of the order's own payment.
  expect(await paid()).toBe('0.00')
  const { data: parties } = await send('GET /v1/accounting/parties?include_customers_suppliers=1')
  // The order is unpaid again, yet nothing is due, as the goods are not delivered and revenue
  // counts from delivery.
  expect(parties).toMatchObject([{ due: '0.00', owe: '0.00' }])
})

test('a link marked as paid is booked on its day, with its reference', async () => {
  const { send, shop } = platformClient()
  const { data: incomes } = await send('GET /v1/accounting/incomes?per_page=200')
  // More than 500 must be open, so that the part payment below, which leaves 500, has an amount
  // above zero.
  const open = incomes.find((one: { due: string; can_edit: boolean }) => Number(one.due) > 500 && one.can_edit)
  const link = { payable_type: 'income', payable_id: open.id, amount: Number(open.due) }
  const { data } = await send('POST /v1/accounting/payment-links', link)
  // What was paid otherwise since is neither asked for nor booked once more.
  const { data: methods } = await send('GET /v1/accounting/payment-methods')
  // With 1800 due, for example, 1300 is paid here directly and 500 stays open.
  const splits = [{ payment_method_id: methods[0].id, amount: Number(open.due) - 500 }]
  await send(`POST /v1/accounting/incomes/${open.id}/payments`, { splits })
  const links = async () => (await send('GET /v1/accounting/payment-links')).data
  // The link was made for the full due amount but now asks only for the rest.
  expect((await links()).find((one: { id: number }) => one.id === data.id).amount).toBe('500.00')
  const paid_on = addDays(shop.today(), -1)
  await send(`POST /v1/accounting/payment-links/${data.id}/mark-paid`, { reference: 'BK7X', paid_on })
  // An array in `toMatchObject` must match in length too, so this also proves that the payment was
  // booked just once, with 500 and not the link's first amount.
  expect((await send('GET /v1/accounting/payments?search=BK7X')).data).toMatchObject([
    { occurred_on: paid_on, amount: '500.00', reference_number: 'BK7X' },
  ])
  // Only the day is compared, since `paid_at` holds a time as well.
  expect((await links()).find((one: { id: number }) => one.id === data.id)).toMatchObject({
    status: 'paid',
    paid_at: expect.stringContaining(paid_on),
  })
})

test('what a supplier got before the goods came, or a buyer paid for a cancelled order, can be paid back', async () => {
  const { send } = platformClient()
  // Fetches the list anew on each call, so that the figures are those after the latest request. A
  // record kept from an earlier call, such as `before`, holds the old ones.
  const partyOf = async (name: string) =>
    (await send('GET /v1/accounting/parties?include_customers_suppliers=1&per_page=200')).data.find(
      (one: { name: string }) => one.name === name,
    )
  const payBack = async (name: string, direction: string, amount: number) =>
    send(`POST /v1/accounting/parties/${(await partyOf(name)).party_id}/settle`, { direction, amount })

  const supplier = await partyOf('চকবাজার ক্রোকারিজ')
  // A supplier with something due has been given more than he has delivered for. Without such a
  // supplier the steps below would prove nothing.
  expect(Number(supplier.due)).toBeGreaterThan(0)
  await payBack(supplier.name, 'in', Number(supplier.due))
  // What he returns clears `due` only. `owe` is a separate side and is not offset against it.
  expect(await partyOf(supplier.name)).toMatchObject({ due: '0.00', owe: supplier.owe })

  const { data: orders } = await send('GET /v1/sales/orders?status=pending,processing&per_page=200')
  // `Number('0.00')` is 0 and so counts as false, which leaves out orders that nobody has paid
  // for.
  const order = orders.find((one: { paid: string; customer_id: number | null }) => one.customer_id && Number(one.paid))
  const before = await partyOf(order.customer.name)
  await send(`POST /v1/sales/orders/${order.id}/cancel`, { restock: true })
  // Cancelling turns the paid amount into a debt to the buyer, on top of what he was owed before.
  expect(Number((await partyOf(before.name)).owe)).toBe(Number(before.owe) + Number(order.paid))
  await payBack(before.name, 'out', 10)
  const { data: incomes } = await send(`GET /v1/accounting/incomes?search=${order.order_number}`)
  // After 10 went back, the splits of the income must still add up to what it shows as paid.
  expect(sum(incomes[0].splits.map((split: { amount: string }) => split.amount))).toBe(Number(incomes[0].paid))
  await send(`POST /v1/sales/orders/${order.id}/refund`)
  // The refund returns only what is left: with 500 paid, 10 went back before and 490 goes now, so
  // `owe` is where it started.
  expect((await partyOf(before.name)).owe).toBe(before.owe)
  expect((await send(`GET /v1/sales/orders/${order.id}`)).data.paid).toBe('0.00')
})

test('what a supplier is paid beyond his bills pays for what is ordered from him, before it becomes an advance', async () => {
  const { send } = platformClient({ store: 2 })
  const { data: cup } = await send('POST /v1/catalog/products', { name: 'Clay cup', price: 300 })
  const { data: potter } = await send('POST /v1/purchasing/suppliers', { name: 'Potter' })
  const items = [{ product_id: cup.id, quantity: 10, unit_cost: 90 }]
  const order = { supplier_id: potter.id, items, auto_approve: true }
  const { data: purchase } = await send('POST /v1/purchasing/purchase-orders', order)
  const path = `/v1/purchasing/purchase-orders/${purchase.id}`
  // Half of the goods arrive: 5 × 90 makes 450 owed, and another 450 is still on order.
  await send(`POST ${path}/receive`, { items: [{ id: purchase.items[0].id, quantity: 5 }] })
  // Takes the first row, which works because the potter is the only party in this store.
  const party = async () => (await send('GET /v1/accounting/parties?include_customers_suppliers=1')).data[0]
  expect(await party()).toMatchObject({ name: 'Potter', due: '0.00', owe: '450.00' })

  const { party_id } = await party()
  // 1000 is spent in three steps: 450 for the goods received, 450 ahead for the five still to
  // come, and the last 100 as an advance.
  const { data } = await send(`POST /v1/accounting/parties/${party_id}/settle`, { direction: 'out', amount: 1000 })
  expect(data.message).toBe(
    '৳450.00 was paid ahead for goods that are still to come. ৳100.00 more than was owed is kept as an advance.',
  )
  await send(`POST ${path}/receive`, { receive_all: true })
  // The second delivery was paid ahead, so it adds no debt, and the advance of 100 stays untouched
  // as `due`.
  expect(await party()).toMatchObject({ due: '100.00', owe: '0.00' })
})

test('a guest who paid too much gets it back through a party of his own, until his order names a customer', async () => {
  const { send } = platformClient({ store: 2 })
  const { data: cup } = await send('POST /v1/catalog/products', {
    name: 'Clay cup',
    price: 300,
    track_inventory: false,
  })
  const items = (quantity: number) => [{ product_id: cup.id, quantity, price: 300 }]
  // No customer is named, and 7 × 300 = 2100 is paid in full, so at first nobody is owed anything
  // and no party is listed.
  const sale = { items: items(7), fulfillment_type: 'delivery', payments: [{ method: 'Cash', amount: 2100 }] }
  const { data: first } = await send('POST /v1/sales/pos', sale)
  const { data: second } = await send('POST /v1/sales/pos', sale)
  const owed = async () =>
    (await send('GET /v1/accounting/parties')).data.map(({ name, owe }: { name: string; owe: string }) => [name, owe])
  expect(await owed()).toEqual([])

  // One cup costs 300, so 1800 of the 2100 is too much. Five cups cost 1500, which leaves 600 on
  // the second order.
  await send(`PUT /v1/sales/orders/${first.id}`, { items: items(1) })
  await send(`PUT /v1/sales/orders/${second.id}`, { items: items(5) })
  // The order number in the name keeps the two guests apart, so each order has a party of its own.
  const guests = [first, second].map(({ order_number }) => `Guest (${order_number})`)
  expect(await owed()).toEqual([
    [guests[0], '1800.00'],
    [guests[1], '600.00'],
  ])
  expect((await send('GET /v1/accounting/cashbook')).data.cards.total_payable).toBe('2400.00')

  // The first row is the guest of the first order, as the list above has just shown.
  const [{ id }] = (await send('GET /v1/accounting/parties')).data
  await send(`POST /v1/accounting/parties/${id}/settle`, { direction: 'out', amount: 1800 })
  expect((await send(`GET /v1/sales/orders/${first.id}`)).data.paid).toBe('300.00')
  const { data: rahim } = await send('POST /v1/customers', { name: 'Rahim' })
  await send(`PUT /v1/sales/orders/${second.id}`, { customer_id: rahim.id })
  // Both guests are gone: the first has his money back, and the 600 of the second now belongs to
  // the customer named on his order.
  expect(await owed()).toEqual([])
  const { data: all } = await send('GET /v1/accounting/parties?include_customers_suppliers=1')
  expect(all).toMatchObject([{ name: 'Rahim', owe: '600.00' }])
})
