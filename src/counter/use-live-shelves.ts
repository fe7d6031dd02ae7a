import { useQueryClient } from '@tanstack/react-query'
import { useEffect } from 'react'
import { useStoreId } from '@/lib/me'
import { listenOn } from '@/lib/realtime'
import { ensureStoreId } from '@/lib/session'

/** Orders that are imported in one go are one reason to look. */
const BURST = 1000

/** What colleagues and the online shop sell is gone from this counter's shelves, too: the platform tells of each order. */
export function useLiveShelves() {
  const cache = useQueryClient()
  const storeId = useStoreId()
  useEffect(() => {
    if (!storeId) return
    ensureStoreId(storeId)
    let heard = 0
    let waiting: ReturnType<typeof setTimeout> | undefined
    const readAgain = () => {
      waiting = undefined
      // The counter's own sales have been looked after by then.
      const isOlder = ({ state }: { state: { dataUpdatedAt: number } }) => state.dataUpdatedAt < heard
      void cache.invalidateQueries({ queryKey: ['pos', 'products'], predicate: isOlder })
    }
    const stop = listenOn(`store.${storeId}`, (event) => {
      // Whoever was removed from the store leaves its counter.
      if (event === 'permissions.updated') void cache.invalidateQueries({ queryKey: ['me'] })
      if (event !== 'notification.created') return
      heard = Date.now()
      waiting ??= setTimeout(readAgain, BURST)
    })
    return () => {
      stop()
      clearTimeout(waiting)
    }
  }, [storeId, cache])
}
