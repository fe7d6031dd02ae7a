import type { Shop } from '../../core/world'
import { devices, notifications, type Reference, subscriptions, TEAM } from '../../records/notifications'
import { isMuted } from '../../records/push-preferences'
import { logMessage } from './message-log'

/**
 * Tells the whole team what has happened: a line in the inbox, and an alert in every open dashboard.
 * The body is a sentence with its reference and amount: "Payment 1250.00 received for order ORD-1042".
 */
export function notify(shop: Shop, action: string, body: string, reference?: Reference) {
  notifications(shop).add({
    action,
    body,
    created_at: shop.stamp(),
    read_at: null,
    reference_type: reference?.type,
    reference_id: reference?.id,
  })
  shop.world.publish({ shop_id: shop.id, name: 'notification.created', data: { action, body } })
  logMessage(shop, { channel: 'realtime', action, body, recipient: TEAM })
  push(shop, action, body)
}

/** Alerts everybody who has a device for that, except those who muted the event. */
export function push(shop: Shop, action: string, body: string) {
  const { sessions, users } = shop.world
  const owners = [
    ...subscriptions(shop)
      .all()
      .map((one) => one.user_id),
    ...devices(shop)
      .all()
      .map((one) => sessions.get(one.session)?.user_id),
  ]
  for (const { user_id } of shop.members.where((one) => one.is_active && owners.includes(one.user_id))) {
    const skipped =
      isMuted(shop.world, user_id, action) && ({ status: 'skipped', error: 'Muted by its user.' } as const)
    logMessage(shop, { channel: 'push', action, body, recipient: users.find(user_id).name, ...skipped })
  }
}
