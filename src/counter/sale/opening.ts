import { type QueryClient, useQuery, useQueryClient } from '@tanstack/react-query'
import { useEffect } from 'react'
import { findPosProducts, warehousesRead } from '@/data/counter'
import { customerRead } from '@/data/customers'
import { meSessionRead, type PosSession, type SavedCart, useMeSession } from '@/data/registers'
import { settingsRead, useSettings } from '@/data/settings'
import { taxRatesRead, useTaxRates } from '@/data/tax'
import { ApiError } from '@/lib/api'
import type { TaxRules } from '../cart/figures'

/** The customer of a saved cart; null once they were deleted. */
export async function readCustomer(cache: QueryClient, id: number | null | undefined) {
  if (!id) return undefined
  try {
    return (await cache.fetchQuery(customerRead(id))).data
  } catch (error) {
    if (error instanceof ApiError && error.status === 404) return null
    throw error
  }
}

/** The products that a saved cart sells by the quantity: it holds their prices, not their tiers. */
export async function readTiered({ items }: SavedCart) {
  const read = async ({ product_id, sku, name }: SavedCart['items'][number]) =>
    (await findPosProducts(sku ?? name)).data.filter(({ id }) => id === product_id)
  return (await Promise.all(items.filter((item) => item.is_wholesale).map(read))).flat()
}

/** The till with which a sale begins, read anew together with all that the sale depends on. */
async function open(cache: QueryClient) {
  const anew = { staleTime: 0 }
  const [{ data: session }] = await Promise.all([
    cache.fetchQuery({ ...meSessionRead, ...anew }),
    cache.fetchQuery({ ...settingsRead, ...anew }),
    cache.fetchQuery({ ...taxRatesRead, ...anew }),
    // A shop can sell without them. Arriving later, they would change the cart that is saved.
    cache.prefetchQuery(warehousesRead),
  ])
  const cart = session?.cart
  const [customer, tiered] = await Promise.all([
    readCustomer(cache, cart?.customer_id),
    cart ? readTiered(cart) : undefined,
  ])
  return { session, customer, tiered }
}

export type Opening = Awaited<ReturnType<typeof open>>

/** Opens the counter, and opens it again when another till takes over. */
export function useOpening() {
  const cache = useQueryClient()
  const opening = useQuery({
    queryKey: ['pos', 'opening'],
    queryFn: () => open(cache),
    staleTime: Number.POSITIVE_INFINITY,
    gcTime: 0,
  })
  const { data, refetch } = opening
  const session = useMeSession().data?.data
  const isOther = Boolean(data && session && session.id !== data.session?.id)
  useEffect(() => {
    if (isOther) void refetch()
  }, [isOther, refetch])
  return opening
}

/** The cashier's open till as it is now. */
export const useTill = (): PosSession | null => useMeSession().data?.data ?? null

/** The shop's settings, which have been read by the time that a counter is open. */
export function useRules() {
  const settings = useSettings().data?.data
  const rates = useTaxRates().data?.data
  if (!settings || !rates) throw new Error('The counter is not open yet')
  const { tax_enabled, tax_mode, order_tax_rate_ids, order_tax_inclusive } = settings
  const tax: TaxRules = { tax_enabled, tax_mode, order_tax_rate_ids, order_tax_inclusive, rates }
  return { settings, tax }
}
