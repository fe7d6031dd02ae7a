import manifest from 'virtual:app-release'

/** What `public/app-release.json` says of the Android app's current release. */
export interface AppReleaseManifest {
  version: string
  versionCode: number
  /** From the site's root. The package is put there by itself, maybe later than this. */
  apkPath: string
  sizeLabel: string
  minAndroid: string
  features: { icon: string; title: string; description: string }[]
  /** The newest first. */
  releases: { version: string; date: string; highlight: boolean; notes: string[] }[]
}

export const release = manifest as AppReleaseManifest
