import { registerPlugin } from '@capacitor/core'
import { apiUrl } from '@/lib/api'
import { app } from './app'
import { files } from './files'
import { shell } from './shell'

/** This one is the app's own. */
interface AppUpdatePlugin {
  canInstall(): Promise<{ allowed: boolean }>
  openInstallSettings(): Promise<void>
  /** Shows the package to Android's installer, which asks the user. Done when the installer is on screen. */
  install(file: { path: string }): Promise<void>
}

const plugin = registerPlugin<AppUpdatePlugin>('AppUpdate')

export interface AppRelease {
  version: string
  build: number
  /** Where the package lies, always behind https. */
  address: string
  /** The app can't be used without it. */
  required: boolean
}

async function latestRelease(): Promise<AppRelease | null> {
  const answer = await fetch(apiUrl('/v1/platform/app-release'), { cache: 'no-store' })
  const { version, version_code, apk_url, required } = (answer.ok && (await answer.json())) || {}
  const isRelease = typeof version === 'string' && Number.isFinite(version_code) && /^https:\/\//i.test(apk_url)
  return isRelease ? { version, build: version_code, address: apk_url, required: required !== false } : null
}

/** The release that is newer than this app, or null. A build that can't be read counts as old. */
export async function pendingUpdate() {
  if (!shell.isActive()) return null
  const [installed, release] = await Promise.all([
    app.info().then(
      ({ build }) => Number(build),
      () => Number.NaN,
    ),
    latestRelease().catch(() => null),
  ])
  return release && !(installed >= release.build) ? release : null
}

export const installedVersionName = async () => (shell.isActive() ? (await app.info()).version : null)

export const canInstallUpdates = async () => (await plugin.canInstall()).allowed
export const openInstallSettings = () => plugin.openInstallSettings()

let underWay: Promise<void> | null = null

async function fetchAndInstall(address: string) {
  const path = await files.download(address, 'marquelo-update.apk')
  if (!path) throw new Error('The update did not download')
  await plugin.install({ path })
}

/** Hands the package to Android's installer. `onProgress` hears whole percentages. */
export async function downloadAndInstall(address: string, onProgress: (percent: number) => void) {
  const stop = files.onProgress(({ bytes, contentLength }) => {
    if (contentLength > 0) onProgress(Math.min(100, Math.round((bytes * 100) / contentLength)))
  })
  // There is one file: whoever asks again meanwhile waits for the same download.
  underWay ??= fetchAndInstall(address).finally(() => {
    underWay = null
  })
  await underWay.finally(stop)
}
