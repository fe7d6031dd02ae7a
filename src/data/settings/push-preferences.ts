import { useQuery, useQueryClient } from '@tanstack/react-query'
import { useChange } from '@/data/query'
import { get, put } from '@/lib/api'

export interface PushPreferences {
  /** Events that must not push to this user. One that is added later is so on for everybody. */
  muted: string[]
  /** By their codes, in the order in which they are shown. */
  events: Record<string, { label: string; description: string; group: string }>
}

const PREFERENCES = ['push-preferences']
const PATH = '/v1/notifications/push-preferences'

export const usePushPreferences = () => useQuery({ queryKey: PREFERENCES, queryFn: () => get<PushPreferences>(PATH) })

/** Whether an event pushes. What the user has switched on another device meanwhile stays. */
export function useSwitchEvent() {
  const cache = useQueryClient()
  return useChange(
    async ({ event, on }: { event: string; on: boolean }) => {
      const { muted } = await get<PushPreferences>(PATH)
      const others = muted.filter((one) => one !== event)
      const answer = await put<PushPreferences>(PATH, { muted: on ? others : [...others, event] })
      cache.setQueryData(PREFERENCES, answer)
    },
    [],
    { failed: 'Could not save your preference' },
  )
}
