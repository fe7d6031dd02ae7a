import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { money, sum } from '../core/money'
import { matches, paged, within } from '../core/query'
import { invalid } from '../core/refusal'
import type { Shop } from '../core/world'
import { findEntry, withdraw } from '../engines/books'
import { type PurchaseRecord, purchaseOrders, suppliers } from '../engines/purchase-records'
import { seedPurchases } from '../engines/purchase-seed'
import {
  movePurchase,
  placePurchase,
  receiveGoods,
  referenceOf,
  remainingLines,
  showPurchase,
} from '../engines/purchases'
import { pendingClaims } from './claims'

const subject = ({ id }: PurchaseRecord) => ({ type: 'purchase_order', id, label: `PO-${id}` })

/** Runs a change of one order, keeps it in the audit trail and answers the order as it now stands. */
const changing = (change: (call: Call, order: PurchaseRecord) => void) => (call: Call) => {
  const order = purchaseOrders(call.shop).find(call.id)
  const before = showPurchase(call.shop, order)
  change(call, order)
  const after = showPurchase(call.shop, order)
  trail(call, 'updated', subject(order), before, after)
  return { data: after }
}

function countsOf(shop: Shop) {
  const all = purchaseOrders(shop)
    .all()
    .map((order) => showPurchase(shop, order))
  return {
    total: all.length,
    draft: all.filter((order) => order.status === 'draft').length,
    pending_receipt: all.filter((order) => ['approved', 'ordered', 'partially_received'].includes(order.status)).length,
    total_value: money(sum(all.map((order) => order.total))),
  }
}

const ORDERS = '/v1/purchasing/purchase-orders'

export default define({
  seed: seedPurchases,
  after: ['products', 'suppliers', 'warehouses', 'payment-methods'],
  routes: {
    [`GET ${ORDERS}`]: ({ shop, query }) => {
      const isWanted = (name: 'supplier_id' | 'warehouse_id', order: PurchaseRecord) =>
        !query.number(name) || order[name] === query.number(name)
      const rows = purchaseOrders(shop)
        .newest()
        .filter(
          (order) =>
            (!query.text('status') || query.list('status').includes(order.status)) &&
            isWanted('supplier_id', order) &&
            isWanted('warehouse_id', order) &&
            within(order.order_date ?? '', query.text('date_from'), query.text('date_to')) &&
            matches(
              query.text('search'),
              `PO-${order.id}`,
              suppliers(shop).get(order.supplier_id)?.name,
              showPurchase(shop, order).total,
            ),
        )
      const answer = paged(rows, query, { kpi: countsOf(shop) })
      return { ...answer, data: answer.data.map((order) => showPurchase(shop, order)) }
    },
    [`GET ${ORDERS}/{id}`]: ({ shop, id }) => ({ data: showPurchase(shop, purchaseOrders(shop).find(id)) }),
    [`POST ${ORDERS}`]: (call) => {
      const order = placePurchase(call.shop, call.body)
      trail(call, 'created', subject(order), {}, call.body)
      return { data: showPurchase(call.shop, order) }
    },
    [`POST ${ORDERS}/{id}/transition`]: changing(({ body }, order) => movePurchase(order, body.action)),
    [`POST ${ORDERS}/{id}/receive`]: changing(({ shop, body }, order) =>
      receiveGoods(shop, order, body.receive_all ? remainingLines(order, body.items) : (body.items ?? [])),
    ),
    [`DELETE ${ORDERS}/{id}`]: (call) => {
      const order = purchaseOrders(call.shop).find(call.id)
      if (order.status !== 'draft') throw invalid('Only a draft can be deleted. Cancel the order instead.')
      const entry = findEntry(call.shop, 'expense', referenceOf(order))
      if (entry) {
        withdraw(call.shop, entry)
        const waiting = pendingClaims(call.shop).filter(({ payable }) => payable.label === referenceOf(order))
        const review = { reviewed_at: call.shop.stamp(), review_note: 'The purchase order was deleted.' }
        for (const claim of waiting) Object.assign(claim, { status: 'rejected', ...review })
      }
      purchaseOrders(call.shop).remove(order.id)
      trail(call, 'deleted', subject(order))
    },
  },
})
