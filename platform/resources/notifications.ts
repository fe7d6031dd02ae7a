/*
 * Serves the shop's inbox, keeps the browsers and devices that want notifications, and signs the
 * access to live channels. Reading marks a notification for the shop as a whole. Browsers are kept
 * by user and devices by session, and registering either again replaces its old record. The seed
 * runs after orders and payment links, because it writes its news about records found there, each
 * both in the inbox and in the message log.
 */
import type { Notification } from '@/data/shell/notifications'
import { channelOf, signChannel } from '../core/channels'
import { define } from '../core/module'
import { latestFirst } from '../core/query'
import { forbidden } from '../core/refusal'
import type { Shop } from '../core/world'
import { amountText } from '../engines/books/amount-text'
import { logMessage } from '../engines/messages/message-log'
import { devices, notifications, subscriptions, TEAM } from '../records/notifications'
import { type OrderRecord, orders } from '../records/orders'
import { paymentLinks } from '../records/payment-links'

/** Every page reads the inbox whole, and again with each event, so it doesn't grow with the shop. */
const NEWEST = 300

export default define({
  routes: {
    'GET /v1/notifications': ({ shop }) => ({
      data: notifications(shop).newest().sort(latestFirst).slice(0, NEWEST),
    }),
    'POST /v1/notifications/{id}/read': ({ shop, id }) => {
      const notification = notifications(shop).find(id)
      // The first reading counts: a second call leaves the time as it was.
      notification.read_at ??= shop.stamp()
      return { data: notification }
    },
    'GET /v1/notifications/vapid-public-key': () => ({ key: PUSH_KEY }),
    'POST /v1/notifications/push-subscriptions': ({ shop, user, body }) => {
      const { endpoint, p256dh, auth } = body
      // Looked up without regard to the user, so a browser passes to whoever subscribed with it
      // last and has one record only.
      const known = subscriptions(shop).first((one) => one.endpoint === endpoint)
      if (known) subscriptions(shop).remove(known.id)
      return { data: subscriptions(shop).add({ user_id: user.id, endpoint, p256dh, auth }) }
    },
    'DELETE /v1/notifications/push-subscriptions': ({ shop, user, body }) => {
      // Unlike subscribing, this touches only the user's own record; an endpoint of somebody else
      // is left alone without an error.
      const known = subscriptions(shop).first((one) => one.endpoint === body.endpoint && one.user_id === user.id)
      if (known) subscriptions(shop).remove(known.id)
    },
    'POST /v1/notifications/device-tokens': ({ shop, token: session, body }) => {
      // The call's own token is renamed to `session` here, to keep it apart from the device token
      // in the body.
      const known = devices(shop).first((one) => one.token === body.token)
      if (known) devices(shop).remove(known.id)
      return { data: devices(shop).add({ session, token: body.token, platform: body.platform }) }
    },
    'DELETE /v1/notifications/device-tokens': ({ shop, token: session, body }) => {
      // Goes by session and platform, not by device token, so several records may be removed at
      // once.
      for (const device of devices(shop).where((one) => one.session === session && one.platform === body.platform)) {
        devices(shop).remove(device.id)
      }
    },
    'POST /v1/notifications/broadcast-auth': async ({ world, user, request, body }) => {
      // A request body can be read only once. If it was read already, the parsed body is used;
      // otherwise it is read here as form fields.
      const { channel_name: channel = '', socket_id = '' } = request.bodyUsed
        ? body
        : Object.fromEntries(new URLSearchParams(await request.text()))
      // Signing comes after this check, so a user gets a signature only for the channel of a shop
      // they belong to.
      if (!world.shopsOf(user).some((shop) => channelOf(shop.id) === channel))
        throw forbidden('You do not belong to this store.')
      // The signature is made from the socket id and the channel together.
      const auth = `local:${await signChannel(world, String(socket_id), channel)}`
      return () => ({ auth })
    },
  },
  // The constants it uses stand further down, which works because they are read when the seed
  // runs, not while the module loads.
  seed: (shop) => {
    const add = (minutesAgo: number, action: string, body: string, reference: Partial<Notification> = {}) => {
      const created_at = new Date(shop.now().getTime() - minutesAgo * 60_000).toISOString()
      // Older than 7 days counts as read at the moment it came: the news of 60 days ago is read,
      // that of 3 days ago is not.
      const isOld = minutesAgo > 7 * DAY
      notifications(shop).add({ action, body, created_at, read_at: isOld ? created_at : null, ...reference })
      // The same time goes into the log, so both places show the news at one moment.
      logMessage(shop, { channel: 'realtime', action, body, recipient: TEAM, created_at })
    }
    for (const [minutesAgo, action, isIt, sentence] of ORDER_NEWS) {
      // Takes the newest order that fits. One order may serve several sentences, and a sentence
      // that fits no order is skipped.
      const order = orders(shop).newest().find(isIt)
      if (order) add(minutesAgo, action, sentence(order, shop), { reference_type: 'order', reference_id: order.id })
    }
    const [link] = paymentLinks(shop).all()
    // Without a payment link this is undefined, and the default of `add` then leaves the reference
    // out; the two notices are written all the same.
    const about = link && { reference_type: 'payment_link', reference_id: link.id }
    // 1440 + 240 = 1680 minutes ago, two hours before the payment below.
    add(DAY + 4 * HOUR, 'payment_link.requested', `Payment link requested — ${amountText(shop, link?.amount)}`, about)
    add(DAY + 2 * HOUR, 'payment_link.paid', `Payment link paid — ${amountText(shop, link?.amount)}`, about)
    add(3 * DAY, 'otp.requested', 'A one-time code was sent to the shop’s phone')
    add(60 * DAY, 'store.setup_guide', 'Add your first product to start selling')
    add(60 * DAY, 'store.welcome', 'Welcome to Marquelo! Your shop is open')
  },
  after: ['orders', 'payment-links'],
})

