import { type Product, useProduct } from '@/data/products'

/**
 * Reads a product anew before a part of it is changed. Its name and price go along with every change, and an older copy
 * would bring back what somebody has changed meanwhile.
 */
export function useLatestProduct(product: Product) {
  const { refetch } = useProduct(product.id)
  return async () => (await refetch()).data?.data ?? product
}
