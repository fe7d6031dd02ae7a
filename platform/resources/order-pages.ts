/*
 * Serves the pages that a buyer opens by a secret token without signing in. A held cart takes two
 * presses: the first prices the delivery on a copy and shows the amount, and the second has to
 * bring the same amount back before the order itself is changed, paid where that is required, and
 * set to pending. A shared order shows its progress and what is due, and posting to it leads on to
 * a payment page as long as something can be paid. Both pages share the search for the token and
 * the summary of goods and money.
 */
import { overpaidOf, unverifiedOf } from '@/data/orders/order-figures'
import { CONSIGNMENT_STATUS_LABEL, fulfillmentStatusLabel, titleize } from '@/data/orders/order-wording'
import { isOffered } from '@/data/payments/payment-contexts'
import { phoneProblem } from '@/ui/input/phone-number'
import type { PublicCall } from '../core/call'
import { define } from '../core/module'
import { sum } from '../core/money'
import { leadTo, type PageField, page } from '../core/page'
import { fullPhone } from '../core/phone'
import { invalid, notFound } from '../core/refusal'
import type { Shop } from '../core/world'
import { amountText } from '../engines/books/amount-text'
import { bookCourierByItself } from '../engines/delivery/auto-dispatch'
import { openOf, overcollected } from '../engines/delivery/courier-cash'
import { locate } from '../engines/orders/order-new'
import { announcing } from '../engines/orders/order-notices'
import { reprice } from '../engines/orders/order-pricing'
import { changeOrder, changeStatus, payOrder } from '../engines/orders/orders'
import { customerByPhone, phoneDigits } from '../records/customers'
import { currentParcel, deliveryChargeTo, isOff } from '../records/delivery'
import { locations, matchLocation } from '../records/locations'
import { duesOf, fulfillmentOf, isLost, type OrderRecord, orders } from '../records/orders'
import { paymentMethods } from '../records/payment-methods'
import { settings } from '../records/settings'
import { paymentPage, toPay } from './payment-pages'

/** The one order in any shop that a secret address leads to. */
function findOrder({ world }: PublicCall, isMeant: (order: OrderRecord) => boolean) {
  // The address does not say which shop it belongs to, so the shops are searched one after the
  // other. An archived order counts as not there.
  for (const shop of world.shops.values()) {
    const order = orders(shop).first((one) => !one.archived_at && isMeant(one))
    if (order) return { shop, order }
  }
  throw notFound('This page')
}

/** What the buyer gets back. */
function creditText(shop: Shop, order: OrderRecord) {
  // What the courier has collected too much and what was overpaid otherwise are added up, since
  // the buyer gets both back.
  const credit = sum([overcollected(shop, order), overpaidOf({ ...order, ...duesOf(order) })])
  return credit > 0 ? ` You have paid ${amountText(shop, credit)} too much, which the shop owes you.` : ''
}

function summaryOf(shop: Shop, order: OrderRecord) {
  const { held, open } = openOf(shop, order)
  const goods = order.items.map((item) => `${item.quantity} × ${item.name}`).join(', ')
  const paid = held > 0 ? ` Paid to the courier: ${amountText(shop, held)}.` : ''
  const unverified = unverifiedOf(order)
  const waits = unverified > 0 ? ` The shop is checking your payment of ${amountText(shop, unverified)}.` : ''
  return `${goods}. Total ${amountText(shop, order.total)}, due ${amountText(shop, open)}.${paid}${waits}${creditText(shop, order)}`
}

const DISTRICTS = locations.filter((one) => one.type === 'district').map((one) => one.name)

/**
 * Placing the order goes through this same list and demands a value for each field, so a field
 * that is added here becomes required at once.
 */
const deliveryFields = ({ checkout, recipient_name, recipient_phone }: OrderRecord): PageField[] => [
  { name: 'name', label: 'Your name', value: recipient_name },
  { name: 'phone', label: 'Phone', type: 'tel', value: checkout?.phone ?? recipient_phone },
  { name: 'address', label: 'House, road and area', value: null },
  { name: 'district', label: 'District', options: DISTRICTS },
]

/** Makes a delivery of a held cart, to the address that its buyer has typed. */
function deliver(shop: Shop, order: OrderRecord, read: (name: string) => string) {
  const [line1, district] = [read('address'), read('district')]
  // The street line may name an area, so it is matched together with the district. The area is
  // kept only if it lies in the chosen district and is more exact than the district itself.
  const place = matchLocation(`${line1}, ${district}`)
  // A cart that already has a customer keeps him; the typed number matters only where there is
  // none.
  const known = order.customer_id ? undefined : customerByPhone(shop, read('phone'))
  // Anybody may type his number: it gives nobody his label's discount.
  if (known) Object.assign(order, { customer_id: known.id, replaces_label: true })
  // Fields that the form does not ask for are set to null, so that nothing of an earlier address
  // is left over.
  Object.assign(order, {
    fulfillment_type: 'delivery',
    fulfillment_status: 'unfulfilled',
    recipient_name: read('name'),
    recipient_phone: phoneDigits(read('phone')),
    shipping_line1: line1,
    shipping_line2: null,
    shipping_area: place?.district === district && place.type !== 'district' ? place.name : null,
    shipping_city: district,
    shipping_district: district,
    shipping_postal_code: null,
  })
  // These three steps build on each other: the charge depends on the order's location, and the new
  // total on the charge.
  locate(order)
  order.delivery_charge = deliveryChargeTo(shop, order.location_id)
  reprice(shop, order)
}

