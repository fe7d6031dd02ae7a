/*
 * Follows a referral from sign-up to the list: a second shop registers with the code of the first,
 * whose page then has to show it.
 */
import type { Platform } from 'platform/platform'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'

/** Signs up a shop the way the sign-up page does. */
async function signUp({ fetch }: Platform, referral_code: string) {
  const headers = { 'Content-Type': 'application/json' }
  const send = (path: string, body: object) =>
    fetch(new Request(`/api/v1/auth/${path}`, { method: 'POST', headers, body: JSON.stringify(body) }))
  const phone = '01712000999'
  const person = { first_name: 'Mina', last_name: 'Akter', phone, password: 'secret-123' }
  // The code has to be requested first, as the registration sends one for the same phone number.
  await send('otp/request', { identifier: phone })
  await send('register', { ...person, identifier: phone, code: '123456', store_name: 'Mina Crafts', referral_code })
}

test('a shop that signed up by the link stands in the list', async () => {
  // Signs up with DEMO while the link shows demo, so the test also needs the platform to take
  // codes in either case.
  await visit('/dashboard/refer', { before: (platform) => signUp(platform, 'DEMO') })
  await expect.element(page.getByText(/\/register\?ref=demo$/)).toBeVisible()
  await expect.element(page.getByRole('row').filter({ hasText: 'Mina Crafts' })).toHaveTextContent('Signed up')
})
