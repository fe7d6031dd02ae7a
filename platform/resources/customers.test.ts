/*
 * Drives the customer routes through a platform client and checks their answers: phone numbers,
 * addresses, imports, labels, deletion, and debts in the books, with a few refusals of labels and
 * coupons. Each test creates its own client and mostly works through requests. Two of them also
 * reach into the shop's records, to set up states directly. Many steps build on the ones before
 * them, so their order within a test matters.
 */
import { disagreements } from 'tests/figures'
import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import { followOpening } from '../engines/books/opening-balance'
import { addCustomer } from '../records/customers'
import { orders } from '../records/orders'

test('a customer is found by the phone number in any form, and nobody shares it', async () => {
  const { send } = platformClient()
  const { data: nadia } = await send('POST /v1/customers', { name: 'Nadia Islam', phone: '01999-123456' })
  // Each spelling has to lead to the same stored digits. %2B is an encoded plus sign, since a bare
  // + in a query is read as a space; the last form has the country code and the leading zero
  // together.
  for (const phone of ['%2B8801999123456', '8801999123456', '01999123456', '1999123456', '%2B88001999-123456']) {
    expect((await send(`GET /v1/customers/lookup?phone=${phone}`)).data.id).toBe(nadia.id)
  }
  expect((await send('GET /v1/customers?search=01999-123')).data).toHaveLength(1)
  expect(await send('POST /v1/customers', { name: 'Other', phone: '+8801999123456' })).toMatchObject({
    status: 422,
    errors: { phone: ['Nadia Islam already has this phone number.'] },
  })
  // An unknown number is a normal answer with null, not an error.
  expect((await send('GET /v1/customers/lookup?phone=01700000000')).data).toBeNull()
})

// Eight orders are put into different states, then the customer's number is emptied, restored and
// corrected. Orders that are delivered or cancelled keep the old number, and so does one addressed
// to a different phone keep its own.
test('a new phone number reaches what may still be sent to its customer, and nobody else', async () => {
  const { send, shop } = platformClient()
  const [old, corrected, other] = ['8801999123456', '8801999123457', '8801888000000']
  const { data: nadia } = await send('POST /v1/customers', { name: 'Nadia Islam', phone: old })
  const change = (phone: string) => send(`PUT /v1/customers/${nadia.id}`, { name: 'Nadia Islam', phone })
  // The state in which an order does take the new number; each case below departs from it in one
  // field.
  const open = { status: 'pending', fulfillment_status: 'unfulfilled', recipient_phone: old, is_held: false } as const
  // Each pair holds the state an order is given and the recipient number expected after the
  // correction.
  const cases = [
    [open, corrected],
    [{ ...open, status: 'draft' }, corrected],
    [{ ...open, is_held: true }, corrected],
    [{ ...open, fulfillment_status: 'shipped' }, corrected],
    [{ ...open, recipient_phone: other }, other],
    [{ ...open, recipient_phone: null }, null],
    [{ ...open, fulfillment_status: 'delivered' }, old],
    [{ ...open, status: 'cancelled' }, old],
  ] as const
  // Borrows the newest orders of the shop, one for each case, so the shop must hold at least that
  // many.
  const sold = orders(shop).newest().slice(0, cases.length)
  for (const [index, order] of sold.entries()) {
    // The word "before" is a marker: if it is gone at the end, the fraud check was done anew or
    // reset.
    Object.assign(order, cases[index][0], { customer_id: nadia.id, fraud_checked_at: 'before' })
  }
  const numbers = () => sold.map((order) => order.recipient_phone)
  // Emptying the customer's number must not wipe the numbers on the orders.
  await change('')
  expect(numbers()).toEqual(cases.map(([{ recipient_phone }]) => recipient_phone))
  // The old number is put back first, so that the correction starts from the number the orders
  // carry.
  await change(old)
  await change(corrected)
  expect(numbers()).toEqual(cases.map(([, phone]) => phone))
  const isScreenedAnew = sold.map((order) => order.fraud_checked_at !== 'before')
  // The sixth order has no recipient number and keeps null, yet is screened again; the fifth,
  // which goes to another number, is not.
  expect(isScreenedAnew).toEqual([true, true, true, true, false, true, false, false])
})

