import { countOf } from '@/lib/count-of'
import { addDays } from '../../core/clock'
import { shopTime } from '../../core/shop-time'
import type { Shop } from '../../core/world'
import { zoneOf } from '../../records/delivery'
import { duesOf, isBeingChecked, type OrderRecord, orders } from '../../records/orders'
import { settings } from '../../records/settings'
import { isInstalled } from '../billing/addons'
import { fraudVerdict } from '../fraud/fraud'
import { log } from '../orders/orders'
import { closedReason, destinationOf, dispatch } from './dispatch'

/** An order that may book its own courier: placed by a buyer on the web, or at the counter. */
interface Waiting {
  origin: 'online' | 'pos'
  placed: Date
}

/** The orders that wait for the moment at which they book their courier. */
const waiting = (shop: Shop) => shop.value('waiting-for-courier', () => new Map<number, Waiting>())

/** Whether the shop wants couriers booked by themselves, and has what does it. */
const isAutomatic = (shop: Shop, origin: Waiting['origin']) =>
  isInstalled(shop, 'delivery_automation') && settings(shop)[`auto_dispatch_${origin}`]

/** Whether the wait after an order, or the daily run that follows it, has come. */
function isDue(shop: Shop, placed: Date) {
  const { auto_dispatch_timing, auto_dispatch_delay_minutes, auto_dispatch_daily_at } = settings(shop)
  if (auto_dispatch_timing === 'per_order') {
    return shop.now().getTime() >= placed.getTime() + auto_dispatch_delay_minutes * 60_000
  }
  const [day, time] = shopTime(shop, placed).split('T')
  const run = auto_dispatch_daily_at || '18:00'
  return shopTime(shop) >= `${time > run ? addDays(day, 1) : day}T${run}`
}

/** Why somebody has to look at an order first. What the dispatch itself refuses is refused there. */
function doubtAbout(shop: Shop, order: OrderRecord) {
  const { phone, location } = destinationOf(shop, order)
  const { fraud_total_count: total, fraud_success_count: accepted } = fraudVerdict(phone)
  const least = settings(shop).auto_dispatch_min_delivery_rate
  if (order.checkout?.requires_online_payment && duesOf(order).payment_status !== 'paid') {
    return 'It was to be paid online first'
  }
  if (total > 0 && (accepted / total) * 100 < least) {
    return `The buyer accepted ${accepted} of ${countOf(total, 'parcel')}, which is below ${least}%`
  }
  return location && !zoneOf(shop, location.id) ? 'No shipping zone covers the address' : null
}

/** Hands an order over with nobody looking. One that can't go is left to the shop for good, with the reason. */
function handOver(shop: Shop, order: OrderRecord, doubt: string | null = null) {
  const reason = doubt ?? dispatch(shop, [order.id], false).blocked[0]?.reason
  // What somebody has sent, given up or made a pickup meanwhile waits for nobody.
  if (!reason || closedReason(shop, order)) return
  // Neither stock nor books follow that, so nothing can refuse it.
  Object.assign(order, { fulfillment_status: 'dispatch_failed', dispatch_error: reason })
  log(shop, order, 'fulfillment_changed', `No courier was booked: ${reason}`, null)
}

/** Books the couriers whose time has come. */
export function bookDueCouriers(shop: Shop) {
  for (const [id, one] of waiting(shop)) {
    const { origin, placed } = one
    const order = orders(shop).get(id)
    const isWanted = order && isAutomatic(shop, origin)
    if (isWanted && !isDue(shop, placed)) continue
    if (isWanted && isBeingChecked(order)) {
      // Its buyer would be asked for the same money at the door. Nothing leaves between two daily runs.
      if (settings(shop).auto_dispatch_timing === 'daily') one.placed = shop.now()
      continue
    }
    waiting(shop).delete(id)
    if (isWanted) handOver(shop, order, doubtAbout(shop, order))
  }
}

/** Books the courier of a sale at once, as the cashier wants it. With a payment to check it goes like any other sale. */
export function bookCourierNow(shop: Shop, order: OrderRecord) {
  if (isBeingChecked(order)) bookCourierByItself(shop, order, 'pos')
  // Nobody has seen a flag yet: such an order waits for somebody who does.
  else handOver(shop, order)
}

/** Lets an order that was just placed book its own courier, at once or later, if the shop's settings say so. */
export function bookCourierByItself(shop: Shop, order: OrderRecord, origin: Waiting['origin']) {
  if (order.fulfillment_type !== 'delivery' || !isAutomatic(shop, origin)) return
  waiting(shop).set(order.id, { origin, placed: shop.now() })
  bookDueCouriers(shop)
}
