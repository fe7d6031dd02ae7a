import { queryOptions, useQuery, useQueryClient } from '@tanstack/react-query'
import { type One, useChange, WALLET } from '@/data/query'
import { get, put } from '@/lib/api'
import type { StoreSettings } from './settings-defaults'

/** Only the keys that are being saved, and keys that act on the record without being part of it. */
export type SettingsChange = Partial<StoreSettings> & {
  store_logo_media_id?: number
  remove_store_logo?: boolean
  invoice_logo_media_id?: number
  remove_invoice_logo?: boolean
}

export const settingsRead = queryOptions({
  queryKey: ['settings'],
  queryFn: () => get<One<StoreSettings>>('/v1/settings'),
  // Every page needs them, and they hardly ever change. Whoever saves some of them reads them again; another window or
  // a colleague sees the change on coming back.
  staleTime: 60_000,
})

export const useSettings = () => useQuery(settingsRead)

/** Whether cashiers open tills and count their drawers. A shop without tills reads nothing about them. */
export const useHasTills = () => useSettings().data?.data.pos_require_open_register === true

export function useUpdateSettings() {
  const cache = useQueryClient()
  return useChange(
    async (body: SettingsChange) => {
      const answer = await put<One<StoreSettings>>('/v1/settings', body)
      // Open screens show the saved values at once.
      cache.setQueryData(['settings'], answer)
      return answer
    },
    (body) => [
      ['settings'],
      // The wallet tells the spending limit, which is a setting.
      WALLET,
      // The header names the shop, and links to its storefront.
      ...('name' in body || 'slug' in body ? [['me']] : []),
    ],
  )
}

/** The logo of invoices, receipts and shipping labels. */
export const documentLogoUrl = (settings?: Pick<StoreSettings, 'invoice_logo_url' | 'store_logo_url'>) =>
  settings?.invoice_logo_url || settings?.store_logo_url || null

/** The shop's name on everything that it prints. */
export const documentStoreName = (settings?: StoreSettings) =>
  settings?.invoice_display_name || settings?.store_title || settings?.name || 'Store'
