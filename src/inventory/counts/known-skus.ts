import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { getProducts } from '@/data/catalogue/products'
import type { KnownGoods } from './import-rows'

const PAGE = 100

/** Up to so many codes are asked for one by one; beyond, the whole catalogue is read sooner. */
const FEW = 10

/** Reads products page by page until none of these codes is missing, or there are no more. */
async function readSkus(wanted: string[], q?: string) {
  const found = new Map<string, KnownGoods>()
  const add = (sku: string | null, goods: KnownGoods) => sku && found.set(sku.toLowerCase(), goods)
  for (let page = 1; wanted.some((sku) => !found.has(sku)); page++) {
    const { data, meta } = await getProducts({ q, page, per_page: PAGE })
    for (const { id: product_id, sku, variants } of data) {
      add(sku, variants.length > 0 ? 'variants' : { product_id })
      for (const variant of variants) add(variant.sku, { product_id, product_variant_id: variant.id })
    }
    if (page >= meta.last_page) break
  }
  for (const sku of wanted) if (!found.has(sku)) found.set(sku, null)
  return found
}

async function askForSkus(wanted: string[]) {
  if (wanted.length > FEW) return readSkus(wanted)
  const found = await Promise.all(wanted.map((sku) => readSkus([sku], sku)))
  return new Map(found.flatMap((one) => [...one]))
}

/** Which goods some codes, in small letters, stand for; null for those that the shop doesn't have. */
export const useKnownSkus = (wanted: string[]) =>
  useQuery({
    queryKey: ['products', 'by sku', wanted],
    queryFn: () => askForSkus(wanted),
    enabled: wanted.length > 0,
    placeholderData: keepPreviousData,
  })
