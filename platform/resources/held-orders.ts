/*
 * Keeps the counter's held carts, which are orders with the status draft. Routes for a single cart
 * start at findHeld, and those that take it off the list go on through take, which refuses a cart
 * with money on it. Restore answers with the order, while resume turns it into a cart and puts
 * that in the user's open till. A checkout link has to be made before it can be sent, and both
 * steps share the checkout stored on the order.
 */
import type { HeldOrder } from '@/data/counter/counter'
import type { SavedCart } from '@/data/counter/registers'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { conflict, invalid } from '../core/refusal'
import type { Shop } from '../core/world'
import { hasMoney, takeHeld, takenCarts } from '../engines/counter/counter-sales'
import { openTillOf } from '../engines/counter/tills'
import { buyerValues } from '../engines/messages/buyer-messages'
import { sendNow } from '../engines/messages/messages'
import { publicAddress, showOrder, siteOf } from '../engines/orders/order-answers'
import { announce } from '../engines/orders/order-notices'
import { checkKept } from '../engines/orders/orders'
import { pictureOf } from '../records/media'
import { type Checkout, type OrderRecord, orders } from '../records/orders'
import { products } from '../records/stock'

function findHeld({ shop, id }: Call) {
  // Taken carts are checked first, so that a cart already gone gets this message before the order
  // is looked up.
  if (takenCarts(shop).has(id)) throw conflict('This cart has already been taken back or deleted.')
  const order = orders(shop).find(id)
  checkKept(order)
  if (order.status !== 'draft') throw conflict(`The cart ${order.order_number} has become an order.`)
  return order
}

function showHeld(call: Call, order: OrderRecord): HeldOrder {
  const { id, order_number, items, customer, total, created_at, order_link_url } = showOrder(
    call.shop,
    order,
    siteOf(call),
  )
  return { id, order_number, items, customer, total, created_at, order_link_url }
}

/** A held cart as the counter keeps its own. */
function cartOf(shop: Shop, order: OrderRecord): SavedCart {
  // Amounts and prices are those of the order as it was held, while names and pictures are read
  // from the product as it is now.
  return {
    customer_id: order.customer_id,
    fulfillment: order.fulfillment_type,
    warehouse_id: order.warehouse_id,
    discount: order.manual_discount,
    discount_percent: order.discount_percent,
    tax: order.tax,
    tax_is_manual: order.tax_is_manual,
    shipping: order.delivery_charge,
    coupon_code: order.coupon?.code ?? null,
    sale_key: order.sale_key,
    items: order.items.map(({ product_id, product_variant_id, sku, price, original_price, quantity, is_wholesale }) => {
      const product = products(shop).find(product_id)
      const variant = product.variants.find((one) => one.id === product_variant_id)
      // The variant's own picture comes first, then the product's first one, and null when no
      // picture is found.
      const image_url = pictureOf(shop, variant?.media_id ?? product.media_ids[0])?.url ?? null
      return {
        product_id,
        product_variant_id,
        name: product.name,
        variant_name: variant?.name ?? null,
        sku,
        price,
        orig: original_price ?? price,
        quantity,
        is_wholesale,
        image_url,
      }
    }),
  }
}

/** Takes a cart off the list. */
function take(call: Call) {
  const order = findHeld(call)
  // Must come before takeHeld, or a paid cart would be off the list with its money still on it.
  if (hasMoney(order)) throw conflict(`The cart ${order.order_number} has been paid for. Make it an order.`)
  takeHeld(call.shop, order)
  return order
}

function makeLink(call: Call) {
  const { shop, body } = call
  const order = findHeld(call)
  // An existing token is used again, so a link already sent keeps its address. Phone and email are
  // replaced on each call and become null when left out, while the channels used before are kept.
  order.checkout = {
    token: order.checkout?.token ?? crypto.randomUUID(),
    requires_online_payment: body.requires_online_payment === true,
    phone: body.recipient_phone ?? null,
    email: body.recipient_email ?? null,
    channels: order.checkout?.channels ?? [],
  }
  announce(shop, order, 'order_link.requested')
  return { data: { order_id: order.id, public_url: showHeld(call, order).order_link_url } }
}

/** Sends a checkout link, by the ways that were used before unless some are named. */
function sendLink(call: Call) {
  const { shop, user, body } = call
  const order = findHeld(call)
  const { checkout, order_number: reference } = order
  if (!checkout) throw invalid('This cart has no checkout link yet.')
  const to = { sms: checkout.phone, email: checkout.email }
  const known = (['sms', 'email'] as const).filter((channel) => to[channel])
  // Named channels win, then those of the last sending, then whichever of phone and email is
  // filled. With only an email and nothing sent yet, that gives email alone.
  const asked: Checkout['channels'] = body.channels ?? (checkout.channels.length > 0 ? checkout.channels : known)
  if (asked.length === 0) throw invalid('This link has no phone number or email address to go to.')
  const values = {
    ...buyerValues(shop, order),
    order_link_url: publicAddress(siteOf(call), 'checkouts', checkout.token),
  }
  sendNow(shop, { action: 'order_link.requested', to, values, reference }, asked, user.name)
  // Stored after sendNow, so a sending that throws does not change what the next one falls back
  // to.
  checkout.channels = asked
  return { data: { channels: asked } }
}

export default define({
  routes: {
    'GET /v1/sales/pos/held': (call) => ({
      data: orders(call.shop)
        .newest()
        .filter((order) => order.status === 'draft' && !order.archived_at)
        .map((order) => showHeld(call, order)),
    }),
    'DELETE /v1/sales/pos/held/{id}': (call) => void take(call),
    'POST /v1/sales/pos/held/{id}/restore': (call) => ({ data: showOrder(call.shop, take(call), siteOf(call)) }),
    'POST /v1/pos/held/{id}/resume': (call) => {
      const cart = cartOf(call.shop, take(call))
      // The cart has been taken by now, so it is returned even when the user has no open till to
      // put it in.
      const till = openTillOf(call.shop, call.user.id)
      if (till) till.cart = cart
      return { data: cart }
    },
    'POST /v1/sales/pos/held/{id}/order-link': makeLink,
    'POST /v1/sales/pos/held/{id}/order-link/send': sendLink,
  },
})
