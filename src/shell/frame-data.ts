import { useQuery } from '@tanstack/react-query'
import type { One } from '@/data/query'
import type { StoreSettings } from '@/data/settings-defaults'
import { api } from '@/lib/api'
import { STOREFRONT_ADDRESSES } from '@/lib/config'
import type { Me } from '@/lib/me'

const read = <T>(path: string) => api<T>(path, { auth: true })

export const useSettings = () =>
  useQuery({ queryKey: ['settings'], queryFn: () => read<One<StoreSettings>>('/v1/settings') })

export const useWalletBalance = () =>
  useQuery({
    queryKey: ['billing', 'wallet'],
    queryFn: () => read<One<{ balance: string }>>('/v1/billing/wallet'),
  })

export const useStoreInventoryCapabilities = () =>
  useQuery({
    queryKey: ['inventory', 'capabilities'],
    queryFn: () =>
      read<One<{ has_expiry_products: boolean; has_serial_products: boolean }>>('/v1/catalog/inventory-capabilities'),
    staleTime: 300_000,
  })

export const storeBaseUrl = (store: Me['store']) =>
  store.storefront_url ?? (STOREFRONT_ADDRESSES[0] ? `${STOREFRONT_ADDRESSES[0]}/${store.slug}` : null)
