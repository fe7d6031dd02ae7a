/*
 * Runs the phone's alert registration against a simulated phone and platform, and checks the
 * answers as well as the calls that reach the device-token address. Each test opens the app anew
 * through one helper, then changes permission, session or platform before it calls the push
 * functions. Registration state lives in localStorage, so the order of calls within a test
 * matters.
 */
import { startPhone } from 'tests/phone'
import { visit } from 'tests/visit'
import { expect, test, vi } from 'vitest'
import { clearToken } from '@/lib/session'

const POST = 'POST /v1/notifications/device-tokens'
const DELETE = 'DELETE /v1/notifications/device-tokens'

/** The app at a start where nobody has answered the question about notifications. */
async function openApp() {
  const phone = startPhone()
  const { checkPermissions, requestPermissions } = phone.PushNotifications
  checkPermissions.mockReturnValue({ receive: 'prompt' })
  // Granting also changes what later checks answer, so a renewal finds the permission given and
  // needs no second question.
  requestPermissions.mockImplementation(() => {
    checkPermissions.mockReturnValue({ receive: 'granted' })
    return { receive: 'granted' }
  })
  const { platform, address } = await visit('/dashboard')
  await phone.started()
  const calls = () => platform.requests.filter(({ call }) => call.endsWith('/device-tokens'))
  // Imported after the phone has started, because the module registers its plugin as soon as it
  // loads.
  return { phone, platform, address, calls, ...(await import('./push')) }
}

test('alerts are turned on with one question, and renewed at every start until the user turns them off', async () => {
  const { phone, address, calls, ...push } = await openApp()
  // Permission still stands at "prompt", and a refresh neither asks for it nor registers without
  // it.
  await push.refreshNativePush()
  expect(calls()).toEqual([])

  expect(await push.registerNativePush()).toBe(true)
  expect(await push.isNativePushEnabled()).toBe(true)
  await push.refreshNativePush()
  const registered = { call: POST, body: { token: 'token-of-this-phone', platform: 'android' } }
  // One call comes from turning alerts on, the other from the refresh, which sends the token again
  // even though it is unchanged.
  expect(calls()).toEqual([registered, registered])
  expect(phone.PushNotifications.requestPermissions).toHaveBeenCalledOnce()
  expect(phone.PushNotifications.createChannel).toHaveBeenCalledWith(
    expect.objectContaining({ id: 'marquelo_alerts', importance: 5, visibility: 1 }),
  )

  // Signing out ends them only until the next sign-in.
  await push.forgetPhone()
  expect(await push.isNativePushEnabled()).toBe(false)
  await push.refreshNativePush()
  expect(await push.isNativePushEnabled()).toBe(true)

  await push.unregisterNativePush()
  await push.refreshNativePush()
  // The first four calls are two POSTs, the DELETE of forgetPhone and the POST of the refresh
  // after it. What is left is the DELETE of unregisterNativePush, so the last refresh sent
  // nothing.
  expect(calls().slice(4)).toEqual([{ call: DELETE, body: { platform: 'android' } }])
  expect(await push.isNativePushEnabled()).toBe(false)
  // A press on an alert that had arrived before still leads to its record.
  phone.pressNotification({ reference_type: 'order', reference_id: '12' })
  await expect.poll(address).toBe('/dashboard/orders/detail?id=12')
})

test('a platform that can’t be told leaves the alerts on', async () => {
  const { platform, ...push } = await openApp()
  await push.registerNativePush()
  // The DELETE comes before anything is written to localStorage, so its failure leaves the
  // registered mark in place and sets no "unwanted" mark.
  platform.switches.fail({ on: DELETE })
  await expect(push.unregisterNativePush()).rejects.toThrow()
  expect(await push.isNativePushEnabled()).toBe(true)
})

test('permission that was taken back in the phone’s settings turns them off', async () => {
  const { phone, ...push } = await openApp()
  await push.registerNativePush()
  // The registered mark is still stored here; the answer turns false because the permission is
  // read afresh each time.
  phone.PushNotifications.checkPermissions.mockReturnValue({ receive: 'denied' })
  expect(await push.isNativePushEnabled()).toBe(false)
})

test('without a session no start registers the phone', async () => {
  const { phone, calls, ...push } = await openApp()
  // With permission granted, the missing session is what keeps the refresh from registering.
  phone.PushNotifications.checkPermissions.mockReturnValue({ receive: 'granted' })
  clearToken()
  await push.refreshNativePush()
  expect(calls()).toEqual([])
})

// The last column is how many milliseconds the clock is moved: a refusal answers without waiting,
// a missing token only once the 15,000 of pushToken are over.
test.each([
  ['refuses', { receive: 'denied' }, 0],
  ['has no token to give', { receive: 'granted' }, 15_000],
])('a phone that %s receives no alerts', async (_, answer, patience) => {
  const { phone, calls, ...push } = await openApp()
  phone.PushNotifications.requestPermissions.mockReturnValue(answer)
  phone.PushNotifications.register.mockReturnValue(undefined)
  // The clock is faked before registering begins, so that the timeout of pushToken is set on it.
  vi.useFakeTimers()
  // Not awaited yet: without a token it would wait for a timer that only the next step moves.
  const registering = push.registerNativePush()
  await vi.advanceTimersByTimeAsync(patience)
  expect(await registering).toBe(false)
  expect(calls()).toEqual([])
  vi.useRealTimers()
})
