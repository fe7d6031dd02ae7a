/*
 * Serves a shop's suppliers: listing, lead times, creating, editing, switching on or off and
 * deleting. What POST and PUT send passes through `read`, which merges and checks it before the
 * record is stored; then the opening balance is followed into the books, and the trail is written
 * last. Deleting is refused while a purchase order names the supplier or its balance is open. Lead
 * times are worked out from the received purchase orders at each request and not stored.
 */
import type { Supplier, SupplierLeadTime } from '@/data/inventory/suppliers'
import { DAY } from '@/lib/time'
import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { money } from '../core/money'
import { pageOrAll } from '../core/page-or-all'
import { matches } from '../core/query'
import { invalid, wrongField } from '../core/refusal'
import type { Shop } from '../core/world'
import { openBalances, partyIdOf } from '../engines/books/book-figures'
import { followOpening } from '../engines/books/opening-balance'
import { partyOf, postings } from '../records/books'
import { phoneDigits } from '../records/customers'
import { type PurchaseRecord, purchaseOrders, suppliers } from '../records/purchases'

/**
 * The bottom layer under each supplier, so that a partial body or seed entry still yields a record
 * with all its fields.
 */
const EMPTY: Omit<Supplier, 'id'> = {
  name: '',
  contact_person: null,
  phone: null,
  email: null,
  address: null,
  tax_number: null,
  opening_balance: null,
  is_active: true,
  notes: null,
}

/**
 * An empty list would give 0 / 0, which is NaN. `leadTimeOf` returns before it comes to that.
 */
const average = (values: number[]) => values.reduce((total, value) => total + value, 0) / values.length
const round = (value: number) => Math.round(value * 10) / 10

/** From the order's date to the day on which the last goods came in, against what was agreed. */
function leadTimeOf(shop: Shop, supplier: Supplier): SupplierLeadTime[] {
  const received = purchaseOrders(shop).where(
    (order) => order.supplier_id === supplier.id && order.received_at !== null,
  )
  // A supplier from whom nothing has come gives an empty list, so `flatMap` in the route drops it
  // instead of showing averages of nothing.
  if (received.length === 0) return []
  const dayOf = (order: PurchaseRecord) => shop.dayOf(order.received_at ?? '')
  // Goods that come on the expected day itself are on time. An order without an expected date
  // can't be late, but it still counts in the total.
  const late = received.filter((order) => order.expected_date && dayOf(order) > order.expected_date)
  // Ordered on the 1st and received on the 8th makes 7. An order without a date of its own falls
  // back to the day of receipt and counts as 0 days.
  const days = received.map((order) => (Date.parse(dayOf(order)) - Date.parse(order.order_date ?? dayOf(order))) / DAY)
  // One late order of three gives 33.3, and `on_time_pct` is taken from this rounded figure as
  // 66.7, so that the two add up to 100.
  const late_pct = round((late.length / received.length) * 100)
  return [
    {
      supplier_id: supplier.id,
      supplier: supplier.name,
      received_pos: received.length,
      avg_lead_days: round(average(days)),
      on_time_pct: round(100 - late_pct),
      late_pct,
      last_received_at: received.map(dayOf).sort().at(-1) ?? null,
    },
  ]
}

/**
 * Later layers win: the blank fields, then the stored record, then the body. A PUT that sends only
 * a phone therefore keeps the rest, and on POST `stored` is undefined and adds nothing.
 */
function read({ shop, body }: Call, stored?: Supplier): Omit<Supplier, 'id'> {
  const supplier = { ...EMPTY, ...stored, ...body }
  if (!supplier.name?.trim()) throw wrongField('name', 'Type a name.')
  const phone = phoneDigits(supplier.phone)
  // The supplier being edited is skipped by its id, or it would clash with its own number.
  const owner = suppliers(shop).first((one) => one.id !== stored?.id && phoneDigits(one.phone) === phone)
  // Suppliers without a phone don't clash with each other. A number that the edit leaves as it was
  // passes even if another supplier shares it, so such a record can still be edited.
  if (phone && owner && phone !== phoneDigits(stored?.phone)) {
    throw wrongField('phone', `${owner.name} already has this phone number.`)
  }
  const { opening_balance } = supplier
  return { ...supplier, opening_balance: opening_balance === null ? null : money(opening_balance) }
}