/** Public half of a key pair whose private half nobody keeps: no push message ever leaves this platform. */
const PUSH_KEY = 'BO9qhSD2pwdMEjqh1ljFzxatM9h47JH5yMvEE-P6hcv3DG2BbdMqnt1NITt7CvzEZModk5zAxy7kevToXU6ABAo'

/**
 * Counted in minutes, so DAY is 1440. Both must stay above ORDER_NEWS, which reads them while the
 * module loads.
 */
const HOUR = 60
const DAY = 24 * HOUR

/** How many minutes ago, what, to which kind of order, and the sentence. */
const ORDER_NEWS: [number, string, (order: OrderRecord) => boolean, (order: OrderRecord, shop: Shop) => string][] = [
  [
    2,
    'order.placed',
    (o) => o.status === 'pending',
    (o, shop) => `New order ${o.order_number} for ${amountText(shop, o.total)}`,
  ],
  [
    18,
    'payment.received',
    (o) => o.payments.length > 0,
    (o, shop) => `Payment ${amountText(shop, o.payments[0].amount)} received for order ${o.order_number}`,
  ],
  [
    55,
    'order_link.requested',
    (o) => o.checkout !== null,
    (o) => `Checkout link requested for order ${o.order_number}`,
  ],
  [2 * HOUR, 'order.cancelled', (o) => o.status === 'cancelled', (o) => `Order ${o.order_number} cancelled`],
  [
    5 * HOUR,
    'order.fulfilled',
    (o) => o.fulfillment_status === 'delivered',
    (o) => `Order ${o.order_number} delivered`,
  ],
  [
    DAY,
    'order.returned',
    (o) => o.fulfillment_status === 'returned',
    (o) => `Parcel returned for order ${o.order_number}`,
  ],
  [
    DAY + HOUR,
    'order.partially_delivered',
    (o) => o.fulfillment_status === 'partial_delivered',
    (o) => `Order ${o.order_number} partially delivered`,
  ],
  [
    DAY + 5 * HOUR,
    'order.refunded',
    (o) => o.status === 'refunded',
    (o, shop) => `Refund ${amountText(shop, o.total)} paid for order ${o.order_number}`,
  ],
]
