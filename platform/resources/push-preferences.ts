/*
 * Keeps which push events a user has muted and serves them with the fixed list of events that can
 * be switched. What is stored is the muted ones, so an event added to the list starts switched on
 * for everybody. The choice hangs on the user in the world, not on a shop, and so is the same in
 * each of their shops.
 */
import type { PushPreferences } from '@/data/settings/push-preferences'
import { define } from '../core/module'
import type { User, World } from '../core/world'
import { muted } from '../records/push-preferences'

/** Everything that can push, as its switch shows it. */
const EVENTS: PushPreferences['events'] = {
  'order.placed': { group: 'Orders', label: 'New order', description: 'Somebody has bought something.' },
  'order.cancelled': { group: 'Orders', label: 'Order cancelled', description: 'An order will not be delivered.' },
  'order_link.requested': {
    group: 'Orders',
    label: 'Checkout link made',
    description: 'A held cart can be completed by its buyer.',
  },
  'order.fulfilled': { group: 'Delivery', label: 'Order delivered', description: 'The buyer has the goods.' },
  'order.partially_delivered': {
    group: 'Delivery',
    label: 'Partly delivered',
    description: 'The buyer kept only some of the goods.',
  },
  'order.returned': { group: 'Delivery', label: 'Parcel returned', description: 'A parcel is on its way back to you.' },
  'payment.received': { group: 'Payments', label: 'Payment received', description: 'Money has come for an order.' },
  'payment_link.requested': {
    group: 'Payments',
    label: 'Payment link made',
    description: 'Somebody on your team asks a customer to pay.',
  },
  'payment_link.paid': { group: 'Payments', label: 'Payment link paid', description: 'A customer has paid by a link.' },
  'order.refunded': { group: 'Payments', label: 'Refund paid', description: 'Money went back to a buyer.' },
}

/**
 * Somebody who never saved a choice has no entry and gets an empty list, which means nothing is
 * muted.
 */
const show = (world: World, user: User): PushPreferences => ({ muted: muted(world).get(user.id) ?? [], events: EVENTS })

export default define({
  routes: {
    'GET /v1/notifications/push-preferences': ({ world, user }) => show(world, user),
    'PUT /v1/notifications/push-preferences': ({ world, user, body }) => {
      // The sent list replaces the stored one as a whole; an event left out of it is no longer
      // muted.
      muted(world).set(user.id, body.muted)
      return show(world, user)
    },
  },
})
