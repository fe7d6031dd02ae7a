import { useEffect } from 'react'

/** Fetches the code of the next step ahead of time: no customer should wait for it. */
export function usePreload(load: () => Promise<unknown>, isLikely: boolean) {
  useEffect(() => {
    if (isLikely) load().catch(() => {})
  }, [load, isLikely])
}
