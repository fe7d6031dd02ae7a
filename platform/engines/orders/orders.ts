import { refundsOf } from '@/data/orders/order-figures'
import {
  type FulfillmentStatus,
  nextFulfillmentStatuses,
  nextOrderStatuses,
  type OrderStatus,
} from '@/data/orders/order-status'
import { fulfillmentStatusLabel, orderSourceLabel, titleize } from '@/data/orders/order-wording'
import type { OrderTimelineEvent } from '@/data/orders/orders'
import { cents, money } from '../../core/money'
import { invalid, wrongField } from '../../core/refusal'
import type { Shop, User } from '../../core/world'
import { claimPayment } from '../../records/claims'
import { type CustomerRecord, customers, phoneDigits } from '../../records/customers'
import {
  duesOf,
  fulfillmentOf,
  isClosed,
  isLost,
  type OrderRecord,
  orders,
  type PaymentRecord,
} from '../../records/orders'
import { closeLinks } from '../../records/payment-links'
import { paymentMethods } from '../../records/payment-methods'
import { settings } from '../../records/settings'
import { isInstalled } from '../billing/addons'
import { amountText, tooMuch } from '../books/amount-text'
import type { BookPayment } from '../books/book-events'
import { followBooks, leaveBooks, returnToBooks } from '../books/order-books'
import { drawerOf, followDrawer } from '../counter/tills'
import { checkRidersCash } from '../delivery/courier-cash'
import { recallParcel } from '../delivery/parcels'
import { fraudVerdict } from '../fraud/fraud'
import { findDuplicate } from './order-duplicates'
import { nextOrderNumber } from './order-numbers'
import { reprice } from './order-pricing'
import { type Following, followStock, writeOff } from './order-stock'

/** Who does it; null is the system. */
export type Actor = Pick<User, 'id' | 'name'> | null

export const because = (reason?: string | null) => (reason ? `: ${reason}` : '')

export function log(shop: Shop, order: OrderRecord, type: OrderTimelineEvent['type'], description: string, by: Actor) {
  order.events.unshift({
    id: shop.world.nextId('order_events'),
    type,
    description,
    actor_name: by?.name ?? null,
    created_at: shop.stamp(),
  })
}

/** A deleted order stands still until it is restored. */
export function checkKept({ order_number, archived_at }: OrderRecord) {
  if (archived_at) throw invalid(`Order ${order_number} is deleted. Restore it first.`)
}

/** Changes an order as a whole, with its stock, its books and the drawer. Where the stock refuses, nothing has changed. */
export function changeOrder(
  shop: Shop,
  order: OrderRecord,
  apply: (next: OrderRecord) => void,
  stock: Pick<Following, 'oversell' | 'advice'> = {},
) {
  const next = {
    ...order,
    items: order.items.map((item) => ({ ...item })),
    payments: order.payments.map((payment) => ({ ...payment })),
  }
  apply(next)
  followStock(shop, next, { ...stock, isHandover: next.fulfillment_status !== order.fulfillment_status })
  Object.assign(order, next)
  followBooks(shop, order)
  followDrawer(shop, order)
}

/** By which number the couriers know an order's buyer. */
export const screenedPhone = (shop: Shop, { recipient_phone, customer_id }: OrderRecord) =>
  recipient_phone ?? customers(shop).get(customer_id)?.phone ?? null

export const screenOrder = (shop: Shop, order: OrderRecord) =>
  Object.assign(order, fraudVerdict(screenedPhone(shop, order)), { fraud_checked_at: shop.stamp() })

/** A customer's new number reaches whatever may still be sent to them. Another recipient's stays. */
export function followPhone(shop: Shop, { id, phone }: CustomerRecord, before: string | null) {
  if (!phone || phone === before) return
  const isOpen = (order: OrderRecord) => !isClosed(order) && fulfillmentOf(order) !== 'delivered'
  for (const order of orders(shop).where((one) => one.customer_id === id && isOpen(one))) {
    if (order.recipient_phone && phoneDigits(order.recipient_phone) !== before) continue
    order.recipient_phone &&= phone
    if (order.fraud_checked_at) screenOrder(shop, order)
  }
}

/** Looks at an order that has just become a real one. */
function inspect(shop: Shop, order: OrderRecord) {
  order.duplicate_of_id = findDuplicate(shop, order)?.id ?? null
  order.is_by_hand ||= !settings(shop).auto_sync_accounting
  const isScreened = settings(shop).fraud_check_enabled && isInstalled(shop, 'fraud_protection')
  if (isScreened && order.fulfillment_type === 'delivery') screenOrder(shop, order)
}

function placedText({ status, source }: OrderRecord) {
  if (status === 'draft') return 'Order saved as a draft'
  if (source === 'pos') return 'Order placed at the counter'
  return source
    ? `Order placed from ${source === 'storefront' ? 'the storefront' : orderSourceLabel(source)}`
    : 'Order placed'
}

