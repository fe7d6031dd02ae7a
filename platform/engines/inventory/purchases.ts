/*
 * Runs a purchase order from its placing through approval, payment and receipt to returns, and
 * keeps stock, average costs and books in step with it. The order record is the source: payments,
 * received and returned units are written to it first, and followBooks then posts only the
 * difference to what was booked before. So a change to these amounts has to end with a call of
 * followBooks. What is owed grows with the goods received, not with the order, which is why
 * payments can come first and count as advances.
 */
import type { PurchaseOrder, PurchaseOrderAction, PurchaseOrderInput } from '@/data/inventory/purchase-orders'
import { canReceive, PO_ACTION_LABEL, PO_AVAILABLE_ACTIONS } from '@/data/inventory/purchase-orders'
import { countOf } from '@/lib/count-of'
import { cents, money, sum } from '../../core/money'
import { invalid, wrongField } from '../../core/refusal'
import type { Shop } from '../../core/world'
import { entryFor, findEntry, partyOf, postingsOf, reverse } from '../../records/books'
import { claimPayment } from '../../records/claims'
import { paymentMethods } from '../../records/payment-methods'
import { type PurchaseLine, type PurchaseRecord, purchaseOrders, suppliers } from '../../records/purchases'
import { settings } from '../../records/settings'
import {
  defaultWarehouse,
  goodsName,
  isSame,
  type LotRecord,
  lots,
  movements,
  namesOf,
  products,
  warehouseName,
  warehouses,
} from '../../records/stock'
import { type BookPayment, postMovement, postPurchase } from '../books/book-events'
import { receiveStock } from './stock-receipts'
import { averageCost } from './unit-costs'

/**
 * This text is the only link from an order to its expense entry and its stock movements, which are
 * looked up by it. Changing its form would cut existing orders off from both.
 */
export const referenceOf = ({ id }: PurchaseRecord) => `PO-${id}`

/**
 * Goods alone at their list price. The field chooses whether ordered, received or returned units
 * are valued.
 */
const worthOf = (lines: PurchaseLine[], field: 'quantity' | 'received_quantity' | 'returned') =>
  sum(lines.map((line) => cents(line.unit_cost) * line[field]))
const unitsOf = (lines: PurchaseLine[], field: 'quantity' | 'received_quantity') =>
  lines.reduce((total, line) => total + line[field], 0)

/**
 * Goods of 1000 less a discount of 100, with tax of 50 and freight of 30, make 980. A discount
 * larger than the rest gives 0, not a negative total.
 */
const totalOf = ({ items, discount, tax, shipping }: PurchaseRecord) =>
  Math.max(0, sum([worthOf(items, 'quantity'), -cents(discount), tax, shipping]))

/** The share of some units in the whole, with discount, tax and freight. */
function shareOf(order: PurchaseRecord, field: 'received_quantity' | 'returned') {
  // With a total of 980 for goods of 1000, a received worth of 500 has a share of 490. Without
  // prices the share is 0, which also avoids dividing by zero.
  const worth = worthOf(order.items, 'quantity')
  return worth === 0 ? 0 : cents((totalOf(order) * worthOf(order.items, field)) / worth)
}

/** What is owed for the goods that have come in so far and are still here. */
const owedFor = (order: PurchaseRecord) => cents(shareOf(order, 'received_quantity') - shareOf(order, 'returned'))

/**
 * Includes payments not booked yet. Money that came back is stored below zero and lowers the sum.
 */
const paidFor = ({ payments }: PurchaseRecord) => sum(payments.map((payment) => payment.amount))

/** What can still be paid for an order; below zero, what was paid too much. */
function openOn(order: PurchaseRecord) {
  // Measured by the whole order, not by what has arrived: 980 less 98 returned and 900 paid leaves
  // -18, so 18 too much. A cancelled order is worth nothing, so all that was paid for it is too
  // much.
  const worth = order.status === 'cancelled' ? 0 : totalOf(order) - shareOf(order, 'returned')
  return cents(worth - paidFor(order))
}

