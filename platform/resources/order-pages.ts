import { overpaidOf } from '@/data/orders/order-figures'
import { isOffered } from '@/data/payments/payment-contexts'
import type { PublicCall } from '../core/call'
import { define } from '../core/module'
import { sum } from '../core/money'
import { leadTo, type PageField, page } from '../core/page'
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
import { deliveryChargeTo } from '../records/delivery'
import { locations, matchLocation } from '../records/locations'
import { duesOf, type OrderRecord, orders } from '../records/orders'
import { paymentMethods } from '../records/payment-methods'

/** The one order in any shop that a secret address leads to. */
function findOrder({ world }: PublicCall, isMeant: (order: OrderRecord) => boolean) {
  for (const shop of world.shops.values()) {
    const order = orders(shop).first((one) => !one.archived_at && isMeant(one))
    if (order) return { shop, order }
  }
  throw notFound('This page')
}

/** What the buyer gets back. */
function creditText(shop: Shop, order: OrderRecord) {
  const credit = sum([overcollected(shop, order), overpaidOf({ ...order, ...duesOf(order) })])
  return credit > 0 ? ` You have paid ${amountText(shop, credit)} too much, which the shop owes you.` : ''
}

function summaryOf(shop: Shop, order: OrderRecord) {
  const { held, open } = openOf(shop, order)
  const goods = order.items.map((item) => `${item.quantity} × ${item.name}`).join(', ')
  const paid = held > 0 ? ` Paid to the courier: ${amountText(shop, held)}.` : ''
  return `${goods}. Total ${amountText(shop, order.total)}, due ${amountText(shop, open)}.${paid}${creditText(shop, order)}`
}

const DISTRICTS = locations.filter((one) => one.type === 'district').map((one) => one.name)

const deliveryFields = ({ checkout, recipient_name, recipient_phone }: OrderRecord): PageField[] => [
  { name: 'name', label: 'Your name', value: recipient_name },
  { name: 'phone', label: 'Phone', type: 'tel', value: checkout?.phone ?? recipient_phone },
  { name: 'address', label: 'House, road and area', value: null },
  { name: 'district', label: 'District', options: DISTRICTS },
]

/** Makes a delivery of a held cart, to the address that its buyer has typed. */
function deliver(shop: Shop, order: OrderRecord, read: (name: string) => string) {
  const [line1, district] = [read('address'), read('district')]
  const place = matchLocation(`${line1}, ${district}`)
  const known = order.customer_id ? undefined : customerByPhone(shop, read('phone'))
  changeOrder(shop, order, (next) => {
    // Anybody may type his number: it gives nobody his label's discount.
    if (known) Object.assign(next, { customer_id: known.id, replaces_label: true })
    Object.assign(next, {
      fulfillment_type: 'delivery',
      fulfillment_status: 'unfulfilled',
      recipient_name: read('name'),
      recipient_phone: phoneDigits(read('phone')) ?? read('phone'),
      shipping_line1: line1,
      shipping_line2: null,
      shipping_area: place?.district === district && place.type !== 'district' ? place.name : null,
      shipping_city: district,
      shipping_district: district,
      shipping_postal_code: null,
    })
    locate(next)
    next.delivery_charge = deliveryChargeTo(shop, next.location_id)
    reprice(shop, next)
  })
}

/** Places a held cart as its buyer has filled in the page. */
function placeHeld(call: PublicCall, read: (name: string) => string) {
  const { shop, order } = findOrder(call, (one) => one.checkout?.token === call.params.token)
  // Pressed a second time, it changes nothing.
  if (order.status !== 'draft' || !deliveryFields(order).every((field) => read(field.name))) {
    return leadTo(call.request.url)
  }
  deliver(shop, order, read)
  if (order.checkout?.requires_online_payment) {
    const gateway = paymentMethods(shop).first((one) => one.type === 'gateway' && isOffered(one, 'online_order'))
    if (!gateway) throw invalid('This shop takes no online payments right now. Please call the shop.')
    payOrder(shop, order, { amount: duesOf(order).due, payment_method_id: gateway.id }, null)
  }
  announcing(shop, order, () => changeStatus(shop, order, 'pending', null))
  bookCourierByItself(shop, order, 'online')
  return leadTo(call.request.url)
}

export default define({
  open: {
    'GET /v1/public/orders/{token}': (call) => {
      const { shop, order } = findOrder(call, (one) => one.share_token === call.params.token)
      return page({ title: `Order ${order.order_number}`, text: `${summaryOf(shop, order)} It is ${order.status}.` })
    },
    'GET /v1/public/checkouts/{token}': (call) => {
      const { shop, order } = findOrder(call, (one) => one.checkout?.token === call.params.token)
      if (order.status !== 'draft') return page({ title: 'Thank you!', text: `Order ${order.order_number} is placed.` })
      return page({
        title: 'Complete your order',
        text: `${summaryOf(shop, order)} The delivery charge of your district is added.`,
        fields: deliveryFields(order),
        actions: [
          {
            label: order.checkout?.requires_online_payment ? 'Pay and place the order' : 'Place the order',
            address: call.request.url,
          },
        ],
      })
    },
    'POST /v1/public/checkouts/{token}': async (call) => {
      const filled = await call.request.formData()
      return () => placeHeld(call, (name) => String(filled.get(name) ?? '').trim())
    },
  },
})
