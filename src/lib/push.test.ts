/*
 * Tests browser push from both ends. Subscribing and unsubscribing run against a replaced
 * PushManager, while the calls to the platform are recorded. The worker is tested twice: as a real
 * service worker that gets its messages through Chromium's DevTools protocol, and as a module
 * loaded into this page, where presses on notifications can be played. Tests share one
 * subscription variable, which is reset before each, and the worker's registration is removed
 * after each.
 */
import { visit } from 'tests/visit'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { cdp } from 'vitest/browser'
import { isPushSubscribed, subscribeToPush, unsubscribeFromPush } from './push'

const origin = window.location.origin

/** Answers Chromium's question about notifications, which nobody here can press. */
async function permitNotifications() {
  const { targetInfo } = await cdp().send('Target.getTargetInfo')
  // The permission has to be granted in the browser context that this page runs in, so its id is
  // looked up first.
  const { browserContextId } = targetInfo
  await cdp().send('Browser.grantPermissions', { permissions: ['notifications'], origin, browserContextId })
}

/** The real worker, and messages to it as Chromium's push service would bring them. */
async function startWorker() {
  // The worker of the test before may still be reported first: the newest counts.
  let registrationId = ''
  cdp().on('ServiceWorker.workerRegistrationUpdated', ({ registrations }) => {
    // Takes the last registration that is not deleted. An update that lists only deleted ones
    // keeps the id known so far.
    registrationId = registrations.findLast((one) => !one.isDeleted)?.registrationId ?? registrationId
  })
  await cdp().send('ServiceWorker.enable')
  const worker = await navigator.serviceWorker.register('/push-worker.js')
  // A delivery needs both an activated worker and a registration id. They arrive independently of
  // each other, so both are waited for.
  await expect.poll(() => [worker.active?.state, registrationId]).toEqual(['activated', expect.stringMatching(/./)])
  let shown = 0
  // Listens before observing and recording are switched on, so that no event is missed.
  cdp().on('BackgroundService.backgroundServiceEventReceived', () => void shown++)
  const service = 'notifications'
  await cdp().send('BackgroundService.startObserving', { service })
  await cdp().send('BackgroundService.setRecording', { service, shouldRecord: true })
  /** Waits until the notification is shown: Chromium forgets it when somebody asks for the list before. */
  const deliver = async (message: object) => {
    // The count is taken before the message goes out; taken afterwards, it could already include
    // this notification, and the wait would never end.
    const before = shown
    await cdp().send('ServiceWorker.deliverPushMessage', { origin, registrationId, data: JSON.stringify(message) })
    await expect.poll(() => shown).toBeGreaterThan(before)
  }
  return { worker, deliver }
}

const pushCalls = (requests: { call: string }[]) => requests.filter(({ call }) => call.includes('/push-subscriptions'))

/** Stands for the browser's own push service, which is out of reach. */
let subscription: { endpoint: string; toJSON: () => object; unsubscribe: () => Promise<void> } | null
/**
 * Being a mock, it keeps the options of each call, from which a test later reads the server key.
 */
const subscribe = vi.fn(async (_options: PushSubscriptionOptionsInit) => {
  subscription = {
    endpoint: 'https://push.example/1',
    toJSON: () => ({ endpoint: 'https://push.example/1', keys: { p256dh: 'public', auth: 'secret' } }),
    // Once this has run, getSubscription answers null, as a browser does after unsubscribing.
    unsubscribe: async () => {
      subscription = null
    },
  }
  return subscription as unknown as PushSubscription
})

beforeEach(() => {
  subscription = null
  vi.spyOn(PushManager.prototype, 'subscribe').mockImplementation((options) => subscribe(options ?? {}))
  vi.spyOn(PushManager.prototype, 'getSubscription').mockImplementation(async () => subscription as never)
})

afterEach(async () => {
  // A registration outlives the test that made it, and the test of a refused permission expects to
  // find none.
  const registration = await navigator.serviceWorker.getRegistration()
  await registration?.unregister()
})

test('a refused permission registers nothing', async () => {
  vi.spyOn(Notification, 'requestPermission').mockResolvedValue('denied')
  const { platform } = await visit('/dashboard')
  expect(await subscribeToPush()).toBe(false)
  expect(await navigator.serviceWorker.getRegistration()).toBeUndefined()
  expect(pushCalls(platform.requests)).toEqual([])
})

