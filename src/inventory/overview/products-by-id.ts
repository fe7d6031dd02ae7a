import { useQuery } from '@tanstack/react-query'
import { getProducts, type Product } from '@/data/products'

const PAGE = 100

async function readProducts(ids: number[]) {
  const found = new Map<number, Product>()
  for (let page = 1; ids.some((id) => !found.has(id)); page++) {
    const { data, meta } = await getProducts({ page, per_page: PAGE })
    for (const product of data) found.set(product.id, product)
    if (page >= meta.last_page) break
  }
  return found
}

/** Reads the catalogue page by page until none of these products is missing. */
export const useProductsById = (ids: number[] | undefined) =>
  useQuery({
    queryKey: ['products', 'by id', ids],
    queryFn: () => readProducts(ids ?? []),
    enabled: ids !== undefined,
  })