test('exactly one address is the default', async () => {
  const { send } = platformClient()
  const { data: customer } = await send('POST /v1/customers', { name: 'Nadia Islam' })
  const path = `/v1/customers/${customer.id}/addresses`
  const defaults = async () =>
    (await send(`GET /v1/customers/${customer.id}`)).data.addresses.map(
      (one: { is_default: boolean }) => one.is_default,
    )

  const { data: home } = await send(`POST ${path}`, { line1: 'House 1', is_default: false })
  // Home was the only address and so the default, although it was sent with false. This one asks
  // for the place and takes it.
  await send(`POST ${path}`, { line1: 'Shop 2', is_default: true })
  expect(await defaults()).toEqual([false, true])
  await send(`PUT ${path}/${home.id}`, { line1: 'House 1, Road 2', is_default: true })
  expect(await defaults()).toEqual([true, false])
  // The default itself is deleted, and the address that is left has to step in without being
  // asked.
  await send(`DELETE ${path}/${home.id}`)
  expect(await defaults()).toEqual([true])
})

test('each row of an import stands alone', async () => {
  const { send } = platformClient()
  // One good row and four that fail for different reasons: a phone the first row has just taken,
  // an unknown district, a city that does not lie in the district, and an empty first name.
  const rows = [
    {
      first_name: 'Nadia',
      last_name: 'Islam',
      phone: '01999123456',
      district: 'dhaka',
      city: 'ধানমন্ডি',
      opening_balance: '750',
    },
    { first_name: 'Twin', phone: '+8801999123456' },
    { first_name: 'Rakib', district: 'Atlantis' },
    { first_name: 'Rakib', district: 'Dhaka', city: 'Kotwalipara' },
    { first_name: '', phone: '01999000000' },
  ]
  const answer = await send('POST /v1/customers/bulk', { rows })
  // Rows are counted from 0, and the four failures do not undo the first row.
  expect(answer.created).toEqual([{ row_index: 0 }])
  expect(answer.errors.map((error: { row_index: number; field: string }) => [error.row_index, error.field])).toEqual([
    [1, 'phone'],
    [2, 'district'],
    [3, 'city'],
    [4, 'first_name'],
  ])
  const { data } = await send('GET /v1/customers/lookup?phone=01999123456')
  // The opening balance of 750 counts as owed although there is no order, and the Bengali city
  // name has been resolved to a known location.
  expect(data).toMatchObject({
    name: 'Nadia Islam',
    outstanding_balance: '750.00',
    addresses: [{ location: { path: 'Dhanmondi, Dhaka' } }],
  })
  // Duplicates come back exactly as they were typed, with the space, so that the sender can find
  // them in its own list.
  expect(
    await send('POST /v1/customers/bulk-check', { phones: ['01999 123456', '01800000000'], emails: ['A@b.test'] }),
  ).toMatchObject({
    duplicate_phones: ['01999 123456'],
    duplicate_emails: [],
    conflicts: [{ field: 'phone', value: '01999 123456', customer_name: 'Nadia Islam' }],
  })
})

test('shops do not see each other, and a deleted label leaves its customers', async () => {
  const { send } = platformClient()
  // The second shop starts without customers, whatever the first one holds.
  expect((await platformClient({ store: 2 }).send('GET /v1/customers')).meta.total).toBe(0)
  const { data: label } = await send('POST /v1/customer-labels', {
    name: 'VIP',
    discount_type: null,
    discount_value: 5,
  })
  // The value of 5 is dropped because the label has no discount type.
  expect(label).toMatchObject({ discount_value: null, customers_count: 0 })
  const { data: customer } = await send('POST /v1/customers', { name: 'Nadia', label_ids: [label.id] })
  expect(customer.labels).toMatchObject([{ name: 'VIP', customers_count: 1 }])
  await send(`DELETE /v1/customer-labels/${label.id}`)
  expect((await send(`GET /v1/customers/${customer.id}`)).data.labels).toEqual([])
})

