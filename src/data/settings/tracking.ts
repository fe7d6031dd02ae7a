import { useQuery, useQueryClient } from '@tanstack/react-query'
import { changeRow } from '@/data/change-row'
import { type List, useChange } from '@/data/query'
import { get, put, remove } from '@/lib/api'

export type TrackingProvider = 'meta' | 'ga4' | 'gtm' | 'google_ads'

/** How the storefront reports to one of the shop's own advertising or analytics accounts. */
export interface TrackingConnection {
  provider: TrackingProvider
  enabled: boolean
  /** Everything that the provider needs is stored. */
  configured: boolean
  /** The account's ids, by their fields. */
  config: Record<string, string | boolean | undefined>
  has_access_token: boolean
  /** Its last characters; the token itself never comes back. */
  access_token_hint: string | null
  /** When an event was last sent by the server, rather than by the visitor's browser. */
  last_event_at: string | null
}

const PATH = '/v1/marketing/tracking'
const CONNECTIONS = ['tracking']

export const useTrackingConnections = () =>
  useQuery({ queryKey: CONNECTIONS, queryFn: () => get<List<TrackingConnection>>(PATH) })

interface TrackingChange {
  /** All ids as they are shown, for they are stored together. */
  config?: TrackingConnection['config']
  /** What was typed of them. The others go as they are stored by now. */
  typed?: TrackingConnection['config']
  /** An empty one removes what is stored. */
  access_token?: string
  is_enabled?: boolean
}

export function useUpdateTracking(provider: TrackingProvider) {
  const cache = useQueryClient()
  return useChange(
    async ({ config: shown, typed, ...body }: TrackingChange) => {
      const isRow = (row: TrackingConnection) => row.provider === provider
      const now = shown && (await get<List<TrackingConnection>>(PATH)).data.find(isRow)
      const latest = { ...shown, ...now?.config, ...typed }
      // The stored ones may hold more than the form knows.
      const config = shown && Object.fromEntries(Object.keys(shown).map((key) => [key, latest[key]]))
      await put(`${PATH}/${provider}`, { config, ...body })
      const enabled = body.is_enabled
      changeRow(cache, CONNECTIONS, isRow, { ...(config && { config }), ...(enabled !== undefined && { enabled }) })
    },
    [CONNECTIONS],
    { secret: true },
  )
}

export const useDisconnectTracking = (provider: TrackingProvider) =>
  useChange(() => remove(`${PATH}/${provider}`), [CONNECTIONS])
