import { useEffect } from 'react'
import { usePlatformName } from './logo'

/** Names the page in the browser's tab. */
export function usePageTitle(page?: string) {
  const platform = usePlatformName()
  useEffect(() => {
    document.title = page ? `${page} · ${platform}` : platform
  }, [page, platform])
}
