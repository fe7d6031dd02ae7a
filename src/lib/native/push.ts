import { type PluginListenerHandle, registerPlugin } from '@capacitor/core'
import { post, remove } from '@/lib/api'
import type { NotificationReference } from '@/lib/notifications'
import { getToken } from '@/lib/session'
import { stopper } from './listening'

type Permission = 'granted' | 'denied' | 'prompt' | 'prompt-with-rationale'

interface PushPlugin {
  checkPermissions(): Promise<{ receive: Permission }>
  requestPermissions(): Promise<{ receive: Permission }>
  createChannel(channel: typeof CHANNEL): Promise<void>
  /** The token arrives as an event. */
  register(): Promise<void>
  addListener(event: 'registration', hear: (token: { value: string }) => void): Promise<PluginListenerHandle>
  addListener(event: 'registrationError', hear: () => void): Promise<PluginListenerHandle>
  addListener(
    event: 'pushNotificationActionPerformed',
    hear: (press: { notification: { data: NotificationReference } }) => void,
  ): Promise<PluginListenerHandle>
}

const plugin = registerPlugin<PushPlugin>('PushNotifications')

const CHANNEL = {
  id: 'marquelo_alerts',
  name: 'Order & payment alerts',
  description: 'New orders, payments and delivery updates for your store',
  /** With a sound, and over whatever is on screen. */
  importance: 5,
  /** Readable on the locked screen. */
  visibility: 1,
  vibration: true,
  lights: true,
}

const DEVICES = '/v1/notifications/device-tokens'
const DEVICE = { platform: 'android' }

/** What this phone remembers: that the platform knows it, and that its user wants no alerts. */
const REGISTERED = 'native_push_registered'
const UNWANTED = 'native_push_off'

function remember(key: string, isSo: boolean) {
  try {
    if (isSo) localStorage.setItem(key, '1')
    else localStorage.removeItem(key)
  } catch {
    // No room left: alerts work all the same.
  }
}

const TOKEN_PATIENCE = 15_000

/** The address under which push messages reach this phone; null when none is to be had. */
function pushToken() {
  return new Promise<string | null>((resolve) => {
    const answer = (token: string | null) => {
      clearTimeout(timer)
      stopToken()
      stopError()
      resolve(token)
    }
    const timer = setTimeout(answer, TOKEN_PATIENCE, null)
    const stopToken = stopper(plugin.addListener('registration', ({ value }) => answer(value)))
    const stopError = stopper(plugin.addListener('registrationError', () => answer(null)))
    plugin.register().catch(() => answer(null))
  })
}

const permission = async () => (await plugin.checkPermissions()).receive

async function askPermission() {
  const current = await permission()
  return current.startsWith('prompt') ? (await plugin.requestPermissions()).receive : current
}

/** Turns on alerts for this phone. Answers false when the user refuses them, or the phone can't receive any. */
export async function registerNativePush() {
  remember(UNWANTED, false)
  const token = (await askPermission()) === 'granted' ? await channelAndToken() : null
  if (!token) {
    remember(REGISTERED, false)
    return false
  }
  await post(DEVICES, { token, ...DEVICE })
  remember(REGISTERED, true)
  return true
}

async function channelAndToken() {
  // It may exist from an earlier time.
  await plugin.createChannel(CHANNEL).catch(() => {})
  return pushToken()
}

/** At every start and sign-in: the token may have changed since the last one. Asks nothing and never fails. */
export async function refreshNativePush() {
  try {
    const isWanted = getToken() !== null && localStorage.getItem(UNWANTED) === null
    if (isWanted && (await permission()) === 'granted') await registerNativePush()
  } catch {
    // The next start tries again.
  }
}

/** Ends them until the next sign-in. */
export async function forgetPhone() {
  await remove(DEVICES, DEVICE)
  remember(REGISTERED, false)
}

/** Turns them off, and keeps them off. */
export async function unregisterNativePush() {
  await forgetPhone()
  remember(UNWANTED, true)
}

export const isNativePushEnabled = async () =>
  localStorage.getItem(REGISTERED) === '1' && (await permission()) === 'granted'

/** A press on a delivered notification. Answers the way to stop listening. */
export const onNotificationPress = (hear: (reference: NotificationReference) => void) =>
  stopper(plugin.addListener('pushNotificationActionPerformed', ({ notification }) => hear(notification.data)))
