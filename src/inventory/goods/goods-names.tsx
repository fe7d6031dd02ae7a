import type { ReactNode } from 'react'

interface Goods {
  product_id: number
  product?: { name: string; sku: string | null } | null
  variant?: { name: string } | null
}

export const productNameOf = ({ product, product_id }: Goods) => product?.name || `#${product_id}`

/** By what a list finds a row that is about goods. */
export const goodsText = (row: Goods) =>
  [productNameOf(row), row.product?.sku, row.variant?.name].filter(Boolean).join(' ')

interface GoodsNamesProps {
  row: Goods
  /** In place of the plain name, such as a link. */
  name?: ReactNode
}

/** What a row is about: the product's name, with the SKU and the variant below. */
export const GoodsNames = ({ row, name }: GoodsNamesProps) => (
  <div className="min-w-0 font-normal">
    {name ?? <span className="font-medium text-heading">{productNameOf(row)}</span>}
    {[row.product?.sku, row.variant?.name].filter(Boolean).map((text) => (
      <p key={text} className="text-small text-muted-text">
        {text}
      </p>
    ))}
  </div>
)
