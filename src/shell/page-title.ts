import { useEffect } from 'react'
import { useNameAmongStores } from '@/lib/me'
import { usePlatformName } from './logo'

/** Names the page in the browser's tab, and its store for whoever works in several. */
export function usePageTitle(page?: string) {
  const platform = usePlatformName()
  const store = useNameAmongStores()
  useEffect(() => {
    document.title = [page, store, platform].filter(Boolean).join(' · ')
  }, [page, store, platform])
}
