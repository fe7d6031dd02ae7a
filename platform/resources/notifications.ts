import type { Notification } from '@/lib/notifications'
import { channelOf, signChannel } from '../core/channels'
import { define } from '../core/module'
import { forbidden } from '../core/refusal'
import type { Shop } from '../core/world'

const notifications = (shop: Shop) => shop.table<Notification>('notifications', 'This notification')

/** Where a browser receives push messages. */
interface PushSubscription {
  id: number
  user_id: number
  endpoint: string
  p256dh: string
  auth: string
}

/** A phone with the app. */
interface DeviceToken {
  id: number
  session: string
  token: string
  platform: string
}

const subscriptions = (shop: Shop) => shop.table<PushSubscription>('push-subscriptions')
const devices = (shop: Shop) => shop.table<DeviceToken>('device-tokens')

interface Reference {
  type: 'order' | 'payment_link'
  id: number
}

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
}

export default define({
  routes: {
    'GET /v1/notifications': ({ shop }) => ({
      data: notifications(shop)
        .newest()
        .sort((a, b) => b.created_at.localeCompare(a.created_at)),
    }),
    'POST /v1/notifications/{id}/read': ({ shop, id }) => {
      const notification = notifications(shop).find(id)
      notification.read_at ??= shop.stamp()
      return { data: notification }
    },
    'GET /v1/notifications/vapid-public-key': () => ({ key: PUSH_KEY }),
    'POST /v1/notifications/push-subscriptions': ({ shop, user, body }) => {
      const { endpoint, p256dh, auth } = body
      const known = subscriptions(shop).first((one) => one.endpoint === endpoint)
      if (known) subscriptions(shop).remove(known.id)
      return { data: subscriptions(shop).add({ user_id: user.id, endpoint, p256dh, auth }) }
    },
    'DELETE /v1/notifications/push-subscriptions': ({ shop, user, body }) => {
      const known = subscriptions(shop).first((one) => one.endpoint === body.endpoint && one.user_id === user.id)
      if (known) subscriptions(shop).remove(known.id)
    },
    'POST /v1/notifications/device-tokens': ({ shop, token: session, body }) => {
      const known = devices(shop).first((one) => one.token === body.token)
      if (known) devices(shop).remove(known.id)
      return { data: devices(shop).add({ session, token: body.token, platform: body.platform }) }
    },
    'DELETE /v1/notifications/device-tokens': ({ shop, token: session, body }) => {
      for (const device of devices(shop).where((one) => one.session === session && one.platform === body.platform)) {
        devices(shop).remove(device.id)
      }
    },
    'POST /v1/notifications/broadcast-auth': async ({ world, user, request }) => {
      const form = new URLSearchParams(await request.text())
      const channel = form.get('channel_name') ?? ''
      if (!world.shopsOf(user).some((shop) => channelOf(shop.id) === channel)) throw forbidden()
      return { auth: `local:${await signChannel(world, form.get('socket_id') ?? '', channel)}` }
    },
  },
  seed: (shop) => {
    const now = shop.now().getTime()
    for (const [minutesAgo, action, body, isRead] of INBOX) {
      const created_at = new Date(now - minutesAgo * 60_000).toISOString()
      notifications(shop).add({ action, body, created_at, read_at: isRead ? created_at : null })
    }
  },
})

/** Public half of a key pair whose private half nobody keeps: no push message ever leaves this platform. */
const PUSH_KEY = 'BO9qhSD2pwdMEjqh1ljFzxatM9h47JH5yMvEE-P6hcv3DG2BbdMqnt1NITt7CvzEZModk5zAxy7kevToXU6ABAo'

const HOUR = 60
const DAY = 24 * HOUR

/** How many minutes ago, what, the sentence, and whether somebody has read it. */
const INBOX: [number, string, string, boolean?][] = [
  [2, 'order.placed', 'New order ORD-10486 for 4720.00'],
  [18, 'payment.received', 'Payment 1000.00 received for order ORD-10486'],
  [55, 'order_link.requested', 'Checkout link requested for order ORD-10483'],
  [2 * HOUR, 'order.cancelled', 'Order ORD-10479 cancelled'],
  [3 * HOUR, 'payment_link.paid', 'Payment link paid — 2650.00 for ORD-10482'],
  [5 * HOUR, 'order.fulfilled', 'Order ORD-10481 delivered'],
  [DAY, 'order.returned', 'Parcel returned for order ORD-10474'],
  [DAY + 2 * HOUR, 'order.partially_delivered', 'Order ORD-10472 partially delivered'],
  [DAY + 3 * HOUR, 'payment_link.requested', 'Payment link requested — 3150.00 for ORD-10482'],
  [DAY + 5 * HOUR, 'order.refunded', 'Refund 890.00 paid for order ORD-10468'],
  [3 * DAY, 'otp.requested', 'A one-time code was sent to the shop’s phone'],
  [60 * DAY, 'store.setup_guide', 'Add your first product to start selling', true],
  [60 * DAY, 'store.welcome', 'Welcome to Marquelo! Your shop is open', true],
]
