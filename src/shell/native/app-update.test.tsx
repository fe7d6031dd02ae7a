import { type AppRelease, appRelease } from 'platform/resources/platform'
import { type Phone, startPhone } from 'tests/phone'
import { visit } from 'tests/visit'
import { expect, test, vi } from 'vitest'
import { render } from 'vitest-browser-react'
import { pendingUpdate } from '@/lib/native/update'
import { Providers } from '@/providers'
import { AppUpdateCard } from './app-update-card'

const RELEASE = { version: '1.5.0', version_code: 42, apk_url: 'https://files.example/marquelo.apk' }

test.each<[string, { build?: string; manifest?: unknown; status?: number }, boolean]>([
  ['an older build', {}, true],
  ['the same build', { build: '42' }, false],
  ['a newer build', { build: '43' }, false],
  ['a build that can’t be read', { build: 'x' }, true],
  ['a package without https', { manifest: { ...RELEASE, apk_url: 'http://files.example/a.apk' } }, false],
  ['no package', { manifest: { ...RELEASE, apk_url: '' } }, false],
  ['a build as text', { manifest: { ...RELEASE, version_code: '42' } }, false],
  ['a list', { manifest: [RELEASE] }, false],
  ['a failing server', { status: 500 }, false],
])('%s: is there an update?', async (_, { build = '41', manifest = RELEASE, status = 200 }, isOffered) => {
  startPhone().App.getInfo.mockReturnValue({ version: '1.4.0', build })
  vi.spyOn(window, 'fetch').mockResolvedValue(new Response(JSON.stringify(manifest), { status }))
  expect(Boolean(await pendingUpdate())).toBe(isOffered)
  vi.restoreAllMocks()
})

/** The app with build 41, while the platform offers a release. */
async function openApp(release: Partial<AppRelease> = {}, prepare = (_phone: Phone) => {}) {
  const phone = startPhone()
  const visited = await visit('/dashboard', {
    phone: true,
    before: ({ world }) => {
      Object.assign(appRelease(world), { ...RELEASE, required: undefined, ...release })
      prepare(phone)
    },
  })
  return {
    phone,
    ...visited,
    gate: visited.screen.getByRole('region', { name: 'Update required' }),
    update: visited.screen.getByRole('button', { name: 'Update to v1.5.0' }),
  }
}

test('a required release blocks the app until it is installed', async () => {
  const { phone, screen, gate, update } = await openApp()
  await expect.element(gate).toBeVisible()
  phone.pressBack()

  phone.AppUpdate.canInstall.mockReturnValueOnce({ allowed: false })
  await update.click()
  await expect.element(screen.getByText('Allow Marquelo to install apps, then tap Update again').last()).toBeVisible()
  expect(phone.AppUpdate.openInstallSettings).toHaveBeenCalledOnce()

  let finish = (_file: { path?: string }) => {}
  phone.Filesystem.downloadFile.mockImplementationOnce(() => new Promise((resolve) => (finish = resolve)) as never)
  await update.click()
  const progress = screen.getByRole('progressbar', { name: 'Downloading v1.5.0' })
  phone.download(500, 0)
  await expect.element(progress).toHaveAttribute('aria-valuenow', '0')
  phone.download(1, 3)
  await expect.element(progress).toHaveAttribute('aria-valuenow', '33')
  finish({ path: '/cache/marquelo-update.apk' })
  await expect.element(progress).toHaveAttribute('aria-valuenow', '100')
  expect(phone.Filesystem.downloadFile).toHaveBeenCalledWith(
    expect.objectContaining({ url: RELEASE.apk_url, path: 'marquelo-update.apk', directory: 'CACHE' }),
  )
  expect(phone.AppUpdate.install).toHaveBeenCalledWith({ path: '/cache/marquelo-update.apk' })

  // Declined in Android's installer.
  phone.leave()
  phone.comeBack()
  await expect.element(update).toBeEnabled()
  phone.Filesystem.downloadFile.mockReturnValueOnce({})
  await update.click()
  await expect.element(screen.getByText('Could not download the update').last()).toBeVisible()
  await expect.element(update).toBeEnabled()
  expect(phone.App.exitApp).not.toHaveBeenCalled()
})

test('a release that became required meanwhile is met on the way back, and an optional one never', async () => {
  const { phone, gate, platform, screen } = await openApp({ required: false })
  await expect.element(screen.getByRole('heading', { name: 'Nishat Fashion House' })).toBeVisible()
  await expect.element(gate).not.toBeInTheDocument()
  appRelease(platform.world).required = true
  phone.leave()
  phone.comeBack()
  await expect.element(gate).toBeVisible()
})

test('the lock lies above the gate', async () => {
  const { gate, update } = await openApp({}, (phone) => {
    localStorage.setItem('app_lock', '1')
    phone.BiometricAuthNative.internalAuthenticate.mockRejectedValue(new Error('Cancelled'))
  })
  await expect.element(gate).toBeInTheDocument()
  const { top, left } = update.element().getBoundingClientRect()
  expect(document.elementFromPoint(left, top)?.closest('section')).toHaveAccessibleName('Dashboard locked')
})

test.each([
  ['the app', '1.4.0', startPhone],
  ['a browser', '1.3.0', () => {}],
])('without an update, %s shows version %s', async (_, version, begin) => {
  begin()
  const screen = await render(<AppUpdateCard latestVersion="1.3.0" />, { wrapper: Providers })
  await expect.element(screen.getByText(`You're up to date · v${version}`)).toBeVisible()
})
