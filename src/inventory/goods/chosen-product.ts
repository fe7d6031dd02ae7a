import { useState } from 'react'
import { type Product, useProduct } from '@/data/catalogue/products'

/** The product that a picker has chosen, where only its id is kept. Chosen elsewhere or earlier, it is read by that id. */
export function useChosenProduct(id?: number) {
  const [picked, setPicked] = useState<Product | null>(null)
  const isPicked = picked !== null && picked.id === id
  const read = useProduct(isPicked || !id ? Number.NaN : id)
  return [isPicked ? picked : (read.data?.data ?? null), setPicked] as const
}
