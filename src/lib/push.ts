import { get, post, remove } from './api'
import { shell } from './native/shell'

/** Served at the site's root, so that it answers for every page. */
const WORKER = '/push-worker.js'
const SUBSCRIPTIONS = '/v1/notifications/push-subscriptions'

/** The Android app receives its messages without a browser's help. */
const loadNative = () => import('./native/push')

const isSupported = () => 'serviceWorker' in navigator && 'PushManager' in window

const currentSubscription = async () =>
  (await navigator.serviceWorker.getRegistration())?.pushManager.getSubscription() ?? null

/** The platform's public key as the browser takes it; it comes as base64url without padding. */
function keyBytes(key: string) {
  const text = atob(
    key
      .padEnd(Math.ceil(key.length / 4) * 4, '=')
      .replaceAll('-', '+')
      .replaceAll('_', '/'),
  )
  return Uint8Array.from(text, (letter) => letter.charCodeAt(0))
}

/** Turns on alerts for this device. Answers false where they are not supported, or the user refused them. */
export async function subscribeToPush() {
  if (shell.isActive()) return (await loadNative()).registerNativePush()
  if (!isSupported() || (await Notification.requestPermission()) !== 'granted') return false
  await navigator.serviceWorker.register(WORKER)
  const { pushManager } = await navigator.serviceWorker.ready
  const { key } = await get<{ key: string }>('/v1/notifications/vapid-public-key')
  await register(await pushManager.subscribe({ userVisibleOnly: true, applicationServerKey: keyBytes(key) }))
  return true
}

/** Tells the platform where the alerts for whoever is signed in go. */
function register(subscription: PushSubscription) {
  const { endpoint, keys } = subscription.toJSON()
  return post(SUBSCRIPTIONS, { endpoint, p256dh: keys?.p256dh, auth: keys?.auth })
}

/**
 * At every start: the platform may never have heard of this browser, or only in the name of somebody whose session has
 * ended by itself. The Android app does the same.
 */
export async function refreshPush() {
  const subscription = !shell.isActive() && isSupported() && (await currentSubscription())
  if (subscription) await register(subscription)
}

export async function isPushSubscribed() {
  if (shell.isActive()) return (await loadNative()).isNativePushEnabled()
  return 'serviceWorker' in navigator && (await currentSubscription()) !== null
}

/** Ends them until somebody signs in again. Where the platform can't be told, the browser stays subscribed. */
export async function stopPush() {
  if (shell.isActive()) return (await loadNative()).forgetPhone()
  if (!isSupported()) return
  const subscription = await currentSubscription()
  if (!subscription) return
  await remove(SUBSCRIPTIONS, { endpoint: subscription.endpoint })
  await subscription.unsubscribe()
}

/** Turns them off, by the user's wish. */
export const unsubscribeFromPush = async () =>
  shell.isActive() ? (await loadNative()).unregisterNativePush() : stopPush()