/** Takes a new order in. Only the counter may sell more than there is. */
export function placeOrder(shop: Shop, draft: OrderRecord, by: Actor, { oversell = false } = {}) {
  const number = nextOrderNumber(shop)
  draft.order_number = number.order_number
  draft.placed_by_id = by?.id ?? null
  followStock(shop, draft, { oversell })
  const order = orders(shop).add(draft)
  number.use()
  log(shop, order, 'placed', placedText(order), by)
  if (order.status !== 'draft') inspect(shop, order)
  followBooks(shop, order)
  return order
}

interface Moves {
  status?: OrderStatus
  fulfillment_status?: FulfillmentStatus
}

/** Refuses what the two status tables do not allow. An order held for verification can only be cancelled. */
export function checkMoves(order: OrderRecord, { status, fulfillment_status: to }: Moves) {
  if (
    order.is_held &&
    order.status !== 'cancelled' &&
    (to || (status && status !== order.status && status !== 'cancelled'))
  ) {
    throw invalid('This order is held until its buyer is verified. Release it first.')
  }
  if (status && !nextOrderStatuses(order.status).includes(status)) {
    throw wrongField('status', `An order that is ${order.status} cannot become ${status}.`)
  }
  if (to && !nextFulfillmentStatuses(fulfillmentOf(order)).includes(to)) {
    const [from, next] = [fulfillmentOf(order), to].map((one) => fulfillmentStatusLabel(one, order.fulfillment_type))
    throw wrongField('fulfillment_status', `The fulfillment cannot go from “${from}” to “${next}”.`)
  }
}

/** Moves an order on to the next status. */
export function changeStatus(shop: Shop, order: OrderRecord, status: OrderStatus, by: Actor, reason?: string) {
  const before = order.status
  if (status === before) return
  if (status === 'cancelled') return cancelOrder(shop, order, by, { restock: true, reason })
  if (status === 'refunded') return refundOrder(shop, order, by, reason)
  checkMoves(order, { status })
  changeOrder(shop, order, (next) => {
    // A held cart is placed now, however long ago it was put aside: at today's taxes and discounts.
    if (before === 'draft') {
      reprice(shop, next)
      next.created_at = shop.stamp()
    }
    next.status = status
  })
  if (before === 'draft') inspect(shop, order)
  const text = `Status changed from ${titleize(before)} to ${titleize(status)}${because(reason)}`
  log(shop, order, 'status_changed', text, by)
}

interface PaymentInput {
  /** The method's name, for a payment without a known one. */
  method?: string
  payment_method_id?: number | null
  amount: number | string
  reference?: string | null
  notes?: string | null
  proof_media_id?: number | null
  transaction_ref?: string | null
  /** It counts at once, also by a manual method. */
  isChecked?: boolean
  /** The moment at which it was made; now, unless told. */
  at?: string
  /** The till at which it was sold, which then takes the cash. */
  till_id?: number
}

/** What was sold at the counter, and taken along, is done as soon as it is paid. */
export function endPaidSale(shop: Shop, order: OrderRecord, by: Actor) {
  const { source, status, fulfillment_type: type } = order
  const isTaken = source === 'pos' && type === 'pickup' && fulfillmentOf(order) === 'delivered'
  if (isTaken && status === 'pending' && duesOf(order).payment_status === 'paid') {
    changeStatus(shop, order, 'completed', by)
  }
}

/** Records what a customer paid. What came by a manual method counts once somebody has checked it. */
export function payOrder(shop: Shop, order: OrderRecord, input: PaymentInput, by: Actor) {
  const amount = cents(input.amount)
  const due = cents(duesOf(order).due)
  checkKept(order)
  if (isLost(order)) throw invalid(`An order that is ${order.status} takes no payments.`)
  if (amount <= 0) throw wrongField('amount', 'Enter an amount greater than 0.')
  if (amount > due) throw invalid(tooMuch(shop, due), { amount: tooMuch(shop, due) })

  const method = input.payment_method_id ? paymentMethods(shop).find(input.payment_method_id) : undefined
  const isManual = method?.type === 'manual' && !input.isChecked
  const payment: PaymentRecord = {
    id: shop.world.nextId('order_payments'),
    method: method?.label ?? input.method ?? 'Cash',
    payment_method_id: method?.id ?? null,
    is_booked: false,
    till_id: input.till_id ?? drawerOf(shop, method?.id, by),
    amount: money(amount),
    status: isManual ? 'pending' : 'completed',
    reference: input.reference ?? input.transaction_ref ?? null,
    notes: input.notes ?? null,
    paid_at: input.at ?? shop.stamp(),
  }
  changeOrder(shop, order, (next) => next.payments.push(payment))
  if (isManual) {
    claimPayment(shop, {
      payable: { type: 'order', id: order.id, label: order.order_number },
      context: order.source === 'pos' ? 'pos' : 'order_payment',
      payment_method_id: method.id,
      payment_id: payment.id,
      amount,
      transaction_ref: input.transaction_ref ?? input.reference,
      proof_media_id: input.proof_media_id,
    })
  }
  const text = `Payment of ${amountText(shop, amount)} ${isManual ? 'awaits verification' : 'recorded'} (${payment.method})`
  log(shop, order, 'payment_recorded', text, by)
  endPaidSale(shop, order, by)
  return payment
}

