/*
 * Drives the parties page in a browser against a simulated platform. A test prepares its records
 * in the before hook of visit, by calls to the API or straight in the records, then presses what a
 * user would press. What was booked is read back through the API, not from the page. Switches make
 * a call fail or lose its answer.
 */
import { postEntry } from 'platform/engines/books/book-events'
import { parties, partyOf } from 'platform/records/books'
import { customers } from 'platform/records/customers'
import { consignments } from 'platform/records/delivery'
import { orders } from 'platform/records/orders'
import { choose } from 'tests/orders'
import { message, press } from 'tests/page'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import type { Party } from '@/data/books/parties'
import type { PosSession } from '@/data/counter/registers'
import type { PaymentMethod } from '@/data/payments/payment-methods'
import type { List, One, Paged } from '@/data/query'
import { get, post } from '@/lib/api'
import { LEFT_OUT } from './booked-parties'

const ADDRESS = '/dashboard/accounting/parties'

/**
 * Asks the platform anew on every call, so it shows the balance of that moment. It takes the first
 * party of that name among at most 200, and gives undefined when there is none.
 */
const partyCalled = async (name: string) =>
  (await get<Paged<Party>>('/v1/accounting/parties?include_customers_suppliers=1&per_page=200')).data.find(
    (party) => party.name === name,
  )

test('three dues of a customer are settled with one payment, which counts once though its answer got lost', async () => {
  const { platform } = await visit(ADDRESS, {
    before: async () => {
      const { data } = await post<{ data: Party }>('/v1/accounting/parties', { name: 'Rina Akter', type: 'customer' })
      // Three bills with nothing paid on them: 300 + 500.50 + 200 make the 1000.50 that the form
      // offers.
      for (const total of [300, 500.5, 200]) {
        await post('/v1/accounting/incomes', { total, splits: [], party_id: data.id })
      }
    },
  })
  await press('Receive Rina Akter')
  await expect.element(page.getByLabelText('Payment Amount')).toHaveValue('1000.50')
  // The settlement is booked and only its answer is lost, so the page reports a failure for a
  // payment that did count.
  platform.switches.drop({
    on: `POST /v1/accounting/parties/${(await partyCalled('Rina Akter'))?.id}/settle`,
    at: 'answered',
  })
  await press(/^Record Collection/)
  await message('Failed to record settlement')
  // The same payment is sent again from the form that is still open.
  await press(/^Record Collection/)
  await message('Settlement recorded successfully')
  // Had both attempts counted, 1000.50 too much would have been paid, and the two figures could
  // not both be zero.
  expect(await partyCalled('Rina Akter')).toMatchObject({ due: '0.00', owe: '0.00' })
  await expect.element(page.getByRole('button', { name: 'Receive Rina Akter' })).not.toBeInTheDocument()
})

test('a payment that awaits approval is not asked for once more', async () => {
  await visit(ADDRESS, {
    before: async () => {
      const { data: party } = await post<One<Party>>('/v1/accounting/parties', { name: 'Rina Akter', type: 'customer' })
      const { data: methods } = await get<List<PaymentMethod>>('/v1/accounting/payment-methods?all=1')
      // The manual method is what makes this payment wait for approval.
      const splits = [{ payment_method_id: methods.find(({ type }) => type === 'manual')?.id, amount: 340 }]
      await post('/v1/accounting/incomes', { total: 500, splits, party_id: party.id })
    },
  })
  await press('Receive Rina Akter')
  await message('A payment awaits approval')
  // Neither 500 nor the 160 beside the waiting 340 is offered, as it isn't settled yet how much is
  // left.
  await expect.element(page.getByLabelText('Payment Amount')).toHaveValue('')
})

test('the other direction brings its own amount, a preset replaces it, and customers are not edited here', async () => {
  await visit(ADDRESS)
  // This party owes the shop 4,000 and is owed 27,500, so each direction has an amount of its own.
  const both = 'চকবাজার ক্রোকারিজ'
  await press(`Receive ${both}`)
  await expect.element(page.getByLabelText('Payment Amount')).toHaveValue('4000.00')
  await press('Pay (Cash Out)')
  await expect.element(page.getByLabelText('Payment Amount')).toHaveValue('27500.00')
  await press('+৳500')
  // The second preset replaces the first: the button then says 1,000, not 1,500.
  await press('+৳1000')
  await expect.element(page.getByRole('button', { name: 'Record Payment (৳1,000.00)' })).toBeEnabled()
  // What would be left after the payment: 27,500 − 1,000.
  await message('৳26,500.00')
  expect(page.getByRole('button', { name: `More actions for ${both}` }).elements()).toHaveLength(0)
  // The books know suppliers and customers by other ids than the list.
  await press('Record Payment (৳1,000.00)')
  await message('Settlement recorded successfully')
  // Only the side that was paid has gone down; what the party owes stays at 4,000.
  expect(await partyCalled(both)).toMatchObject({ due: '4000.00', owe: '26500.00' })
})

