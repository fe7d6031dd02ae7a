/*
 * Serves the purchase orders of a shop, from placing and listing them to receiving goods and
 * deleting drafts. The movement of goods and status lies in the inventory engine; these routes
 * read the body, call it and then let settlePurchase bring the payments in line. Transitions and
 * receipts share the wrapper changing, which compares the shown order before and after. Deleting a
 * draft goes its own way, because its entry in the books and the claims waiting on it have to be
 * dealt with too.
 */
import type { PurchaseOrderInput } from '@/data/inventory/purchase-orders'
import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { money, sum } from '../core/money'
import { matches, paged, within } from '../core/query'
import { invalid } from '../core/refusal'
import * as s from '../core/shape'
import type { Shop } from '../core/world'
import { settlePurchase } from '../engines/books/entry-payments'
import { paymentSplits } from '../engines/books/payment-bodies'
import { seedPurchases } from '../engines/demo/purchase-seed'
import {
  movePurchase,
  placePurchase,
  receiveGoods,
  referenceOf,
  remainingLines,
  showPurchase,
} from '../engines/inventory/purchases'
import { findEntry, withdraw } from '../records/books'
import { pendingClaims } from '../records/claims'
import { type PurchaseRecord, purchaseOrders, suppliers } from '../records/purchases'

const subject = ({ id }: PurchaseRecord) => ({ type: 'purchase_order', id, label: `PO-${id}` })

/** Runs a change of one order, keeps it in the audit trail and answers the order as it now stands. */
const changing = (change: (call: Call, order: PurchaseRecord) => void) => (call: Call) => {
  const order = purchaseOrders(call.shop).find(call.id)
  // Must be taken before the change, which works on the stored order.
  const before = showPurchase(call.shop, order)
  change(call, order)
  // Settling comes between the change and the second look, so that the trail and the answer hold
  // the order as settled.
  settlePurchase(call.shop, order)
  const after = showPurchase(call.shop, order)
  trail(call, 'updated', subject(order), before, after)
  return { data: after }
}

/**
 * Counts over the whole shop, whatever the list is filtered by. Approved, ordered and partly
 * received orders are all still waiting for goods. The total value adds up orders of any status,
 * so drafts count as well.
 */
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

/**
 * Only the supplier, and the product and quantity of each line, have no fallback here. Costs fall
 * back to 0, dates and notes to null, and both automatic steps to off.
 */
const purchase = s.body<PurchaseOrderInput>({
  supplier_id: s.id,
  warehouse_id: s.or(s.id, null),
  order_date: s.or(s.day, null),
  expected_date: s.or(s.day, null),
  discount: s.or(s.amount, 0),
  tax: s.or(s.amount, 0),
  shipping: s.or(s.amount, 0),
  paid: s.or(s.amount, 0),
  splits: paymentSplits,
  notes: s.or(s.text, null),
  auto_approve: s.or(s.flag, false),
  auto_receive: s.or(s.flag, false),
  items: s.or(
    s.list(
      s.body({
        product_id: s.id,
        product_variant_id: s.or(s.id, null),
        quantity: s.quantity,
        unit_cost: s.or(s.amount, 0),
        expiry_date: s.or(s.day, null),
      }),
    ),
    [],
  ),
})

// A date that is left out stays as it was ordered; null takes it away.
const dates = s.body({ items: s.or(s.list(s.body({ id: s.id, expiry_date: s.or(s.day, null) })), []) })
/**
 * Used when the goods are counted line by line; each line then has to bring its own quantity.
 */
const goods = s.body({
  items: s.or(s.list(s.body({ id: s.id, quantity: s.quantity, expiry_date: s.orNull(s.day) })), []),
})

const ORDERS = '/v1/purchasing/purchase-orders'

export default define({
  seed: seedPurchases,
  after: ['products', 'suppliers', 'warehouses', 'payment-methods'],
  routes: {
    [`GET ${ORDERS}`]: ({ shop, query }) => {
      // A filter that is absent or 0 lets each order pass; with supplier_id 4 only orders of
      // supplier 4 remain.
      const isWanted = (name: 'supplier_id' | 'warehouse_id', order: PurchaseRecord) =>
        !query.number(name) || order[name] === query.number(name)
      // Filters add up, and within the status filter any of the listed statuses will do. The
      // search looks at the label such as PO-12, the supplier's name and the shown total; a
      // supplier that can't be found simply adds no name to search in.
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
    // The order is settled before it is shown, so the answer includes what was paid with it.
    [`POST ${ORDERS}`]: (call) => {
      const order = placePurchase(call.shop, call.read(purchase))
      settlePurchase(call.shop, order)
      trail(call, 'created', subject(order), {}, call.body)
      return { data: showPurchase(call.shop, order) }
    },
    [`POST ${ORDERS}/{id}/transition`]: changing(({ body }, order) => movePurchase(order, body.action)),
    [`POST ${ORDERS}/{id}/receive`]: changing((call, order) => {
      // Only a literal true counts. Then the quantities come from what is still outstanding on the
      // order and the body adds just expiry dates; otherwise the body states lines and quantities
      // itself.
      const isWhole = call.body.receive_all === true
      receiveGoods(call.shop, order, isWhole ? remainingLines(order, call.read(dates).items) : call.read(goods).items)
    }),
    [`DELETE ${ORDERS}/{id}`]: (call) => {
      const order = purchaseOrders(call.shop).find(call.id)
      // Refused before anything is touched, so an order past the draft stage keeps its entry and
      // claims.
      if (order.status !== 'draft') throw invalid('Only a draft can be deleted. Cancel the order instead.')
      // The entry is tied to the order by its reference text, not by an id, and the claims below
      // are matched by the same text.
      const entry = findEntry(call.shop, 'expense', referenceOf(order))
      if (entry) {
        withdraw(call.shop, entry)
        // Claims still pending for this order would wait for a payable that is gone, so they are
        // rejected with a common time and note. Claims already decided are not touched.
        const waiting = pendingClaims(call.shop).filter(({ payable }) => payable.label === referenceOf(order))
        const review = { reviewed_at: call.shop.stamp(), review_note: 'The purchase order was deleted.' }
        for (const claim of waiting) Object.assign(claim, { status: 'rejected', ...review })
      }
      purchaseOrders(call.shop).remove(order.id)
      // The order object outlives its removal from the table and still supplies the label.
      trail(call, 'deleted', subject(order))
    },
  },
})
