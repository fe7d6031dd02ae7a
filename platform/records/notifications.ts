import type { Notification } from '@/data/shell/notifications'
import type { Shop } from '../core/world'

export const notifications = (shop: Shop) => shop.table<Notification>('notifications', 'This notification')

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

export const subscriptions = (shop: Shop) => shop.table<PushSubscription>('push-subscriptions')

export const devices = (shop: Shop) => shop.table<DeviceToken>('device-tokens')

export interface Reference {
  type: 'order' | 'payment_link'
  id: number
}

export const TEAM = 'The whole team'
