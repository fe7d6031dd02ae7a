import type { Product, ProductAccountingEntry } from '@/data/products'
import { round2, sumMoney, toNumber } from '@/ui/format'

/** What a product's entries add up to. */
export function moneyOf(entries: ProductAccountingEntry[]) {
  const total = (isMeant: (entry: ProductAccountingEntry) => boolean) =>
    sumMoney(entries.filter(isMeant).map(({ amount }) => amount))
  const earned = total(({ kind }) => kind === 'sale')
  const collected = total(({ kind }) => kind === 'payment')
  return {
    earned,
    collected,
    spent: total(({ direction }) => direction === 'out'),
    outstanding: Math.max(0, round2(earned - collected)),
  }
}

/** What a product earns per unit, and what its units on hand are worth. */
export function worthOf(product: Pick<Product, 'price' | 'cost_price' | 'stock' | 'stock_summary'>) {
  const price = toNumber(product.price)
  const cost = toNumber(product.cost_price)
  const onHand = product.stock_summary?.totals.available ?? product.stock ?? 0
  return {
    price,
    cost,
    onHand,
    /** In percent of the price. */
    margin: price > 0 ? round2(((price - cost) / price) * 100) : 0,
    atCost: round2(onHand * cost),
    atPrice: round2(onHand * price),
  }
}
