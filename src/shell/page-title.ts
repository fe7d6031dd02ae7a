import { useEffect } from 'react'
import { useMe } from '@/lib/me'
import { usePlatformName } from './logo'

/** Names the page in the browser's tab, and its store for whoever works in several. */
export function usePageTitle(page?: string) {
  const platform = usePlatformName()
  const { stores = [], store } = useMe().data ?? {}
  const shop = stores.length > 1 && store?.name
  useEffect(() => {
    document.title = [page, shop, platform].filter(Boolean).join(' · ')
  }, [page, shop, platform])
}
