/*
 * Walks one tracking connection through its life: a refused id, connecting, clearing the token and
 * disconnecting. Each step builds on the state that the one before it left.
 */
import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'

test('a tracking service keeps its ids and gives its token away to nobody', async () => {
  const { send } = platformClient({ store: 2 })
  const read = async (provider: string) =>
    (await send('GET /v1/marketing/tracking')).data.find((one: { provider: string }) => one.provider === provider)

  // Switching the connection on further down requires this add-on.
  await send('POST /v1/billing/addons/meta/install')
  const refusal = await send('PUT /v1/marketing/tracking/meta', { config: { pixel_id: '12<script>' } })
  expect(refusal).toMatchObject({ status: 422, errors: { pixel_id: [expect.stringContaining('digits')] } })
  expect(await read('meta')).toMatchObject({ configured: false, config: {} })

  await send('PUT /v1/marketing/tracking/meta', { config: { pixel_id: '123' }, access_token: 'EAA-secret-wxyz' })
  // Sends the switch alone: the id and the token from the call before must survive it.
  await send('PUT /v1/marketing/tracking/meta', { is_enabled: true })
  const connected = { enabled: true, configured: true, config: { pixel_id: '123' }, access_token_hint: 'wxyz' }
  expect(await read('meta')).toMatchObject(connected)
  // The activity is searched as well, since each change to a connection is handed to the trail.
  expect(JSON.stringify([await read('meta'), await send('GET /v1/activity')])).not.toContain('secret')

  await send('PUT /v1/marketing/tracking/meta', { config: { pixel_id: '123' }, access_token: '' })
  expect(await read('meta')).toMatchObject({ configured: true, has_access_token: false })
  await send('DELETE /v1/marketing/tracking/meta')
  // Disconnecting clears the ids but leaves the switch as it was.
  expect(await read('meta')).toMatchObject({ enabled: true, configured: false, config: {} })
})
