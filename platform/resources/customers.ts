/*
 * Serves the customers of a shop: search, lookup by phone, creation, change, deletion, addresses
 * and imports. What a form or an import row sends goes through read, which checks it and gives
 * amounts and phone one form before anything is stored. Other records then follow the customer:
 * wear updates the labels, bookOpening the accounts, and followPhone and leaveOrders the orders.
 * Debt and credit are worked out by the engines, and both must be zero before a customer can be
 * deleted.
 */
import type { BulkCells } from '@/data/bulk/bulk-entry'
import type { CustomerAddress } from '@/data/customers/customers'
import { trail } from '../core/activity'
import { makeEach } from '../core/bulk'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { cents, checkAmount, money } from '../core/money'
import { latestFirst, matches, paged } from '../core/query'
import { invalid, notFound, wrongField } from '../core/refusal'
import * as s from '../core/shape'
import type { Shop } from '../core/world'
import { amountText } from '../engines/books/amount-text'
import { followOpening } from '../engines/books/opening-balance'
import { customerInsights } from '../engines/customers/customer-insights'
import { creditOf, debtOf, leaveOrders, showCustomer } from '../engines/customers/customers'
import { seedCustomers } from '../engines/demo/customer-seed'
import { showOrder } from '../engines/orders/order-answers'
import { followPhone } from '../engines/orders/orders'
import {
  addCustomer,
  type CustomerRecord,
  customerByPhone,
  customerLabels,
  customers,
  newAddress,
  phoneDigits,
} from '../records/customers'
import { getLocation, rowLocation } from '../records/locations'
import { placedOrders } from '../records/orders'

const subject = ({ id, name }: CustomerRecord) => ({ type: 'customer', id, label: name })

const found = (search: string | undefined, { name, email, phone }: CustomerRecord) =>
  matches(search, name, email, phone)

/**
 * Either list may be left out and then counts as empty.
 */
const codesBody = s.body({ phones: s.or(s.list(s.text), []), emails: s.or(s.list(s.text), []) })

/**
 * The split names are left out because only an import and a change of name set them, each in its
 * own way.
 */
type Typed = Omit<CustomerRecord, 'id' | 'first_name' | 'last_name' | 'addresses' | 'created_at'>

/** The fields that a form sends over those that are stored, checked. Without a name there is no customer. */
function read(shop: Shop, body: Call['body'], stored?: CustomerRecord): Typed {
  // Checks run on the merged result, so a change that sends only opening_balance still passes the
  // name check with the stored name.
  const { name, email, phone, credit_limit, opening_balance } = { ...stored, ...body }
  if (!name?.trim()) throw wrongField('name', "Type the customer's name.")
  checkAmount('credit_limit', credit_limit)
  checkAmount('opening_balance', opening_balance)
  const owner = customerByPhone(shop, phone)
  // The owner is compared by identity, so stored must be the record itself: a copy would make
  // customers clash with their own number.
  if (owner && owner !== stored) throw wrongField('phone', `${owner.name} already has this phone number.`)
  // An empty email becomes null. A limit or balance of 0 is kept as an amount; just null and
  // undefined mean that there is none.
  return {
    name: name.trim(),
    email: email || null,
    phone: body.phone === undefined && stored ? stored.phone : phoneDigits(phone),
    credit_limit: credit_limit == null ? null : money(credit_limit),
    opening_balance: opening_balance == null ? null : money(opening_balance),
  }
}

/**
 * Sets the labels of a customer, which are stored on the labels' side. Undefined leaves them as
 * they are, while an empty list takes all of them off. Removing the id before adding it keeps it
 * from appearing twice.
 */
function wear(shop: Shop, customerId: number, labelIds: number[] | undefined) {
  for (const label of labelIds ? customerLabels(shop).all() : []) {
    label.customer_ids = label.customer_ids.filter((id) => id !== customerId)
    if (labelIds?.includes(label.id)) label.customer_ids.push(customerId)
  }
}

