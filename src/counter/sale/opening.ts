import { type QueryClient, useQuery, useQueryClient } from '@tanstack/react-query'
import { useEffect } from 'react'
import { findPosProducts, warehousesRead, withOwnTiers } from '@/data/counter/counter'
import { meSessionRead, type PosSession, type SavedCart, useMeSession } from '@/data/counter/registers'
import { customerRead } from '@/data/customers/customers'
import { settingsRead, useSettings } from '@/data/settings/settings'
import { taxRatesRead, useTaxRates } from '@/data/settings/tax'
import { ApiError } from '@/lib/api'
import { toast } from '@/lib/toast'
import type { TaxRules } from '../cart/figures'
import { newPricesOf } from '../cart/lines'
import type { SavedCartRecords } from './saved-cart'

async function readCustomer(cache: QueryClient, id: number | null) {
  if (!id) return undefined
  try {
    return (await cache.fetchQuery({ ...customerRead(id), staleTime: 0 })).data
  } catch (error) {
    return error instanceof ApiError && error.status === 404 ? null : undefined
  }
}

async function readProduct({ product_id, sku, name }: SavedCart['items'][number], isWholesale: boolean) {
  // Its code may have changed since.
  for (const text of [sku, name]) {
    const found = text ? (await findPosProducts(text)).data.find(({ id }) => id === product_id) : undefined
    if (found) return isWholesale ? withOwnTiers(found) : found
  }
}

/** What a saved cart names, read anew: its prices may be of yesterday. A read that fails keeps nobody from selling. */
export async function readSavedCart(cache: QueryClient, { customer_id, items }: SavedCart) {
  const unique = [...new Map(items.map((item) => [item.product_id, item])).values()]
  const isWholesale = (id: number) => items.some((item) => item.product_id === id && item.is_wholesale)
  const [customer, ...products] = await Promise.all([
    readCustomer(cache, customer_id),
    ...unique.map((item) => readProduct(item, isWholesale(item.product_id)).catch(() => undefined)),
  ])
  return { customer, products: products.filter((product) => product !== undefined) }
}

/** Says what a cart costs more, or less, than when it was left: its coupon stays behind, and prices may have changed. */
export function tellNewCosts(cart: SavedCart, { products }: SavedCartRecords) {
  if (cart.coupon_code) {
    toast.warning(`Apply the coupon ${cart.coupon_code} again`, {
      id: 'lost-coupon',
      description: 'It did not come back with the cart.',
      duration: 20_000,
    })
  }
  const changes = newPricesOf(cart, products)
  if (changes.length === 0) return
  toast.warning('Prices have changed since this cart was put aside', {
    id: 'new-prices',
    description: changes.join(' · '),
    duration: 20_000,
  })
}

/** What decides a sale's tax. */
const RULES = [settingsRead, taxRatesRead]

/** Reads the rules anew, since others may have changed them: also where an answer from before that is on its way. */
export function rereadRules(cache: QueryClient) {
  for (const { queryKey } of RULES) void cache.refetchQueries({ queryKey, exact: true })
}

/** The till with which a sale begins, read anew together with all that the sale depends on. */
async function open(cache: QueryClient): Promise<{ session: PosSession | null; records: SavedCartRecords }> {
  const [{ data: session }] = await Promise.all([
    cache.fetchQuery({ ...meSessionRead, staleTime: 0 }),
    cache.fetchQuery({ ...settingsRead, staleTime: 0 }),
    cache.fetchQuery({ ...taxRatesRead, staleTime: 0 }),
    // A shop can sell without them. Arriving later, they would change the cart that is saved.
    cache.prefetchQuery(warehousesRead),
  ])
  return { session, records: session?.cart ? await readSavedCart(cache, session.cart) : {} }
}

export type Opening = Awaited<ReturnType<typeof open>>

/** Opens the counter, and opens it again when another till takes over. */
export function useOpening() {
  const cache = useQueryClient()
  const opening = useQuery({
    queryKey: ['pos', 'opening'],
    queryFn: () => open(cache),
    // Each of its reads is tried again by itself.
    retry: false,
    staleTime: Number.POSITIVE_INFINITY,
    gcTime: 0,
  })
  const { data, refetch } = opening
  useEffect(() => {
    const cart = data?.session?.cart
    if (!cart) return
    tellNewCosts(cart, data.records)
    // Whoever keeps the street of a delivery keeps this name, too.
    if (cart.fulfillment === 'delivery' && cart.items.length > 0 && !cart.sale_key) {
      toast.warning('Check the address of this delivery', {
        description: 'What was entered for this sale could not be read.',
        duration: 20_000,
      })
    }
  }, [data])
  const session = useMeSession().data?.data
  /** Another till is open than the one that was read. */
  const isBehind = Boolean(data && session && session.id !== data.session?.id)
  useEffect(() => {
    if (isBehind) void refetch()
  }, [isBehind, refetch])
  return { read: opening, isBehind }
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