test('the orders of a deleted customer keep their name and address, and can still be changed', async () => {
  const { send } = platformClient()
  const { data: nadia } = await send('POST /v1/customers', { name: 'Nadia Islam', phone: '01999123456' })
  await send(`POST /v1/customers/${nadia.id}/addresses`, { line1: 'House 1', district: 'Dhaka', is_default: true })
  const [{ id: product_id, price }] = (await send('GET /v1/sales/pos/products?q=TOW-BTH')).data
  // The sale names the customer by id alone, so the recipient's name and address on the order must
  // come from the customer's record. The payment equals the item's price, since a debt would block
  // the deletion below.
  const sale = {
    items: [{ product_id, quantity: 1 }],
    customer: { id: nadia.id },
    fulfillment_type: 'delivery',
    payments: [{ method: 'Cash', amount: price }],
  }
  const { data: order } = await send('POST /v1/sales/pos', sale)
  expect((await send(`DELETE /v1/customers/${nadia.id}`)).status).toBe(204)

  const { data: left } = await send(`GET /v1/sales/orders/${order.id}`)
  expect(left).toMatchObject({ recipient_name: 'Nadia Islam', shipping_line1: 'House 1', shipping_district: 'Dhaka' })
  // Sends back the customer_id and phone just as the order now shows them, as a form would that
  // changes only the notes.
  const { customer_id, recipient_phone } = left
  const changed = await send(`PUT /v1/sales/orders/${order.id}`, { customer_id, recipient_phone, notes: 'Ring twice' })
  expect(changed.data).toMatchObject({ recipient_phone: '8801999123456', notes: 'Ring twice' })
  // A list that is built from customers elsewhere must also survive the deletion.
  expect((await send('GET /v1/staff/1/customers')).status).toBe(200)
})

test('what a customer owes in the books counts as much as an order, and has to be settled first', async () => {
  const { send } = platformClient()
  const { data: kamal } = await send('POST /v1/customers', { name: 'Kamal' })
  const { data: parties } = await send('GET /v1/accounting/parties?include_customers_suppliers=1&per_page=100')
  const { party_id } = parties.find((one: { name: string }) => one.name === 'Kamal')
  // An income without splits has no payment, so the whole 700 is owed.
  await send('POST /v1/accounting/incomes', { total: 700, party_id, category_id: 2, splits: [] })
  expect((await send(`GET /v1/customers/${kamal.id}`)).meta.outstanding_balance).toBe('700.00')
  expect((await send(`DELETE /v1/customers/${kamal.id}`)).message).toContain('still owes ৳700.00')
  // Paying 900 on a debt of 700 turns it into 200 that the shop owes, which blocks the deletion
  // from the other side.
  await send(`POST /v1/accounting/parties/${party_id}/settle`, { direction: 'in', amount: 900 })
  expect((await send(`DELETE /v1/customers/${kamal.id}`)).message).toContain('still owe Kamal ৳200.00')
  // Giving the 200 back brings both sides to zero, and only then may the customer go.
  await send(`POST /v1/accounting/parties/${party_id}/settle`, { direction: 'out', amount: 200 })
  expect((await send(`DELETE /v1/customers/${kamal.id}`)).status).toBe(204)
})