/** Changes a customer's addresses, of which exactly one is the default: the one that asks for it, or was it before. */
function changeAddresses(call: Call, change: (customer: CustomerRecord) => CustomerAddress | undefined) {
  const customer = customers(call.shop).find(call.id)
  // Each address is copied, because is_default is rewritten in place below and would change the
  // old state as well.
  const before = { addresses: customer.addresses.map((one) => ({ ...one })) }
  const changed = change(customer)
  const asked = call.body.is_default ? changed : undefined
  // The address that asks comes first, then the one already marked, then the first in the list.
  // After the default is deleted, the first one left takes over; with no address left, nothing is
  // chosen.
  const chosen = asked ?? customer.addresses.find((one) => one.is_default) ?? customer.addresses[0]
  for (const address of customer.addresses) address.is_default = address === chosen
  trail(call, 'updated', subject(customer), before, { addresses: customer.addresses })
  return { data: changed }
}

const findAddress = (customer: CustomerRecord, id: unknown) => {
  // The id from the path is text, hence Number.
  const address = customer.addresses.find((one) => one.id === Number(id))
  if (!address) throw notFound('This address')
  return address
}

/** What somebody owes is part of the books: whoever may not write there neither makes up a debt nor lets one vanish. */
function bookOpening({ shop, need }: Call, customer: CustomerRecord, before?: CustomerRecord) {
  // Compared in cents, so that 500 and "500.00" count as the same debt and need no permission.
  if (cents(customer.opening_balance) !== cents(before?.opening_balance)) need('accounting.create')
  followOpening(shop, { ...customer, type: 'customer' })
}

/** One row of an import, with its address if it names a street or a place. */
function importCustomer(call: Call, row: BulkCells) {
  const { shop } = call
  // A cell may be missing or hold a number; either way it becomes trimmed text.
  const text = (key: string) => String(row[key] ?? '').trim()
  // Checked here and not left to read, which would blame a field called name that the sheet does
  // not have.
  if (!text('first_name')) throw wrongField('first_name', 'Type a first name.')
  const location = rowLocation(row)
  const last_name = text('last_name') || null
  const values = read(shop, {
    name: [text('first_name'), last_name].filter(Boolean).join(' '),
    email: text('email'),
    phone: text('phone'),
    opening_balance: text('opening_balance') || null,
  })
  // Built in any case, but kept only if the row gave a location or a street.
  const address = newAddress(shop, { location_id: location?.id, line1: text('line1'), is_default: true })
  const customer = addCustomer(shop, {
    ...values,
    first_name: text('first_name'),
    last_name,
    addresses: location || address.line1 ? [address] : [],
  })
  bookOpening(call, customer)
  trail(call, 'created', subject(customer), {}, values)
}

