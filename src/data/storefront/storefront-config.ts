import { useQuery, useQueryClient } from '@tanstack/react-query'
import { differ } from '@/data/lay-over'
import { answerOrLook, failedOrLost } from '@/data/lost-answer'
import { type One, useChange } from '@/data/query'
import type { Unpromised } from '@/data/unpromised'
import { get, put } from '@/lib/api'

const CONFIG = ['storefront-config']

export interface StorefrontConfig {
  url_mode: 'path' | 'subdomain' | 'custom'
  /** The shop's handle. */
  slug: string
  custom_domain: string | null
  path_url: string
  subdomain_url: string
  public_url: string
  /** Where the A record of a custom domain must point. */
  dns_target: string | null
}

const readConfig = () => get<One<StorefrontConfig>>('/v1/storefront/config')

export const useStorefrontConfig = () => useQuery({ queryKey: CONFIG, queryFn: readConfig })

/** The handle and the domain only where they change. */
export type AddressChange = Pick<StorefrontConfig, 'url_mode'> &
  Partial<Pick<StorefrontConfig, 'slug' | 'custom_domain'>>

export function useUpdateStorefrontConfig() {
  const cache = useQueryClient()
  return useChange(
    async (change: AddressChange) => {
      const answer = await answerOrLook(
        put<Unpromised<StorefrontConfig>>('/v1/storefront/config', change),
        async () => {
          const now = await readConfig()
          return !differ({ ...now.data, ...change }, now.data) && now
        },
      )
      cache.setQueryData<One<StorefrontConfig>>(
        CONFIG,
        (now) => now && { data: { ...now.data, ...change, ...answer?.data } },
      )
    },
    // Links to the storefront are built from the signed-in user's record.
    [CONFIG, ['settings'], ['me']],
    { done: 'Storefront address updated', failed: failedOrLost('Failed to update address') },
  )
}

export interface AddressAvailability {
  available: boolean
  reason?: string
}

/** Whether a handle or a domain is free for this shop. */
export const useAddressAvailability = (kind: 'slug' | 'domain', value: string, enabled: boolean) =>
  useQuery({
    queryKey: ['storefront-address-check', kind, value],
    queryFn: () =>
      get<{ [Kind in typeof kind]?: AddressAvailability }>(
        `/v1/storefront/config/availability?${kind}=${encodeURIComponent(value)}`,
      ),
    select: (answer) => answer[kind] ?? null,
    enabled: enabled && value !== '',
  })
