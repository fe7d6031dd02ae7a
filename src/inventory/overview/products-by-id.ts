import { useQueries } from '@tanstack/react-query'
import { getProducts, type ProductFilters } from '@/data/catalogue/products'
import { joinReads } from '@/ui/base/part-read'

const pageOf = (status: ProductFilters['status'], page = 1) => ({
  queryKey: ['products', 'by name', status, page],
  queryFn: () => getProducts({ status, page, per_page: 100, sort: 'name:asc' }),
})

/** The catalogue, and what was taken out of it: goods of both may still lie in the shelves. */
const LISTS = [undefined, 'archived'] as const

/** Every product by its id. The first ones are there at once; the others come side by side. */
export function useProductsById() {
  const first = useQueries({ queries: LISTS.map((status) => pageOf(status)) })
  const others = useQueries({
    queries: LISTS.flatMap((status, list) =>
      Array.from({ length: (first[list].data?.meta.last_page ?? 1) - 1 }, (_, index) => pageOf(status, index + 2)),
    ),
  })
  const reads = [...first, ...others]
  return {
    ...joinReads(...reads),
    products: new Map(reads.flatMap((read) => read.data?.data ?? []).map((product) => [product.id, product])),
    isPending: first.some((read) => read.isPending),
    isComplete: reads.every((read) => read.data),
  }
}