interface Cancellation {
  /** False writes the items off. */
  restock: boolean
  reason?: string
}

export function cancelOrder(shop: Shop, order: OrderRecord, by: Actor, { restock, reason }: Cancellation) {
  if (order.status === 'cancelled') throw invalid('This order has already been cancelled.')
  checkMoves(order, { status: 'cancelled' })
  checkRidersCash(shop, order)
  recallParcel(shop, order.id)
  const held = order.stock
  changeOrder(shop, order, (next) => {
    next.status = 'cancelled'
    next.checkout = null
    if (nextFulfillmentStatuses(fulfillmentOf(next)).includes('cancelled')) {
      next.fulfillment_status = 'cancelled'
    }
  })
  closeLinks(shop, 'order', order.id)
  if (!restock) writeOff(shop, order, held, reason ?? 'Order cancelled')
  const text = `Order cancelled, items ${restock ? 'returned to stock' : 'written off'}${because(reason)}`
  log(shop, order, 'cancelled', text, by)
}

/** Gives back all that was paid and not yet paid back. */
export function refundOrder(shop: Shop, order: OrderRecord, by: Actor, reason?: string) {
  if (order.status === 'refunded') throw invalid('This order has already been refunded.')
  checkMoves(order, { status: 'refunded' })
  checkRidersCash(shop, order)
  const { paid } = duesOf(order)
  const refunds = refundsOf(order.payments).map(
    ({ payment, amount }): PaymentRecord => ({
      ...payment,
      id: shop.world.nextId('order_payments'),
      is_booked: false,
      till_id: drawerOf(shop, payment.payment_method_id, by),
      amount: money(-amount),
      paid_at: shop.stamp(),
      notes: reason ?? 'Refund',
    }),
  )
  changeOrder(shop, order, (next) => {
    next.status = 'refunded'
    next.checkout = null
    next.payments.push(...refunds)
  })
  closeLinks(shop, 'order', order.id)
  log(shop, order, 'status_changed', `Refund of ${amountText(shop, paid)} paid${because(reason)}`, by)
}

/** Puts money on an order that nobody owes: below zero it was given back. */
function moveMoney(shop: Shop, order: OrderRecord, payment: BookPayment, by: Actor) {
  const { method, amount, transaction_ref = null, note = null, at = shop.stamp() } = payment
  changeOrder(shop, order, (next) =>
    next.payments.push({
      id: shop.world.nextId('order_payments'),
      method: method.label,
      payment_method_id: method.id,
      is_booked: false,
      till_id: drawerOf(shop, method.id, by),
      amount: money(amount),
      status: 'completed',
      reference: transaction_ref,
      notes: note,
      paid_at: at,
    }),
  )
}

/** Gives back a part that was paid beyond what the order comes to. */
export function payBack(shop: Shop, order: OrderRecord, payment: BookPayment, by: Actor) {
  const { method, amount } = payment
  moveMoney(shop, order, { ...payment, amount: -cents(amount) }, by)
  log(shop, order, 'payment_recorded', `${amountText(shop, amount)} paid back (${method.label})`, by)
}

/** Takes in what a courier had collected beyond what the order owed. It is its buyer's. */
export function takeExcess(shop: Shop, order: OrderRecord, payment: BookPayment, by: Actor) {
  const { method, amount } = payment
  moveMoney(shop, order, payment, by)
  log(shop, order, 'payment_recorded', `${amountText(shop, amount)} paid too much (${method.label})`, by)
}

/** Puts an order away together with what the books hold about it. */
export function archiveOrder(shop: Shop, order: OrderRecord) {
  changeOrder(shop, order, (next) => {
    next.archived_at = shop.stamp()
  })
  closeLinks(shop, 'order', order.id)
  leaveBooks(shop, order)
}

/**
 * Brings a deleted order back as it was. What was paid for, or sold at the counter, does so though its goods were sold
 * meanwhile. Asked for twice, the second time counts for nothing.
 */
export function restoreOrder(shop: Shop, order: OrderRecord) {
  if (!order.archived_at) return
  const oversell = order.payments.length > 0 || order.source === 'pos'
  changeOrder(
    shop,
    order,
    (next) => {
      next.archived_at = null
    },
    { oversell, advice: ' Add stock first.' },
  )
  returnToBooks(shop, order)
}