test('a browser is known to the platform until both have let go of each other', async () => {
  await permitNotifications()
  const { platform } = await visit('/dashboard/pos')
  expect(await subscribeToPush()).toBe(true)
  expect(await isPushSubscribed()).toBe(true)
  const key = subscribe.mock.calls[0][0].applicationServerKey as Uint8Array
  // A public key for web push is an uncompressed P-256 point: a leading 4 and two coordinates of
  // 32 bytes, 65 in all. Index 64 is the last byte, so a key that was decoded wrongly at its end
  // shows too.
  expect([key.length, key[0], key[64]]).toEqual([65, 4, 10])

  platform.switches.fail({ on: 'DELETE /v1/notifications/push-subscriptions' })
  await expect(unsubscribeFromPush()).rejects.toThrow()
  // The browser must keep its subscription when the platform could not be told, since the next
  // attempt needs the endpoint to name it.
  expect(await isPushSubscribed()).toBe(true)
  await unsubscribeFromPush()
  expect(await isPushSubscribed()).toBe(false)
  // Both attempts to unsubscribe are recorded, the failed one included, hence one POST and two
  // DELETEs.
  expect(pushCalls(platform.requests)).toEqual([
    {
      call: 'POST /v1/notifications/push-subscriptions',
      body: { endpoint: 'https://push.example/1', p256dh: 'public', auth: 'secret' },
    },
    ...Array(2).fill({
      call: 'DELETE /v1/notifications/push-subscriptions',
      body: { endpoint: 'https://push.example/1' },
    }),
  ])
})

test('whoever signs in takes over the alerts of a browser whose last session ended by itself', async () => {
  // Worker and subscription exist before the app opens, and nobody calls subscribeToPush here. The
  // POST must therefore come from the app's own start.
  await navigator.serviceWorker.register('/push-worker.js')
  await subscribe({})
  const { platform } = await visit('/dashboard')
  await expect
    .poll(() => pushCalls(platform.requests))
    .toEqual([expect.objectContaining({ call: expect.stringMatching(/^POST/) })])
})

test('the worker takes over the open pages, and shows what arrives', async () => {
  await permitNotifications()
  const { worker, deliver } = await startWorker()
  // This page was loaded without the worker. It gets a controller without a reload only because
  // the worker claims open pages when it activates.
  await expect.poll(() => navigator.serviceWorker.controller === worker.active).toBe(true)

  // An empty message still has to show something: the default title and an empty body.
  await deliver({})
  await deliver({ title: 'New order', body: 'ORD-1 for 100.00', reference_type: 'order', reference_id: '15' })
  const icon = `${origin}/notification-icon.png`
  expect(await worker.getNotifications()).toMatchObject([
    { title: 'New notification', body: '', icon },
    { title: 'New order', body: 'ORD-1 for 100.00', icon, data: { reference_type: 'order', reference_id: '15' } },
  ])
})

/** Presses a notification in a worker that this page plays, while one page or none is in its hands. */
async function press(data: unknown, page?: { focus: () => void; navigate: (address: string) => Promise<unknown> }) {
  const openWindow = vi.fn()
  // In this page the worker's self is the window, so its clients are put there. The handler looks
  // them up at each press, which lets every call bring its own page and openWindow.
  vi.stubGlobal('clients', { matchAll: async () => (page ? [page] : []), openWindow })
  // Loading the module adds its listeners to the window. Repeated imports run it once, so one
  // press is not handled twice.
  await import('./push-worker')
  let done: unknown
  const notification = { close: vi.fn(), data }
  const waitUntil = (work: unknown) => {
    done = work
  }
  // Dispatching runs the handler synchronously, so the promise given to waitUntil is already in
  // hand when it is awaited below.
  window.dispatchEvent(Object.assign(new Event('notificationclick'), { notification, waitUntil }))
  await done
  expect(notification.close).toHaveBeenCalledOnce()
  return openWindow
}

test.each([
  [{ reference_type: 'order', reference_id: '15' }, '/dashboard/orders/detail?id=15'],
  [{ reference_type: 'payment_link', reference_id: 7 }, '/dashboard/accounting/payment-links'],
  [{}, '/dashboard'],
])('a press on a notification about %o leads to %s', async (data, address) => {
  expect(await press(data)).toHaveBeenCalledExactlyOnceWith(address)

  // An open page is focused and led to the address, and no second window opens.
  const page = { focus: vi.fn(), navigate: vi.fn().mockResolvedValue(null) }
  expect(await press(data, page)).not.toHaveBeenCalled()
  expect(page.focus).toHaveBeenCalledBefore(page.navigate)
  expect(page.navigate).toHaveBeenCalledWith(address)

  // When the page refuses to be led, the worker falls back to opening a window, exactly once.
  page.navigate.mockRejectedValue(new TypeError('This page can’t be led'))
  expect(await press(data, page)).toHaveBeenCalledExactlyOnceWith(address)
})
