// Shows push messages while no page is open, and leads a press on one to the page of its record.

self.addEventListener('activate', (event) => event.waitUntil(self.clients.claim()))

self.addEventListener('push', (event) => {
  const { title, body, reference_type, reference_id } = event.data?.json() ?? {}
  event.waitUntil(
    self.registration.showNotification(title || 'New notification', {
      body: body || '',
      icon: '/notification-icon.png',
      badge: '/notification-icon.png',
      data: { reference_type, reference_id },
    }),
  )
})

// The rule of notificationHref in src/lib/notifications.ts, which a worker can't import: change both.
function addressOf({ reference_type, reference_id } = {}) {
  const id = Number(reference_id)
  if (!Number.isSafeInteger(id) || id <= 0) return '/dashboard'
  if (reference_type === 'order') return `/dashboard/orders/detail?id=${id}`
  if (reference_type === 'payment_link') return '/dashboard/accounting/payment-links'
  return '/dashboard'
}

async function show(address) {
  const windows = await self.clients.matchAll({ type: 'window', includeUncontrolled: true })
  const open = windows.find((one) => 'focus' in one && 'navigate' in one)
  try {
    await open.focus()
    await open.navigate(address)
  } catch {
    // There is none, or it can't be led anywhere.
    await self.clients.openWindow(address)
  }
}

self.addEventListener('notificationclick', (event) => {
  event.notification.close()
  event.waitUntil(show(addressOf(event.notification.data)))
})
