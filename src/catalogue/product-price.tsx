import { type Product, type ProductVariant, soldOf } from '@/data/catalogue/products'
import { variantPrice } from '@/data/counter/counter-products'
import { toMoney, toNumber } from '@/lib/money'
import { Money } from '@/ui/figures/money'

type PriceKind = 'price' | 'discount_price' | 'cost_price' | 'wholesale_price'
type Priced = Pick<Product, PriceKind | 'variants'>

/** A variant without a cost of its own has that of its product. */
const pricesOf = (product: Priced): Pick<ProductVariant, PriceKind>[] =>
  soldOf(product).map((one) => ({ ...one, cost_price: one.cost_price ?? product.cost_price }))

/** What customers pay: for the cheapest variant, where there are several, and what that cost before its reduction. */
export function sellingPrice(product: Priced) {
  const sold = pricesOf(product)
  const prices = sold.map(variantPrice)
  const lowest = Math.min(...prices)
  const { discount_price, price } = sold[prices.indexOf(lowest)]
  return { price: toMoney(lowest), isFrom: Math.max(...prices) > lowest, list: discount_price === null ? null : price }
}

export function ProductPriceText({ product, className }: { product: Product; className?: string }) {
  const { price, isFrom, list } = sellingPrice(product)
  return (
    <span className={className}>
      {isFrom && <span className="text-small text-muted-text">From </span>}
      <Money value={price} className="font-semibold text-heading" />
      {list !== null && (
        <s className="text-small text-muted-text">
          <Money value={list} />
        </s>
      )}
    </span>
  )
}

/** One of a product's prices; of variants that differ, the lowest and the highest. Nothing where none is set. */
export function PriceRange({ product, of }: { product: Priced; of: PriceKind }) {
  const amounts = pricesOf(product).flatMap(({ [of]: amount }) => (amount ? toNumber(amount) : []))
  if (amounts.length === 0) return '—'
  const [lowest, highest] = [Math.min(...amounts), Math.max(...amounts)]
  return (
    <>
      <Money value={lowest} />
      {highest > lowest && (
        <>
          {' – '}
          <Money value={highest} />
        </>
      )}
    </>
  )
}
