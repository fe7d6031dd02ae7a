import { type QueryKey, useQueryClient } from '@tanstack/react-query'
import { useEffect } from 'react'
import { reload } from '@/data/query'
import { type Me, useStoreId } from '@/lib/me'
import { history } from '@/lib/navigation'
import { listenOn } from '@/lib/realtime'
import { ensureStoreId } from '@/lib/session'
import { playNotificationSound } from '@/lib/sounds'
import { toast } from '@/lib/toast'

interface Created {
  action: string
  body: string
}

/** As many as are seen at once. */
const MOST_TOASTS = 3
const BURST = 250

let count = 0
let last = 0

/** Tells what happened. When many orders are imported at once, their toasts replace each other, and one tone is enough. */
function alertUser({ action, body }: Created) {
  count += 1
  toast.message(String(body), { id: `notification-${count % MOST_TOASTS}` })
  const isBurst = performance.now() - last < BURST
  last = performance.now()
  if (isBurst) return
  playNotificationSound(action)
  if ('Notification' in window && Notification.permission === 'granted') {
    try {
      new Notification('New notification', { body, icon: '/notification-icon.png' })
    } catch {
      // Android's browser shows them only through the push worker; the toast has said it already.
    }
  }
}

/** The read of the order whose page is open, if any. */
function openOrder(): QueryKey[] {
  const { pathname, search } = history.location
  return pathname === '/dashboard/orders/detail' ? [['orders', new URLSearchParams(search).get('id')]] : []
}

/** Hears what happens in the shop: new notifications, and changes of the user's rights. */
export function useLiveEvents() {
  const cache = useQueryClient()
  const storeId = useStoreId()
  useEffect(() => {
    if (!storeId) return
    ensureStoreId(storeId)
    let wasJoined = false
    let waiting: ReturnType<typeof setTimeout> | undefined
    const readAgain = () => {
      waiting = undefined
      void reload(cache, [['notifications'], ['orders']])
    }
    const stop = listenOn(`store.${storeId}`, (event, data) => {
      if (event === 'pusher:subscription_succeeded') {
        // What changed while there was no connection is read now; rights also after the page's first seconds without one.
        void cache.invalidateQueries({ queryKey: ['me'] })
        if (wasJoined) readAgain()
        // Its payment may have come while the page was loading. Lists and bell are not worth a second read.
        else void reload(cache, openOrder())
        wasJoined = true
      }
      // Who may not listen any more has perhaps been switched off, and then has no session either.
      if (event === 'pusher:subscription_error') void cache.invalidateQueries({ queryKey: ['me'] })
      if (event === 'notification.created') {
        alertUser(data as Created)
        waiting ??= setTimeout(readAgain, BURST)
      }
      if (event === 'permissions.updated') {
        const { user_id } = data as { user_id: number | null }
        const concerns = user_id === null || user_id === cache.getQueryData<Me>(['me'])?.user.id
        if (concerns) void cache.invalidateQueries({ queryKey: ['me'] })
      }
    })
    return () => {
      stop()
      clearTimeout(waiting)
    }
  }, [storeId, cache])
}