test('a settlement knows what a colleague has collected meanwhile, and what a courier will bring', async () => {
  await visit(ADDRESS, {
    before: async ({ world }) => {
      const [shop] = world.shops.values()
      const order = orders(shop).first(({ order_number }) => order_number === 'ORD-10475')
      const parcel = consignments(shop).first(({ order_id }) => order_id === order?.id)
      // A parcel on its way still has cash to bring, which the note at the end of this test
      // depends on. Were no parcel found, nothing would change here and that note would be
      // missing.
      Object.assign(parcel ?? {}, { status: 'in_transit' })
      const { data } = await post<{ data: Party }>('/v1/accounting/parties', { name: 'Rina Akter', type: 'customer' })
      await post('/v1/accounting/incomes', { total: 800, splits: [], party_id: data.id })
    },
  })
  const amount = page.getByLabelText('Payment Amount')
  await press('Receive Rina Akter')
  await expect.element(amount).toHaveValue('800.00')
  const rina = await partyCalled('Rina Akter')
  // Stands for the colleague: 300 are collected while the form is open and still says 800.
  await post(`/v1/accounting/parties/${rina?.id}/settle`, { direction: 'in', amount: 300 })
  await press('Record Collection (৳800.00)')
  // The 800 are not booked. The form learns that 800 − 300 = 500 are left, and its button takes
  // over that amount.
  await message('By now ৳500.00 is outstanding. Check the amount.')
  await press('Record Collection (৳500.00)')
  await message('Settlement recorded successfully')
  expect(await partyCalled('Rina Akter')).toMatchObject({ due: '0.00', owe: '0.00' })

  await press('Receive Tanvir Hasan')
  await expect.element(page.getByText(/^The courier will still collect ৳3,020/)).toBeVisible()
})

test('beyond 200 debtors the others are found as well, the landlord too, and whoever has paid owes nothing', async () => {
  await visit(ADDRESS, {
    before: ({ world }) => {
      const [shop] = world.shops.values()
      // The first customer serves as a pattern. His id is taken off, so that each copy is added as
      // a customer of its own.
      const [{ id: _, ...known }] = customers(shop).all()
      customers(shop).add({ ...known, name: 'Old friend' })
      // More than the 200 that one read of the list asks for elsewhere in these tests.
      for (let count = 1; count <= 250; count++) {
        const customer = customers(shop).add({ ...known, name: `Debtor ${count}` })
        const party = partyOf(shop, { ...customer, type: 'customer' })
        // The debts fall as the count rises, from 49,999 down to 49,750, so Debtor 250 owes the
        // least of them.
        postEntry(shop, { kind: 'income', total: 50_000 - count, party_id: party.id })
        customers(shop).add({ ...known, name: `Settled ${count}` })
      }
      parties(shop).add({ name: 'Landlord', type: 'other', phone: null, source_id: null })
    },
  })
  const search = page.getByPlaceholder('Search parties…')
  await search.fill('Old friend')
  // He owes nothing and isn't listed, so the page has to say that such customers may be missing.
  await message(LEFT_OUT)
  await search.fill('Landlord')
  await page.getByRole('button', { name: 'Landlord', exact: true }).click()
  await press('Close')
  await search.fill('Debtor 250')
  const receive = page.getByRole('button', { name: 'Receive Debtor 250' })
  await expect.element(receive).toBeVisible()
  // Reads up to 1000 parties, because partyCalled stops at 200 and might miss this debtor.
  const everybody = await get<Paged<Party>>('/v1/accounting/parties?include_customers_suppliers=1&per_page=1000')
  const debtor = everybody.data.find(({ name }) => name === 'Debtor 250')
  // His whole debt, 50,000 − 250, is paid while the page still shows the button to receive it.
  await post(`/v1/accounting/parties/${debtor?.party_id}/settle`, { direction: 'in', amount: 49_750 })
  await receive.click()
  // Nothing is left to suggest, yet the 10 typed next can still be recorded.
  await expect.element(page.getByLabelText('Payment Amount')).toHaveValue('')
  await page.getByLabelText('Payment Amount').fill('10')
  await press(/^Record Collection/)
  await message('Settlement recorded successfully')
})

test('whoever has paid ahead is not asked for his whole next bill without a word', async () => {
  await visit(ADDRESS, {
    before: async () => {
      await post('/v1/customers', { name: 'Rina Akter' })
      // A customer from the customer list is settled by party_id, the id under which the books
      // know him.
      const id = (await partyCalled('Rina Akter'))?.party_id
      // Paid before there is a bill, so the 300 are an advance when the 500 are booked afterwards.
      await post(`/v1/accounting/parties/${id}/settle`, { direction: 'in', amount: 300 })
      await post('/v1/accounting/incomes', { total: 500, splits: [], party_id: id })
    },
  })
  await press('Receive Rina Akter')
  await message('৳300.00 of his is kept as an advance.')
})

test('whoever has a till reads that a customer is given cash out of it', async () => {
  await visit(ADDRESS, {
    before: async () => {
      const { data: party } = await post<One<Party>>('/v1/accounting/parties', { name: 'Rina Akter', type: 'customer' })
      // Without a bill against it, this payment leaves the shop owing him 300. It comes before the
      // till is opened and so isn't counted in it.
      await post(`/v1/accounting/parties/${party.id}/settle`, { direction: 'in', amount: 300 })
      await post('/v1/pos/sessions', { register_id: 1, opening_float: '500' })
    },
  })
  await press('Pay Rina Akter')
  await message(/^Cash leaves your own till/)
  // The note is about cash alone, so it goes with another method and the payment is made in cash
  // again below.
  await choose('Payment Method', 'bKash')
  await expect.element(page.getByText(/your own till/)).not.toBeInTheDocument()
  await choose('Payment Method', 'Cash')
  await press(/^Record Payment/)
  await message('Settlement recorded successfully')
  // The opening 500 less the 300 handed out.
  expect((await get<One<PosSession>>('/v1/pos/me/session')).data.cash_on_hand).toBe('200.00')
})

test('parties that could not be read are not counted as none', async () => {
  // Only the first read is refused; the one after "Try again" succeeds.
  await visit(ADDRESS, { before: ({ switches }) => switches.fail({ on: 'GET /v1/accounting/parties', status: 403 }) })
  await message('Parties could not be loaded')
  // A count or total of 0 would pass the failed read off as an empty list.
  expect(page.getByText('0', { exact: true }).elements()).toHaveLength(0)
  await press('Try again')
  await message('Tangail Weavers’ Cooperative')
})