/** Places a held cart as its buyer has filled in the page, once he has seen what it costs there. */
function placeHeld(call: PublicCall, read: (name: string) => string) {
  const { shop, order } = findOrder(call, (one) => one.checkout?.token === call.params.token)
  // The path without its query, so that the buyer lands on the plain page and not on one with an
  // amount in its address.
  const address = new URL(call.request.url).pathname
  // Pressed a second time, it changes nothing.
  if (order.status !== 'draft' || !deliveryFields(order).every((field) => read(field.name))) return leadTo(address)
  // Puts what was typed back into the fields, because the same form is shown again both for a
  // wrong number and for the final look at the price.
  const fields = deliveryFields(order).map((field) => ({ ...field, value: read(field.name) }))
  // A number that cannot be completed is checked as "none", so that it fails like any other wrong
  // one.
  const wrong = phoneProblem(fullPhone(read('phone')) ?? 'none')
  if (wrong)
    return page({ title: wrong, text: 'The courier calls it.', fields, actions: [{ label: 'Go on', address }] })

  // Priced on a deep copy, so that a buyer who only looks at the price and leaves has changed
  // nothing in the order.
  const priced = structuredClone(order)
  deliver(shop, priced, read)
  const { due } = duesOf(priced)
  // Even where payment in advance is required, there is nothing to pay once the due is 0.
  const isPaidNow = order.checkout?.requires_online_payment && Number(due) > 0
  // The buyer agrees to one exact amount. If he was shown 1020.00 and now picks a district that
  // makes it 1080.00, the texts differ and he sees the new price first. The first press carries no
  // amount and so lands here as well.
  if (call.query.text('due') !== due) {
    const label = `${isPaidNow ? 'Pay and place the order' : 'Place the order'}: ${amountText(shop, due)}`
    const text = summaryOf(shop, priced)
    return page({ title: 'Is all of it right?', text, fields, actions: [{ label, address: `?due=${due}` }] })
  }
  // Repeats on the stored order what was done to the copy, so the amount that was compared above
  // is the one that applies.
  changeOrder(shop, order, (next) => deliver(shop, next, read))
  if (isPaidNow) {
    const gateway = paymentMethods(shop).first((one) => one.type === 'gateway' && isOffered(one, 'online_order'))
    if (!gateway) throw invalid('This shop takes no online payments right now. Please call the shop.')
    payOrder(shop, order, { amount: due, payment_method_id: gateway.id }, null)
  }
  announcing(shop, order, () => changeStatus(shop, order, 'pending', null))
  bookCourierByItself(shop, order, 'online')
  return leadTo(address)
}

/** How far an order is. */
function progressOf(shop: Shop, order: OrderRecord) {
  // The first answer that fits is given: a lost order shows its own status whatever its parcel
  // does, then a parcel that is not off speaks for the order, and only then does the fulfillment
  // status count.
  const parcel = currentParcel(shop, order.id)
  if (isLost(order)) return titleize(order.status)
  if (parcel && !isOff(parcel)) return CONSIGNMENT_STATUS_LABEL[parcel.status]
  const status = fulfillmentOf(order)
  // That no courier has it yet is the shop's business.
  const isHere = status === 'unfulfilled' || status === 'dispatch_failed'
  return isHere ? 'Being prepared' : fulfillmentStatusLabel(status, order.fulfillment_type)
}

const findShared = (call: PublicCall) => findOrder(call, (one) => one.share_token === call.params.token)

export default define({
  open: {
    'GET /v1/public/orders/{token}': (call) => {
      const { shop, order } = findShared(call)
      const { store_title, name } = settings(shop)
      const due = toPay(shop, order)
      return page({
        title: `${store_title || name}: order ${order.order_number}`,
        text: `${progressOf(shop, order)}.\n${summaryOf(shop, order)}`,
        actions: due > 0 ? [{ label: `Pay ${amountText(shop, due)}`, address: '' }] : [],
      })
    },
    'POST /v1/public/orders/{token}': (call) => {
      const { shop, order } = findShared(call)
      // With nothing left to pay, the buyer is sent back to the page of his order.
      return leadTo(toPay(shop, order) > 0 ? paymentPage(call, shop, order) : new URL(call.request.url).pathname)
    },
    'GET /v1/public/checkouts/{token}': (call) => {
      const { shop, order } = findOrder(call, (one) => one.checkout?.token === call.params.token)
      if (order.status !== 'draft') return page({ title: 'Thank you!', text: `Order ${order.order_number} is placed.` })
      return page({
        title: 'Complete your order',
        text: `${summaryOf(shop, order)} The delivery charge of your district is added.`,
        fields: deliveryFields(order),
        actions: [{ label: 'Go on', address: '' }],
      })
    },
    'POST /v1/public/checkouts/{token}': async (call) => {
      const filled = await call.request.formData()
      // The form is awaited first, and the function that is returned then does the whole placing
      // without waiting in between. A field that was not sent reads as an empty text, and so does
      // one with only spaces.
      return () => placeHeld(call, (name) => String(filled.get(name) ?? '').trim())
    },
  },
})
