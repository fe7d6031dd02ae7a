import { unverifiedOf } from '@/data/orders/order-figures'
import { isSendable, nextOrderStatuses, ORDER_STATUSES, type OrderStatus } from '@/data/orders/order-status'
import { fulfillmentStatusLabel, titleize } from '@/data/orders/order-wording'
import type { OrderRow } from '@/data/orders/orders'
import { formatExactCurrency } from '@/ui/format'
import type { Reason } from './reasons'

const MEMBERS = [
  'id',
  'order_number',
  'status',
  'fulfillment_status',
  'fulfillment_type',
  'paid',
  'payments',
  'archived_at',
] as const

/** What decides about an order whether its user would still do the same with it. */
export type Standing = Pick<OrderRow, (typeof MEMBERS)[number]> & {
  /** It could not be read anew, so that nobody knows. */
  isUnread?: boolean
}

export const standingOf = (order: Standing) =>
  Object.fromEntries(MEMBERS.map((name) => [name, order[name]])) as unknown as Standing

/** What has become of an order since somebody saw it, as in "status is Completed"; none where it stands as it did. */
export function newsOf(seen: Standing, now?: Standing) {
  if (!now || now.archived_at) return 'deleted'
  if (now.isUnread) return 'could not be read'
  const facts = [seen, now].map((order) => [
    `status is ${titleize(order.status)}`,
    `fulfillment is ${fulfillmentStatusLabel(order.fulfillment_status, order.fulfillment_type)}`,
    `${formatExactCurrency(order.paid)} is paid`,
    `${formatExactCurrency(unverifiedOf(order))} awaits verification`,
  ])
  return facts[1].filter((fact, index) => fact !== facts[0][index]).join(', ')
}

const ENDS: OrderStatus[] = ['cancelled', 'refunded']

/**
 * Why an order doesn't get a status that several are to get; none where it does. Nobody calls it off for a reason that no
 * longer holds, or puts it back behind where a colleague has just taken it.
 */
export function obstacleTo(target: OrderStatus, seen: Standing, now?: Standing) {
  const news = newsOf(seen, now)
  if (!now || now.archived_at || now.isUnread || (news && ENDS.includes(target))) return news
  const isBack = now.status !== seen.status && ORDER_STATUSES.indexOf(target) < ORDER_STATUSES.indexOf(now.status)
  const isOver = now.status === target && ENDS.includes(target)
  const isRefused = !nextOrderStatuses(now.status).includes(target)
  return isBack || isOver || isRefused ? `status is ${titleize(now.status)}` : ''
}

/** Why the papers of an order don't print any more; none where they do. */
function paperObstacle(seen: Standing, now?: Standing) {
  const isGone = !now || now.isUnread || (now.archived_at && !seen.archived_at)
  const isOver = now && now.status !== seen.status && ENDS.includes(now.status)
  return isGone || isOver ? newsOf(seen, now) : ''
}

/** The same for what is stuck on a parcel: a second label would send the goods twice. */
export const labelObstacle: typeof newsOf = (seen, now) =>
  now && !isSendable(now.fulfillment_status) ? newsOf(seen, now) : paperObstacle(seen, now)

/** The orders of a selection whose papers print, as they are by now, and why the others' don't. */
export function sortPapers<Row extends OrderRow>(
  seen: OrderRow[],
  read: { orders: Row[]; unread: number[] },
  obstacle: typeof newsOf = paperObstacle,
) {
  const unread = seen.filter(({ id }) => read.unread.includes(id)).map((order) => ({ ...order, isUnread: true }))
  const { going, left } = sortOut(seen, [...read.orders, ...unread], obstacle)
  return { going: read.orders.filter((order) => going.includes(order)), left }
}

/** The orders of a selection that go along, and why the others don't. */
export function sortOut(seen: Standing[], latest: Standing[], obstacle: typeof newsOf) {
  const found = seen.map((order) => {
    const now = latest.find(({ id }) => id === order.id)
    return { order: now ?? order, why: obstacle(order, now) }
  })
  return {
    going: found.flatMap(({ order, why }) => (why ? [] : [order])),
    left: found.flatMap(({ order, why }): Reason[] => (why ? [{ number: order.order_number, why }] : [])),
  }
}

/**
 * What is still to be sent for the orders that a question has named, now that it is answered: not those that have moved on
 * since, nor those that an earlier press has brought there. `count` says how many will then be there.
 */
export function stillToSend(
  asked: Standing[],
  latest: Standing[],
  obstacle: typeof newsOf,
  isThere: (now: Standing) => boolean,
) {
  const open = asked.filter(({ id }) => !latest.some((now) => now.id === id && isThere(now)))
  const { going, left } = sortOut(open, latest, obstacle)
  return { ids: going.map(({ id }) => id), count: asked.length - left.length, left }
}
