import type { Product, ProductAccountingEntry, ProductStockSummary, ProductVariant } from '@/data/catalogue/products'
import { round2, sumMoney, toNumber } from '@/lib/money'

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

type Valued = Pick<Product, 'price' | 'cost_price' | 'stock' | 'stock_summary' | 'variants'>

/**
 * What a product earns per unit, and what its units on hand are worth, added up by variant. `stocks` say how many of
 * each can still be sold; without them, all that stand on the shelves count.
 */
export function worthOf(product: Valued, stocks?: ProductStockSummary) {
  const { stock = 0, stock_summary, variants } = product
  const onHand = stock_summary?.totals.available ?? stock
  const unitsOf = ({ id, stock }: ProductVariant) =>
    stocks ? sumMoney(stocks.warehouses.map((row) => (row.product_variant_id === id ? row.available : 0))) : stock
  const goods = (
    variants.length > 0
      ? variants.map((variant) => ({ ...variant, units: unitsOf(variant) }))
      : [{ ...product, units: onHand }]
  ).map(({ price, cost_price, units }) => ({
    units,
    price: toNumber(price),
    cost: toNumber(cost_price ?? product.cost_price),
  }))
  const price = sumMoney(goods.map((one) => one.price))
  const cost = sumMoney(goods.map((one) => one.cost))
  return {
    onHand,
    /** In percent of the price. */
    margin: price > 0 ? round2(((price - cost) / price) * 100) : 0,
    atCost: sumMoney(goods.map(({ cost, units }) => cost * units)),
    atPrice: sumMoney(goods.map(({ price, units }) => price * units)),
  }
}