/** What one unit of a line costs with its share of discount, tax and freight. */
const landedCost = (order: PurchaseRecord, { unit_cost }: PurchaseLine) =>
  cents(unit_cost) && (cents(unit_cost) * totalOf(order)) / worthOf(order.items, 'quantity')

export function showPurchase(shop: Shop, order: PurchaseRecord): PurchaseOrder {
  // Takes the internal fields out of the answer. A field newly added to the record is passed on
  // with the rest unless it is named here.
  const { created_at: _, received_at: __, payments, booked: ___, is_by_hand: ____, ...record } = order
  const total = totalOf(order)
  const paid = paidFor(order)
  // Returned goods lower what must be paid: of 980 with 98 returned, 882 is enough for "paid", and
  // less than that, but above zero, is "partial".
  const returned = shareOf(order, 'returned')
  // The progress is in whole percent, 3 of 8 units being 38, and null when nothing was ordered.
  const ordered = unitsOf(order.items, 'quantity')
  const received = unitsOf(order.items, 'received_quantity')
  return {
    ...record,
    reference_number: referenceOf(order),
    supplier_name: suppliers(shop).get(order.supplier_id)?.name ?? 'Deleted supplier',
    warehouse_name: warehouseName(shop, order.warehouse_id).name,
    payment_status: paid >= total - returned ? 'paid' : paid > 0 ? 'partial' : 'unpaid',
    subtotal: money(worthOf(order.items, 'quantity')),
    total: money(total),
    returned: money(returned),
    paid: money(paid),
    due: money(Math.max(0, openOn(order))),
    ordered_quantity: ordered,
    received_quantity: received,
    receive_progress: ordered ? Math.round((received / ordered) * 100) : null,
    items: order.items.map((line) => ({
      ...line,
      product_name: goodsName(namesOf(shop, line)),
      remaining_quantity: line.quantity - line.received_quantity,
      total: money(cents(line.unit_cost) * line.quantity),
      tracks_expiry: products(shop).get(line.product_id)?.tracks_expiry ?? false,
    })),
  }
}

/** The expense behind a purchase, which its supplier is owed. */
function purchaseEntry(shop: Shop, order: PurchaseRecord, at: string) {
  const entry = entryFor(shop, 'expense', referenceOf(order), at)
  // Set on each call, so the entry names the party of the order's present supplier.
  entry.party_id = partyOf(shop, { ...suppliers(shop).find(order.supplier_id), type: 'supplier' }).id
  return entry
}

/** Brings the books in line with a purchase: what is owed for its goods, and every payment. */
function followBooks(shop: Shop, order: PurchaseRecord, at: string) {
  const known = findEntry(shop, 'expense', referenceOf(order))
  // Only the change since the last booking: 490 owed with 300 booked posts 190. After a return it
  // can be negative and lowers the debt.
  const owed = cents(owedFor(order) - cents(order.booked))
  // The mark on each payment and the booked amount make a repeated call harmless: it finds nothing
  // left to post.
  const payments = order.payments.filter((payment) => !payment.is_booked)
  if (owed === 0 && payments.length === 0) return
  // Once set this stays, so an order begun while the books were not synced is not booked by itself
  // after the setting is turned on.
  order.is_by_hand ||= !settings(shop).auto_sync_accounting
  // The payments stay unbooked and the booked amount unchanged, so as soon as an entry exists the
  // next call posts all that has gathered.
  if (!known && order.is_by_hand) return

  const entry = purchaseEntry(shop, order, at)
  if (owed) postPurchase(shop, entry, owed, at)
  // Set after the posting, so that a posting that fails is not taken for done.
  order.booked = money(owedFor(order))
  for (const payment of payments) {
    const method = paymentMethods(shop).find(payment.payment_method_id)
    postMovement(shop, entry, { ...payment, method, at: payment.paid_at })
    // Without this mark the next call would post the payment again.
    payment.is_booked = true
  }
}

/** A payment below zero came back from the supplier. */
export function payPurchase(shop: Shop, order: PurchaseRecord, payment: BookPayment) {
  const { method, amount, transaction_ref, note, at = shop.stamp() } = payment
  const stored = { payment_method_id: method.id, amount: money(amount), transaction_ref, note, paid_at: at }
  // Must be on the record before followBooks runs, which picks up payments that are not booked and
  // looks up their method again by its id.
  order.payments.push({ ...stored, is_booked: false })
  followBooks(shop, order, at)
}