test('what customers owed before the shop began is collected like any due, and is no income', async () => {
  // This shop has no customers yet, so the totals below come from these three alone.
  const client = platformClient({ store: 2 })
  const { send } = client
  const names = ['Rina', 'Kamal', 'Shirin']
  const ids: number[] = []
  for (const [index, name] of names.entries()) {
    // The opening balances are 1000, 2000 and 3000, in the order of the names.
    const { data } = await send('POST /v1/customers', { name, opening_balance: 1000 * (index + 1), credit_limit: 2500 })
    ids.push(data.id)
  }
  const partyOf = async (name: string) => {
    const { data } = await send('GET /v1/accounting/parties?include_customers_suppliers=1')
    return data.find((one: { name: string }) => one.name === name)
  }
  const collect = async (name: string, amount: number) =>
    send(`POST /v1/accounting/parties/${(await partyOf(name)).party_id}/settle`, { direction: 'in', amount })
  const change = (id: number, opening_balance: number | null) => send(`PUT /v1/customers/${id}`, { opening_balance })

  // Corrects the amount of a payment already recorded against an opening balance. On the way it
  // checks that the entry's total cannot be changed and that the entry cannot be deleted: both get
  // 422.
  const payOnly = async (name: string, amount: number) => {
    const { data } = await send(`GET /v1/accounting/incomes?search=${name}`)
    const { id, total, party, splits } = data[0]
    // The rest of the first split is sent back as it was, with only the amount replaced.
    const body = { total, party_id: party.id, splits: [{ ...splits[0], amount }] }
    expect((await send(`PATCH /v1/accounting/incomes/${id}`, { ...body, total: 5000 })).status).toBe(422)
    expect((await send(`DELETE /v1/accounting/incomes/${id}`)).status).toBe(422)
    await send(`PATCH /v1/accounting/incomes/${id}`, body)
  }

  /** What is done, what each of them owes then, and the cash that has come in. */
  const days: [string, () => Promise<unknown>, owed: number[], cash: number][] = [
    ['the old book is copied', async () => {}, [1000, 2000, 3000], 0],
    ['two of them pay', async () => [await collect('Rina', 1000), await collect('Kamal', 500)], [0, 1500, 3000], 1500],
    ['another field is changed', () => send(`PUT /v1/customers/${ids[1]}`, { name: 'Kamal' }), [0, 1500, 3000], 1500],
    ['a figure was misread', () => change(ids[2], 300), [0, 1500, 300], 1500],
    ['one had been paid before', () => change(ids[2], null), [0, 1500, 0], 1500],
    ['less was paid than somebody typed', () => payOnly('Rina', 400), [600, 1500, 0], 900],
  ]
  // The days run in order on one shop, each starting from what the last one left. On the last,
  // Rina's payment of 1000 becomes 400: she owes 600 again, and the cash falls from 1500 to 900.
  for (const [name, act, owed, cash] of days) {
    await act()
    const { data: customers } = await send('GET /v1/customers')
    const { cards } = (await send('GET /v1/accounting/cashbook')).data
    const { data: incomes } = await send('GET /v1/accounting/summary?scope=income')
    // The list comes newest first, so it is reversed to match the order in which the three were
    // added.
    const balances = customers.map((one: { outstanding_balance: string }) => Number(one.outstanding_balance)).reverse()
    const pages = await Promise.all(ids.map((id) => send(`GET /v1/customers/${id}/insights`)))
    // The due on each customer's own page has to agree with the list and the books.
    expect(pages.map(({ data }) => Number(data.payment.due))).toEqual(owed)
    const total = owed[0] + owed[1] + owed[2]
    expect(balances, name).toEqual(owed)
    // After the second day, for example, 0 + 1500 + 3000 gives 4500 receivable with 1500 in cash.
    // Profit stays 0 because an old debt is not earned today.
    expect([cards.total_receivable, cards.total_balance, cards.today_profit].map(Number), name).toEqual([
      total,
      cash,
      0,
    ])
    // The income summary counts what was collected and what is still due, but none of it as
    // income.
    expect([incomes.total_income, incomes.collected, incomes.receivable].map(Number), name).toEqual([0, cash, total])
    expect(await disagreements(client), name).toEqual({})
  }
  // Kamal began with 2000 and paid 500, so 1500 still stands in the way.
  expect((await send(`DELETE /v1/customers/${ids[1]}`)).message).toContain('still owes ৳1,500.00')
})

test('who may not write in the books changes a customer, but nothing of an old debt', async () => {
  const { send, shop } = platformClient({ as: 'jahid@demo.test' })
  // The debt is set up directly in the records, because this user may not create one through the
  // route.
  const rina = addCustomer(shop, { name: 'Rina', opening_balance: '500.00' })
  followOpening(shop, { ...rina, type: 'customer' })
  const change = async (body: object) => (await send(`PUT /v1/customers/${rina.id}`, body)).status
  expect(await change({ opening_balance: null })).toBe(403)
  // Sending the same amount again is no change to the debt, so it needs no right to the books.
  expect(await change({ name: 'Rina Akter', opening_balance: '500.00' })).toBe(200)
  const { data } = await send(`GET /v1/customers/${rina.id}`)
  expect(data).toMatchObject({ name: 'Rina Akter', outstanding_balance: '500.00' })
})

// Each row holds a request, its body and the one field that must be blamed.
test.each([
  ['POST /v1/customers', { name: 'Nadia', opening_balance: -1 }, 'opening_balance'],
  ['POST /v1/customers', { name: 'Nadia', credit_limit: -1 }, 'credit_limit'],
  ['POST /v1/customer-labels', { name: 'VIP', discount_type: 'fixed', discount_value: -50 }, 'discount_value'],
  ['POST /v1/customer-labels', { name: 'VIP', discount_type: 'percent', discount_value: 150 }, 'discount_value'],
  ['POST /v1/marketing/coupons', { code: 'EID', discount_type: 'fixed', value: -50 }, 'value'],
  ['POST /v1/marketing/coupons', { code: 'EID', discount_type: 'fixed', value: '৫০' }, 'value'],
])('%s refuses %j, which nobody can have meant', async (line, body, field) => {
  const { send } = platformClient()
  const answer = await send(line, body)
  // The keys are compared as a whole list, so an error on a second field would fail as well.
  expect([answer.status, Object.keys(answer.errors)]).toEqual([422, [field]])
})
