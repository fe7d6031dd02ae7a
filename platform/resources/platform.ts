import { define } from '../core/module'
import type { World } from '../core/world'

export interface ClientError {
  source: string
  message: string
  digest: string | null
  stack: string | null
  url: string
  store_id: string | null
}

const KEPT = 50

/** The last failures that dashboards reported, newest first. */
const clientErrors = (world: World) => world.value('client-errors', (): ClientError[] => [])

/** The Android app's package, as it can be downloaded. */
export interface AppRelease {
  version: string
  version_code: number
  apk_url: string | null
  /** Absent counts as true. */
  required?: boolean
}

/** The latest release. There is no package until somebody publishes one. */
export const appRelease = (world: World) =>
  world.value('app-release', (): AppRelease => ({ version: '1.0.0', version_code: 1, apk_url: null, required: false }))

export default define({
  open: {
    'GET /v1/platform/branding': () => ({ name: 'Marquelo', light_logo_url: '/light-logo.svg' }),
    'GET /v1/platform/app-release': ({ world }) => appRelease(world),
    'POST /v1/platform/client-errors': ({ world, body }) => {
      const errors = clientErrors(world)
      errors.unshift(body)
      errors.splice(KEPT)
    },
  },
})