const subject = ({ id, name }: Supplier) => ({ type: 'supplier', id, label: name })

const SUPPLIERS = '/v1/purchasing/suppliers'

export default define({
  seed: (shop) => {
    // The opening balance is dated 400 days back here, while the routes pass no time of their own.
    const add = (supplier: Partial<Supplier>) =>
      followOpening(shop, { ...suppliers(shop).add({ ...EMPTY, ...supplier }), type: 'supplier' }, shop.stamp(-400))
    add({
      name: 'Tangail Weavers’ Cooperative',
      contact_person: 'Abdus Sattar',
      phone: '+8801711204050',
      address: 'Pathrail, Delduar, Tangail',
      opening_balance: '12500.00',
    })
    add({
      name: 'Islampur Textile House',
      contact_person: 'Md. Nurul Haque',
      phone: '+8801819330077',
      email: 'sales@islampur-textile.example.com',
      address: '24 Islampur Road, Dhaka',
      tax_number: '001247896-0202',
    })
    add({
      name: 'চকবাজার ক্রোকারিজ',
      contact_person: 'হাজী সেলিম',
      phone: '+8801911887766',
      address: 'চকবাজার, ঢাকা',
    })
    add({
      name: 'Nimpata Laboratories',
      contact_person: 'Dr. Farzana Kabir',
      email: 'orders@nimpata.example.com',
      address: 'Konabari, Gazipur',
      notes: 'Delivers on Tuesdays only.',
    })
    add({ name: 'Old Town Traders', phone: '+8801552440011', is_active: false })
  },
  routes: {
    [`GET ${SUPPLIERS}`]: ({ shop, query }) => {
      const all = suppliers(shop).newest()
      const active = all.filter((one) => one.is_active)
      const status = query.text('status')
      // Status "1" asks for active suppliers, any other given status for inactive ones, and no
      // status for both.
      const found = all.filter(
        (one) =>
          (!status || one.is_active === (status === '1')) &&
          matches(query.text('search'), one.name, one.contact_person, one.phone, one.email),
      )
      // Counted over all suppliers, not over those found, so a search doesn't change these
      // figures.
      const kpi = { total: all.length, active: active.length, inactive: all.length - active.length }
      return pageOrAll(found, query, { kpi })
    },
    [`GET ${SUPPLIERS}/lead-times`]: ({ shop }) => ({
      data: suppliers(shop)
        .all()
        .flatMap((supplier) => leadTimeOf(shop, supplier)),
    }),
    [`POST ${SUPPLIERS}`]: (call) => {
      const supplier = suppliers(call.shop).add(read(call))
      followOpening(call.shop, { ...supplier, type: 'supplier' })
      trail(call, 'created', subject(supplier), {}, call.body)
      return { data: supplier }
    },
    [`PUT ${SUPPLIERS}/{id}`]: (call) => {
      // A copy, so that the trail still has the old values after the change.
      const before = { ...suppliers(call.shop).find(call.id) }
      const supplier = suppliers(call.shop).change(call.id, read(call, before))
      followOpening(call.shop, { ...supplier, type: 'supplier' })
      trail(call, 'updated', subject(supplier), before, call.body)
      return { data: supplier }
    },
    [`PATCH ${SUPPLIERS}/{id}/toggle`]: (call) => {
      const supplier = suppliers(call.shop).find(call.id)
      const { is_active } = supplier
      supplier.is_active = !is_active
      trail(call, 'updated', subject(supplier), { is_active }, { is_active: !is_active })
      return { data: supplier }
    },
    [`DELETE ${SUPPLIERS}/{id}`]: (call) => {
      const supplier = suppliers(call.shop).find(call.id)
      if (purchaseOrders(call.shop).first((order) => order.supplier_id === call.id)) {
        throw invalid(`${supplier.name} has purchase orders. Switch the supplier off instead.`)
      }
      const party_id = partyOf(call.shop, { ...supplier, type: 'supplier' }).id
      // Only the postings of this supplier's party count, and either side being open, due or owed,
      // blocks the deletion.
      const { due, owe } = openBalances(postings(call.shop).where((row) => partyIdOf(row) === party_id))
      if (due > 0 || owe > 0) throw invalid(`${supplier.name} still has an open balance.`)
      suppliers(call.shop).remove(call.id)
      trail(call, 'deleted', subject(supplier))
    },
  },
})