export default define({
  after: ['customer-labels'],
  seed: seedCustomers,
  routes: {
    'GET /v1/customers': ({ shop, query }) => {
      // The search is applied before the paging, so the total counts matches, and only the
      // customers on the page are worked out in full.
      const page = paged(
        customers(shop)
          .newest()
          .filter((customer) => found(query.text('search'), customer)),
        query,
      )
      return { ...page, data: page.data.map((customer) => showCustomer(shop, customer)) }
    },
    'GET /v1/customers/lookup': ({ shop, query }) => {
      const customer = customerByPhone(shop, query.text('phone'))
      return { data: customer ? showCustomer(shop, customer) : null }
    },
    'GET /v1/customers/{id}': ({ shop, id }) => {
      const data = showCustomer(shop, customers(shop).find(id))
      const { effective_credit_limit, outstanding_balance } = data
      return { data, meta: { effective_credit_limit, outstanding_balance, paid_ahead: money(creditOf(shop, id)) } }
    },
    'GET /v1/customers/{id}/insights': ({ shop, id }) => ({
      data: customerInsights(shop, customers(shop).find(id).id),
    }),
    'GET /v1/customers/{id}/orders': ({ shop, id, query }) => {
      const bought = placedOrders(shop).filter((order) => order.customer_id === customers(shop).find(id).id)
      // The filter has made a new array, so sorting it in place does not disturb the stored
      // orders.
      const newest = bought.sort(latestFirst)
      return { data: newest.slice(0, query.number('per_page') ?? 50).map((order) => showOrder(shop, order)) }
    },
    'POST /v1/customers': (call) => {
      const { shop, body } = call
      const customer = addCustomer(shop, read(shop, body))
      // Labels and books refer to the customer's id, so they come after the record is added.
      wear(shop, customer.id, body.label_ids)
      bookOpening(call, customer)
      trail(call, 'created', subject(customer), {}, body)
      return { data: showCustomer(shop, customer) }
    },
    'PUT /v1/customers/{id}': (call) => {
      const { shop, body, id } = call
      const customer = customers(shop).find(id)
      // The record is expected to change in place, so this copy is what still knows the old phone
      // and opening balance for the steps below.
      const before = { ...customer }
      const values = read(shop, body, customer)
      // The name is typed as a whole: a separate last name would repeat its end.
      customers(shop).change(id, { ...values, ...(body.name && { first_name: values.name, last_name: null }) })
      // Needs the new number on the customer and the old one from the copy, to tell which orders
      // still carry the old number.
      followPhone(shop, customer, before.phone)
      wear(shop, id, body.label_ids)
      bookOpening(call, customer, before)
      trail(call, 'updated', subject(customer), before, customer)
      return { data: showCustomer(shop, customer) }
    },
    'DELETE /v1/customers/{id}': (call) => {
      const { shop, id } = call
      const customer = customers(shop).find(id)
      // Debt and credit are both looked at before anything is changed, so a refusal leaves the
      // customer, orders and labels whole.
      const owed = debtOf(shop, id)
      if (owed > 0)
        throw invalid(`${customer.name} still owes ${amountText(shop, owed)}. Settle it before deleting the customer.`)
      const credit = creditOf(shop, id)
      if (credit > 0)
        throw invalid(
          `You still owe ${customer.name} ${amountText(shop, credit)}. Give it back under Parties before deleting the customer.`,
        )
      // Runs while the customer still exists, because the orders have to keep the name and
      // address.
      leaveOrders(shop, id)
      customers(shop).remove(id)
      // The empty list takes the customer off every label, which would otherwise go on counting
      // them.
      wear(shop, id, [])
      trail(call, 'deleted', subject(customer))
    },

    'POST /v1/customers/{id}/addresses': (call) =>
      changeAddresses(call, (customer) => {
        const address = newAddress(call.shop, call.body)
        customer.addresses = [...customer.addresses, address]
        return address
      }),
    'PUT /v1/customers/{id}/addresses/{addressId}': (call) =>
      changeAddresses(call, (customer) => {
        const stored = findAddress(customer, call.params.addressId)
        // The stored id comes last, so the body cannot give the address another one.
        const address = { ...stored, ...call.body, id: stored.id }
        // The location is derived from location_id and must be looked up again after the merge, or
        // the old place would stay.
        address.location = getLocation(address.location_id)
        // The address keeps its position, which matters because the first one is the fallback for
        // the default.
        customer.addresses = customer.addresses.map((one) => (one === stored ? address : one))
        return address
      }),
    'DELETE /v1/customers/{id}/addresses/{addressId}': (call) =>
      void changeAddresses(call, (customer) => {
        const stored = findAddress(customer, call.params.addressId)
        // Nothing is returned, so a deletion can never ask for the default, whatever its body
        // says.
        customer.addresses = customer.addresses.filter((one) => one !== stored)
      }),

    'POST /v1/customers/bulk-check': (call) => {
      const { shop } = call
      const body = call.read(codesBody)
      // Finds values that stored customers already have. Values are not compared with each other,
      // so a number typed twice but owned by nobody is not reported.
      const taken = (field: string, values: string[], ownerOf: (value: string) => CustomerRecord | undefined) =>
        values.flatMap((value) => {
          const owner = ownerOf(value)
          return owner ? { field, value, customer_id: owner.id, customer_name: owner.name } : []
        })
      const phones = taken('phone', body.phones, (phone) => customerByPhone(shop, phone))
      const emails = taken('email', body.emails, (email) =>
        customers(shop).first((one) => one.email?.toLowerCase() === email.trim().toLowerCase()),
      )
      return {
        duplicate_phones: phones.map(({ value }) => value),
        duplicate_emails: emails.map(({ value }) => value),
        conflicts: [...phones, ...emails],
      }
    },
    'POST /v1/customers/bulk': (call) => makeEach(call, (row) => importCustomer(call, row)),
  },
})
