import type { CartLine } from '@/data/counter/counter-cart'

/** What tiles and pickers say about the cart. */
export function cartCounts(lines: CartLine[]) {
  const qtyByProduct = new Map<number, number>()
  const lineCountByProduct = new Map<number, number>()
  const qtyByVariant = new Map<number, number>()
  const add = (counts: Map<number, number>, id: number, count: number) => counts.set(id, (counts.get(id) ?? 0) + count)
  for (const { product_id, product_variant_id, quantity } of lines) {
    add(qtyByProduct, product_id, quantity)
    add(lineCountByProduct, product_id, 1)
    if (product_variant_id) add(qtyByVariant, product_variant_id, quantity)
  }
  return { qtyByProduct, lineCountByProduct, qtyByVariant }
}
