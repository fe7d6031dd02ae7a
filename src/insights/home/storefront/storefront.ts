import type { HomeDashboard } from '@/data/insights/home'
import { useSettings } from '@/data/settings/settings'
import { storeBaseUrl } from '@/data/storefront/storefront-address'
import { useMe } from '@/lib/me'

/** The shop as its customers know it. */
export interface Storefront {
  name: string
  /** Null where no storefront can be opened. */
  address: string | null
}

/** Who may not see the home page's figures has the address from his own record. */
export function useStorefront(home: HomeDashboard | null | undefined): Storefront {
  const settings = useSettings().data?.data
  const store = useMe().data?.store
  const slug = home?.store_slug || store?.slug || ''
  return {
    name: settings?.store_title || settings?.name || slug || 'Your Storefront',
    address: storeBaseUrl(home ? { slug, storefront_url: home.storefront_url } : store),
  }
}