/**
 * Takes back what was paid beyond an order's worth, as far as it is wanted, so that it can pay for something else: the
 * latest payments first.
 */
export function takeOverpaid(shop: Shop, order: PurchaseRecord, wanted: number): BookPayment[] {
  const entry = findEntry(shop, 'expense', referenceOf(order))
  // While prices are still to come, nobody knows what is too much.
  if (!entry || (totalOf(order) === 0 && order.status !== 'cancelled')) return []
  // What is missing may never come. If it does, it is owed for like any other goods.
  const isPart = order.status === 'partially_received'
  // With 900 paid and goods of 490 received so far, a partly received order can give back 410. For
  // other orders it is what openOn shows below zero. If nothing was overpaid the amount is not
  // positive, and no payment is touched.
  let left = Math.min(wanted, isPart ? cents(paidFor(order) - owedFor(order)) : -openOn(order))
  // Reverses a copy, as reverse() would otherwise turn round the payments on the record itself.
  const taken = [...order.payments].reverse().flatMap((payment) => {
    const { amount, payment_method_id: id, paid_at: at, transaction_ref, note } = payment
    // For 200 wanted, a latest payment of 150 is taken whole and 50 of the 300 before it.
    const part = Math.min(left, cents(amount))
    // A payment has no link to its posting, so it is found by amount, method and time. The amount
    // is negative because a payment takes cash out.
    const posted = postingsOf(shop, entry).find(
      ({ lines, splits, created_at }) =>
        lines.cash === -cents(amount) && splits[0].payment_method_id === id && created_at === at,
    )
    // Skips money that came back from the supplier, and payments that have no posting to reverse.
    if (part <= 0 || !posted) return []
    left = cents(left - part)
    // The posting is reversed as a whole. What remains of the payment, 250 of 300, is marked as
    // not booked, so that followBooks below posts it anew with its old date.
    reverse(shop, [posted])
    Object.assign(payment, { amount: money(cents(amount) - part), is_booked: false })
    return [{ method: paymentMethods(shop).find(id), amount: part, transaction_ref, note, at, was_advance: true }]
  })
  // Payments that were used up leave the record before the books follow, so no posting of zero is
  // made.
  order.payments = order.payments.filter(({ amount }) => cents(amount) !== 0)
  followBooks(shop, order, shop.stamp())
  return taken
}

/** Goods of a lot have gone back. Of one that came with an order, its supplier is owed so much less. */
export function returnToSupplier(shop: Shop, { lot_number, receipt_id, ...goods }: LotRecord, quantity: number) {
  const receipt = movements(shop).get(receipt_id)
  const order = purchaseOrders(shop).first((one) => referenceOf(one) === receipt?.reference)
  // Goods that did not come in with a purchase, or whose order is not found, change neither costs
  // nor debts here.
  if (receipt?.type !== 'purchase' || !order || !isSame(receipt, goods)) return
  let left = quantity
  // Has to be read before the lines change, since the worth of this return is the difference
  // between before and after.
  const before = shareOf(order, 'returned')
  const lines = order.items.filter((line) => isSame(line, goods))
  // The line that brought this very lot is served first, then others of the same goods. The sort
  // works on the filtered copy and leaves the order's own lines in place.
  for (const line of lines.sort((a, b) => Number(b.lot_number === lot_number) - Number(a.lot_number === lot_number))) {
    // A line cannot give back more than it received: of 5 units, a line with 4 received and 1
    // returned takes 3, and the next line gets the other 2.
    const units = Math.min(left, line.received_quantity - line.returned)
    line.returned += units
    left -= units
  }
  // Both figures are zero or below, as goods leave: 5 units placed on lines give -5. Units that
  // found no line are not counted.
  averageCost(shop, goods, { quantity: left - quantity, worth: before - shareOf(order, 'returned') })
  followBooks(shop, order, shop.stamp())
  return order
}

/**
 * One batch of an order line, whose id may occur more than once. Without an expiry date the line
 * keeps its own, while null clears it.
 */
