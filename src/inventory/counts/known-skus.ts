import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { getProducts } from '@/data/products'

const PAGE = 100

/** Reads the catalogue page by page until none of these codes is missing, or the shop has no more products. */
async function readSkus(wanted: string[]) {
  const found = new Map<string, number | null>()
  for (let page = 1; wanted.some((sku) => !found.has(sku)); page++) {
    const { data, meta } = await getProducts({ page, per_page: PAGE })
    for (const { id, sku } of data) if (sku) found.set(sku.toLowerCase(), id)
    if (page >= meta.last_page) break
  }
  for (const sku of wanted) if (!found.has(sku)) found.set(sku, null)
  return found
}

/** Which products some codes, in small letters, stand for; null for those that the shop doesn't have. */
export const useKnownSkus = (wanted: string[]) =>
  useQuery({
    queryKey: ['products', 'by sku', wanted],
    queryFn: () => readSkus(wanted),
    enabled: wanted.length > 0,
    placeholderData: keepPreviousData,
  })
