import type { PublicCall } from '../core/call'
import { define } from '../core/module'
import { leadTo, page } from '../core/page'
import { notFound } from '../core/refusal'
import { announcing } from '../engines/order-notices'
import { balanceOf, type OrderRecord, orders } from '../engines/order-records'
import { changeStatus, payOrder } from '../engines/orders'
import { paymentMethods } from './payment-methods'

/** The one order in any shop that a secret address leads to. */
function findOrder({ world }: PublicCall, isMeant: (order: OrderRecord) => boolean) {
  for (const shop of world.shops.values()) {
    const order = orders(shop).first((one) => !one.archived_at && isMeant(one))
    if (order) return { shop, order }
  }
  throw notFound('This page')
}

const summaryOf = (order: OrderRecord) =>
  `${order.items.map((item) => `${item.quantity} × ${item.name}`).join(', ')}. Total ${order.total}, due ${balanceOf(order).due}.`

export default define({
  open: {
    'GET /v1/public/orders/{token}': (call) => {
      const { order } = findOrder(call, (one) => one.share_token === call.params.token)
      return page({ title: `Order ${order.order_number}`, text: `${summaryOf(order)} It is ${order.status}.` })
    },
    'GET /v1/public/checkouts/{token}': (call) => {
      const { order } = findOrder(call, (one) => one.checkout?.token === call.params.token)
      if (order.status !== 'draft') return page({ title: 'Thank you!', text: `Order ${order.order_number} is placed.` })
      return page({
        title: 'Complete your order',
        text: summaryOf(order),
        actions: [
          {
            label: order.checkout?.requires_online_payment ? 'Pay and place the order' : 'Place the order',
            address: call.request.url,
          },
        ],
      })
    },
    'POST /v1/public/checkouts/{token}': (call) => {
      const { shop, order } = findOrder(call, (one) => one.checkout?.token === call.params.token)
      const gateway = paymentMethods(shop).first((method) => method.type === 'gateway' && method.is_active)
      if (order.checkout?.requires_online_payment && order.status === 'draft') {
        payOrder(shop, order, { amount: balanceOf(order).due, payment_method_id: gateway?.id }, null)
      }
      announcing(shop, order, () => changeStatus(shop, order, 'pending', null))
      return leadTo(call.request.url)
    },
  },
})
