import type { Platform } from 'platform/platform'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { describeOffer } from './referral'

type Screen = Awaited<ReturnType<typeof visit>>['screen']

const press = (screen: Screen, name: string) => screen.getByRole('button', { name, exact: true }).click()

async function enterDetails(screen: Screen, phone: string) {
  await screen.getByLabelText('First Name').fill('Ayesha')
  await screen.getByLabelText('Last Name').fill('Rahman')
  await screen.getByLabelText('Phone Number').fill(phone)
  await screen.getByLabelText('Password').fill('long-enough')
  await press(screen, 'Continue')
}

async function enterCode(screen: Screen) {
  await screen.getByLabelText('Verification Code').fill('১২৩৪৫৬')
  await press(screen, 'Verify Code')
}

async function chooseLogo(screen: Screen) {
  const canvas = document.createElement('canvas')
  canvas.getContext('2d')?.fillRect(0, 0, 300, 150)
  const picture = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve))
  await screen.getByLabelText('Upload').upload(new File([picture as Blob], 'logo.png', { type: 'image/png' }))
  await press(screen, 'Crop & Upload')
  await expect.element(screen.getByRole('button', { name: 'Remove' })).toBeInTheDocument()
}

async function describeStore(screen: Screen, name: string) {
  await screen.getByLabelText('Store Name').fill(name)
  await screen.getByLabelText('Store Type').click()
  await screen.getByRole('option', { name: 'Books & Stationery' }).click()
}

const newShop = ({ world }: Platform) => [...world.shops.values()].at(-1)

test('a merchant signs up by phone, and the logo follows', async () => {
  const { screen, platform, address } = await visit('/register?ref=%20demo%20', { as: null })
  await enterDetails(screen, '001811223344')
  await expect.element(screen.getByText('We sent a 6-digit code to +8801811223344.')).toBeVisible()
  await enterCode(screen)
  await describeStore(screen, 'Boi Ghor')
  await expect.element(screen.getByText('This store name/URL is available!')).toBeVisible()
  await press(screen, 'Create My Store')
  await expect.element(screen.getByText('A logo is required.')).toBeVisible()
  await chooseLogo(screen)
  await press(screen, 'Create My Store')
  await expect.element(screen.getByText('Store "Boi Ghor" created! Welcome!')).toBeVisible()
  expect(address()).toBe('/dashboard')
  expect(localStorage.getItem('store_id')).toBe(String(newShop(platform)?.id))
  expect(platform.requests).toContainEqual({
    call: 'POST /v1/auth/register',
    body: {
      identifier: '+8801811223344',
      phone: '+8801811223344',
      code: '123456',
      first_name: 'Ayesha',
      last_name: 'Rahman',
      password: 'long-enough',
      store_name: 'Boi Ghor',
      store_type: 'books',
      referral_code: 'DEMO',
      recaptcha_token: '',
    },
  })
  expect(platform.requests).toContainEqual({
    call: 'PUT /v1/settings',
    body: { store_logo_media_id: expect.any(Number) },
  })
})

test('a logo that does not arrive leaves the store as it is, and says so', async () => {
  const { screen, platform, address } = await visit('/register', { as: null })
  await enterDetails(screen, '1811223344')
  await enterCode(screen)
  await describeStore(screen, 'Boi Bari')
  await chooseLogo(screen)
  platform.switches.fail({ on: 'POST /v1/media' })
  await press(screen, 'Create My Store')
  await expect
    .element(screen.getByText('Your store is ready, but the logo failed to upload. Add it in Settings.'))
    .toBeVisible()
  await expect.element(screen.getByText('Store "Boi Bari" created! Welcome!')).toBeVisible()
  expect(address()).toBe('/dashboard')
})

test('a number with an account leads to signing in, until another is typed', async () => {
  const { screen } = await visit('/register', { as: null })
  const phone = screen.getByLabelText('Phone Number')
  await phone.fill('01700000001')
  await expect.element(screen.getByRole('link', { name: 'Sign in instead' })).toBeVisible()
  await expect.element(screen.getByRole('button', { name: 'Continue' })).toBeDisabled()
  await phone.fill('01700000002')
  await expect.element(screen.getByRole('button', { name: 'Continue' })).toBeEnabled()
})

test('a refusal of the platform leads back to the step where it can be mended', async () => {
  const { screen, platform } = await visit('/register', { as: null })
  await enterDetails(screen, '1811223344')
  await enterCode(screen)
  await describeStore(screen, 'Boi Ghor')
  await chooseLogo(screen)
  platform.world.clock.advance(3_600_000)
  await press(screen, 'Create My Store')
  await expect.element(screen.getByText('Ask for a new code.')).toBeVisible()
  await expect.element(screen.getByLabelText('Verification Code')).toHaveValue('123456')
})

test('a taken name cannot be chosen', async () => {
  const { screen, platform } = await visit('/register', { as: null })
  await enterDetails(screen, '1811223344')
  await enterCode(screen)
  await screen.getByLabelText('Store Name').fill('Demo')
  await expect.element(screen.getByText('This address is already taken.')).toBeVisible()
  await expect.element(screen.getByRole('button', { name: 'Create My Store' })).toBeDisabled()
  platform.switches.drop({ on: 'GET /v1/public/store-slug-availability' })
  await screen.getByLabelText('Store Name').fill('Another name')
  await expect.element(screen.getByText('Could not verify availability.')).toBeVisible()
  await expect.element(screen.getByRole('button', { name: 'Create My Store' })).toBeEnabled()
})

test.each([
  [
    { referrer_name: 'Rong', bonus_trial_days: 7, referee_percent: 10 },
    "Rong invited you — you'll get 7 extra free days and 10% of your first bill back.",
  ],
  [
    { referrer_name: null, bonus_trial_days: 0, referee_percent: 10 },
    "Referral code RONG applied — you'll get 10% of your first bill back.",
  ],
  [{ referrer_name: 'Rong', bonus_trial_days: 0, referee_percent: 0 }, 'Rong invited you'],
])('an offer %o reads: %s', (offer, text) => {
  expect(describeOffer('RONG', { valid: true, ...offer })).toBe(text)
})

test('a merchant whose line broke while his store was made stands in it, with its logo', async () => {
  const { screen, platform, address } = await visit('/register', { as: null })
  await enterDetails(screen, '1811223344')
  await enterCode(screen)
  await describeStore(screen, 'Boi Bitan')
  await chooseLogo(screen)
  platform.switches.drop({ on: 'POST /v1/auth/register', at: 'answered' })
  platform.switches.drop({ on: 'POST /v1/auth/login' })
  await press(screen, 'Create My Store')
  await expect.element(screen.getByText('Something went wrong. Please try again.')).toBeVisible()
  await press(screen, 'Create My Store')
  await expect.element(screen.getByText('Store "Boi Bitan" created! Welcome!')).toBeVisible()
  expect(address()).toBe('/dashboard')
  const saved = { call: 'PUT /v1/settings', body: { store_logo_media_id: expect.any(Number) } }
  expect(platform.requests).toContainEqual(saved)
})