interface ReceivedLine {
  id: number
  quantity: number
  expiry_date?: string | null
}

/** Takes goods of an order in: the shelves fill, and the supplier is owed their share of the total. */
export function receiveGoods(shop: Shop, order: PurchaseRecord, received: ReceivedLine[], at = shop.stamp()) {
  if (!canReceive(order)) throw invalid('Goods can be received once the order is approved, and until all have come.')
  // All lines are checked before the first one is booked in, so a wrong quantity further down
  // leaves the shelves as they were.
  const lines = received.flatMap(({ id, quantity, expiry_date }, index) => {
    const line = order.items.find((one) => one.id === id)
    if (!line) throw invalid('This line is not part of the order.')
    // A line may come in several batches.
    const before = received.slice(0, index).filter((one) => one.id === id)
    // Of 10 ordered with 2 received before, an earlier batch of 3 in this delivery leaves 5.
    const left = before.reduce((rest, one) => rest - one.quantity, line.quantity - line.received_quantity)
    if (!Number.isInteger(quantity) || quantity < 0 || quantity > left) {
      throw wrongField(
        'items',
        `Between 0 and ${countOf(left, 'unit')} of ${namesOf(shop, line).product.name} can be received.`,
      )
    }
    return quantity > 0
      ? [{ line, quantity, expiry_date: expiry_date === undefined ? line.expiry_date : expiry_date }]
      : []
  })
  // Lines with a quantity of 0 have been dropped by now, so a delivery of nothing but zeros is
  // refused as well.
  if (lines.length === 0) throw invalid('Type how much has come.')

  for (const { line, quantity, expiry_date } of lines) {
    // For a total of 980 on goods of 1000, a unit priced at 100 goes on the shelf at 98.
    const cost = landedCost(order, line)
    const movement = receiveStock(shop, {
      product_id: line.product_id,
      product_variant_id: line.product_variant_id,
      warehouse_id: order.warehouse_id,
      type: 'purchase',
      quantity,
      cost,
      reference: referenceOf(order),
      expiry_date,
      at,
    })
    // Without a price nobody knows yet what it costs.
    if (cents(line.unit_cost)) averageCost(shop, line, { quantity, worth: quantity * cost })
    // Counted on the line before the status and the debt are worked out below, as both are read
    // from it.
    line.received_quantity += quantity
    line.expiry_date = expiry_date
    // With several lots the last one stays. returnToSupplier uses this number to find the line
    // again.
    for (const { id } of movement?.lots ?? []) line.lot_number = lots(shop).find(id).lot_number
  }
  // Looks at all lines of the order, not just those of this delivery, so a line still waiting
  // keeps it partially received.
  const isComplete = order.items.every((line) => line.received_quantity === line.quantity)
  order.status = isComplete ? 'received' : 'partially_received'
  order.received_at = isComplete ? at : null
  followBooks(shop, order, at)
}

/** Everything that is left, with the dates that came along. */
export const remainingLines = ({ items }: PurchaseRecord, dates: { id: number; expiry_date: string | null }[] = []) =>
  items.map(({ id, quantity, received_quantity }) => ({
    id,
    quantity: quantity - received_quantity,
    expiry_date: dates.find((one) => one.id === id)?.expiry_date,
  }))

/**
 * Receiving is missing because receiveGoods sets that status itself, from the quantities.
 */
const NEXT = { submit: 'submitted', approve: 'approved', order: 'ordered', cancel: 'cancelled' } as const

export function movePurchase(order: PurchaseRecord, action: PurchaseOrderAction) {
  // The status decides which actions are allowed, so this must be asked before the status is
  // overwritten.
  if (!PO_AVAILABLE_ACTIONS[order.status].includes(action)) {
    const name = PO_ACTION_LABEL[action]
    throw invalid(`"${name}" is not possible for an order that is ${order.status.replaceAll('_', ' ')}.`)
  }
  order.status = NEXT[action]
}

