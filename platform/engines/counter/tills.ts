import type { CashMovement, PosSession, Register, SavedCart, SessionReport } from '@/data/counter/registers'
import { refundsOf } from '@/data/orders/order-figures'
import { cents, money, sum } from '../../core/money'
import { invalid } from '../../core/refusal'
import { hasRight, permissionsOf } from '../../core/rights'
import type { Shop } from '../../core/world'
import { worthOf } from '../../records/order-worth'
import { isLost, type OrderRecord, placedOrders } from '../../records/orders'
import { paymentMethods } from '../../records/payment-methods'

export type RegisterRecord = Omit<Register, 'has_open_session'>

export const registers = (shop: Shop) => shop.table<RegisterRecord>('registers', 'This register')

/** A cashier's time at a register. */
export interface TillRecord {
  id: number
  register_id: number
  user_id: number
  cart: SavedCart | null
  opened_at: string
  closed_at: string | null
  counted_cash: string | null
  closing_note: string | null
}

export const tills = (shop: Shop) => shop.table<TillRecord>('till_sessions', 'This till')

interface MovementRecord extends CashMovement {
  till_id: number
  created_at: string
}

const movements = (shop: Shop) => shop.table<MovementRecord>('cash_movements')

export const movementsOf = (shop: Shop, till: TillRecord) => movements(shop).where((one) => one.till_id === till.id)

/** Puts cash into the drawer or, below zero, takes it out. */
export function moveCash(
  shop: Shop,
  till: TillRecord,
  { type, amount, reason = null }: Pick<CashMovement, 'type'> & { amount: number; reason?: string | null },
) {
  const created_at = shop.stamp()
  return movements(shop).add({ till_id: till.id, type, amount: money(amount), reason, created_at })
}

/** Brings an open drawer in line with the cash that an order has left in it. Deleted, it leaves what was given back before. */
export function followDrawer(shop: Shop, { order_number: reason, payments, archived_at }: OrderRecord) {
  const gone = archived_at ? refundsOf(payments) : []
  for (const id of new Set(payments.flatMap((payment) => payment.till_id ?? []))) {
    const till = tills(shop).get(id)
    if (!till || till.closed_at) continue
    const paid = payments.filter((payment) => payment.till_id === id)
    const left = gone.filter(({ payment }) => payment.till_id === id)
    const held = movementsOf(shop, till).filter((one) => one.type === 'cash_sale' && one.reason === reason)
    const amount = sum([...paid.map((one) => one.amount), ...[...left, ...held].map((one) => -cents(one.amount))])
    if (amount) moveCash(shop, till, { type: 'cash_sale', amount, reason })
  }
}

export const openTillOf = (shop: Shop, userId: number) =>
  tills(shop).first((till) => till.user_id === userId && !till.closed_at)

/**
 * The till through which a customer's cash goes: that of whoever writes it down, whoever sold to him. Nobody else's moves
 * but by its own cashier, who knows what he has given or taken.
 */
export function drawerOf(shop: Shop, methodId: number | null | undefined, by: { id: number } | null) {
  const { type } = paymentMethods(shop).get(methodId) ?? { type: 'cash' }
  return (type === 'cash' && by && openTillOf(shop, by.id)?.id) || null
}

/** Puts cash for which there is no order into the drawer of whoever takes it or, below zero, gives it back. */
export function takeCash(
  shop: Shop,
  { method, amount, reason }: { method: { id: number }; amount: number; reason: string },
  by: { id: number } | null,
) {
  const till = tills(shop).get(drawerOf(shop, method.id, by))
  if (till && amount) moveCash(shop, till, { type: amount > 0 ? 'pay_in' : 'pay_out', amount, reason })
}

const openTillsAt = (shop: Shop, registerId: number) =>
  tills(shop).where((till) => till.register_id === registerId && !till.closed_at)

/** Whether the cashier can still close the till himself: he may have left the shop, or the counter. */
function isManned(shop: Shop, { user_id }: TillRecord) {
  const member = shop.members.first((one) => one.user_id === user_id && one.is_active)
  return member !== undefined && hasRight(permissionsOf(shop, member), 'pos.operate')
}

export const openTillAt = (shop: Shop, registerId: number) =>
  openTillsAt(shop, registerId).find((till) => isManned(shop, till))

/** Closes what was left open at a register by somebody who can't close it any more. Nobody has counted that drawer. */
export const closeLeftTills = (shop: Shop, registerId: number) =>
  openTillsAt(shop, registerId).map((till) =>
    Object.assign(till, {
      closed_at: shop.stamp(),
      closing_note: 'Left open, and closed without a count.',
      cart: null,
    }),
  )

export const findOpenTill = (shop: Shop, id: number) => {
  const till = tills(shop).find(id)
  if (till.closed_at) throw invalid('This till has been closed.')
  return till
}

/** The figures of a till, open or closed. */
export function reportOn(shop: Shop, till: TillRecord): SessionReport {
  const totalOf = (type: CashMovement['type']) =>
    sum(
      movementsOf(shop, till)
        .filter((one) => one.type === type)
        .map((one) => one.amount),
    )
  const [float, sales, paidIn, paidOut] = (['opening_float', 'cash_sale', 'pay_in', 'pay_out'] as const).map(totalOf)
  const expected = sum([float, sales, paidIn, paidOut])
  const sold = placedOrders(shop).filter((order) => order.pos_session_id === till.id && !isLost(order))
  return {
    opening_float: money(float),
    cash_sales: money(sales),
    pay_in: money(paidIn),
    pay_out: money(-paidOut),
    expected_cash: money(expected),
    counted_cash: till.counted_cash,
    variance: till.counted_cash === null ? null : money(cents(till.counted_cash) - expected),
    order_count: sold.length,
    total_sales: money(sum(sold.map(worthOf))),
  }
}

export function showTill(shop: Shop, till: TillRecord): PosSession {
  const { id, register_id, cart } = till
  const { opening_float, expected_cash: cash_on_hand } = reportOn(shop, till)
  return {
    id,
    register_id,
    register: { name: registers(shop).find(register_id).name },
    opening_float,
    cash_on_hand,
    cart,
  }
}
