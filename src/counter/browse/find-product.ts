import { useRef } from 'react'
import { toast } from 'sonner'
import { findPosProducts } from '@/data/counter'
import type { PosProduct } from '@/data/counter-products'
import { useLatest } from './latest'

/** The product that a text stands for: its SKU, else its name, else the only one that the search found. */
export function matchProduct(found: PosProduct[], text: string) {
  const wanted = text.toLowerCase()
  return (
    found.find(({ sku }) => sku?.toLowerCase() === wanted) ??
    found.find(({ name }) => name.toLowerCase() === wanted) ??
    (found.length === 1 ? found[0] : undefined)
  )
}

/**
 * Looks up what was scanned, one code after the other: a quick cashier scans the next one before the last was found.
 * Each is matched with its own answer, whatever the grid shows by then.
 */
export function useFindProduct(onFound: (product: PosProduct) => void) {
  const found = useLatest(onFound)
  const last = useRef(Promise.resolve())

  const find = async (text: string) => {
    try {
      const product = matchProduct((await findPosProducts(text)).data, text)
      if (product) found.current(product)
      else toast.error('No exact product match — refine the search')
    } catch {
      toast.error(`${text} could not be looked up. Try again.`)
    }
  }
  return (text: string) => {
    last.current = last.current.then(() => find(text))
  }
}