/** Pays in advance, each part by its method, or in cash. What is paid by hand counts once somebody has checked it. */
function payAdvance(shop: Shop, order: PurchaseRecord, { paid, splits = [] }: PurchaseOrderInput, at: string) {
  const cash = paymentMethods(shop).first((one) => one.type === 'cash')
  // Without splits the whole paid amount is one part without a method, which then falls to cash.
  // Parts of zero or less are passed over, so an order without an advance needs no cash method.
  const parts = splits.length > 0 ? splits : [{ payment_method_id: undefined, amount: paid }]
  for (const { payment_method_id, amount, ...proof } of parts.filter((part) => cents(part.amount) > 0)) {
    const method = payment_method_id ? paymentMethods(shop).find(payment_method_id) : cash
    if (!method) throw wrongField('splits', 'Choose a payment method.')
    if (method.type === 'manual') {
      // The claim refers to the expense by its id, so the entry is needed now, although no goods
      // are owed for yet.
      const entry = purchaseEntry(shop, order, at)
      const payable = { type: 'expense', id: entry.id, label: referenceOf(order) } as const
      claimPayment(shop, {
        payable,
        context: 'expense',
        payment_method_id: method.id,
        amount,
        ...proof,
        created_at: at,
      })
    } else payPurchase(shop, order, { method, amount, at })
  }
}

/** Places an order, approves it and takes its goods in where that is asked for, now or in the settings. */
export function placePurchase(shop: Shop, input: PurchaseOrderInput, at = shop.stamp()) {
  suppliers(shop).find(input.supplier_id)
  const warehouse_id = warehouses(shop).find(input.warehouse_id ?? defaultWarehouse(shop)).id
  if (!input.items?.length) throw wrongField('items', 'Add at least one product.')
  // Read before the order is added, so that a line that is refused leaves no order behind.
  const items = input.items.map((item) => readLine(shop, item))
  const { supplier_id, order_date, expected_date, notes, auto_approve, auto_receive } = input
  // Begins as a draft with nothing paid, booked or received. The steps below then bring it forward
  // through the same functions that serve an existing order.
  const order = purchaseOrders(shop).add({
    supplier_id,
    warehouse_id,
    order_date: order_date ?? shop.dayOf(at),
    expected_date: expected_date ?? null,
    status: 'draft',
    discount: money(input.discount),
    tax: money(input.tax),
    shipping: money(input.shipping),
    payments: [],
    booked: '0.00',
    is_by_hand: false,
    notes: notes ?? null,
    items,
    created_at: at,
    received_at: null,
  })
  // Comes before the goods, so an advance that counts at once is booked while nothing is owed yet.
  payAdvance(shop, order, input, at)
  const { auto_approve_purchase_orders, auto_receive_purchase_orders } = settings(shop)
  const isReceived = auto_receive || auto_receive_purchase_orders
  // Receiving includes approval, because receiveGoods refuses an order that has not been approved.
  if (auto_approve || auto_approve_purchase_orders || isReceived) movePurchase(order, 'approve')
  // No dates are passed, so the lines keep the expiry dates that they were ordered with.
  if (isReceived) receiveGoods(shop, order, remainingLines(order), at)
  return order
}

function readLine(shop: Shop, item: PurchaseOrderInput['items'][number]): PurchaseLine {
  const product = products(shop).find(item.product_id)
  // A product with variants cannot be ordered as such: the id has to be one of its own variants.
  if (product.variants.length > 0 && !product.variants.some((one) => one.id === item.product_variant_id)) {
    throw wrongField('items', `Choose a variant of ${product.name}.`)
  }
  if (!Number.isInteger(item.quantity) || item.quantity < 1) {
    throw invalid(`Type how many of ${product.name} you order.`, { items: 'Type a whole quantity, at least 1.' })
  }
  // The counters begin at 0 and the lot is unknown until receiveGoods fills it in. The price is
  // stored as given, without its share of freight or discount, which is reckoned from the order
  // when needed.
  return {
    id: shop.world.nextId('purchase_lines'),
    product_id: product.id,
    product_variant_id: item.product_variant_id ?? null,
    quantity: item.quantity,
    received_quantity: 0,
    returned: 0,
    unit_cost: money(item.unit_cost),
    lot_number: null,
    expiry_date: item.expiry_date ?? null,
  }
}
