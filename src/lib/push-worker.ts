/// <reference lib="webworker" />
import { type NotificationReference, notificationHref } from './notifications'

/** Shows push messages while no page is open, and leads a press on one to the page of its record. */
declare const self: ServiceWorkerGlobalScope

interface PushMessage extends NotificationReference {
  title?: string
  body?: string
}

const ICON = '/notification-icon.png'

function show({ title, body, reference_type, reference_id }: PushMessage) {
  return self.registration.showNotification(title || 'New notification', {
    body: body ?? '',
    icon: ICON,
    badge: ICON,
    data: { reference_type, reference_id },
  })
}

/** Leads an open page there, else opens one. */
async function open(address: string) {
  // A press may bring one window to the front and no second, so only pages that this worker can lead are tried.
  const [page] = await self.clients.matchAll({ type: 'window' })
  if (!page) return self.clients.openWindow(address)
  await page.focus()
  return page.navigate(address).catch(() => self.clients.openWindow(address))
}

self.addEventListener('activate', (event) => event.waitUntil(self.clients.claim()))

self.addEventListener('push', (event) => event.waitUntil(show(event.data?.json() ?? {})))

self.addEventListener('notificationclick', (event) => {
  event.notification.close()
  event.waitUntil(open(notificationHref(event.notification.data ?? {}) ?? '/dashboard'))
})
