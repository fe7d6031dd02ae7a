import type { Platform } from 'platform/platform'
import { handOff } from 'platform/resources/auth'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'

const makeCode = ({ world }: Platform) => handOff([...world.shops.values()][1], 'one-time')

test('a hand-off code opens its shop in place of whoever was signed in', async () => {
  const { loads, platform } = await visit('/impersonate?code=one-time', { as: 'rafi.demo', before: makeCode })
  await expect.poll(() => loads.replace).toHaveBeenCalledExactlyOnceWith('/dashboard')
  expect(localStorage.getItem('store_id')).toBe('2')
  expect(platform.world.sessions.get(localStorage.getItem('auth_token') ?? '')?.user_id).toBe(1)
  expect(platform.requests).toEqual([{ call: 'POST /v1/auth/impersonate/redeem', body: { code: 'one-time' } }])
})

test.each([
  ['?code=spent', 'This sign-in link has been used or has expired.', 1],
  ['', 'This link is missing its sign-in code. Start again from the admin panel.', 0],
])('the link "%s" opens nothing and says why', async (query, reason, requests) => {
  const { screen, platform } = await visit(`/impersonate${query}`, { as: null })
  await expect.element(screen.getByRole('alert')).toHaveTextContent(`Sign-in link not usable${reason}`)
  expect(platform.requests).toHaveLength(requests)
  expect(localStorage.getItem('auth_token')).toBeNull()
})
