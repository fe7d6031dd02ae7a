import type { CSSProperties } from 'react'
import { productsPerRow } from '@/data/storefront/section-types'
import { DEFAULT_WORDING } from '@/data/storefront/theme-vocabularies'
import { buttonLook } from '@/storefront/panels/button-look'
import { amountText } from '../engines/books/amount-text'
import { type Goods, useVisit } from './visit'

export function Price({ price, listed }: Pick<Goods, 'price' | 'listed'>) {
  const { shop } = useVisit()
  return (
    <p className="price">
      <b>{amountText(shop, price)}</b>
      {listed && <s>{amountText(shop, listed)}</s>}
    </p>
  )
}

/** Leads to the checkout, which says that nothing can be bought here. */
export function BuyButton({ label }: { label?: string }) {
  const { base, theme } = useVisit()
  return (
    <a className="button" href={`${base}/checkout`} style={buttonLook(theme)}>
      {label || theme.action_label || DEFAULT_WORDING[theme.language].action_label}
    </a>
  )
}

interface GoodsShelfProps {
  goods: Goods[]
  columns?: number
  style?: CSSProperties
}

/** Products in rows, or in one row to scroll along, as the theme says. */
export function GoodsShelf({ goods, columns, style }: GoodsShelfProps) {
  const { base, theme, words } = useVisit()
  if (goods.length === 0) return <p className="quiet">{words.none}</p>
  return (
    <ul
      className={`goods is-${theme.product_grid_template}`}
      style={{ '--columns': columns ?? productsPerRow(theme), ...style } as CSSProperties}
    >
      {goods.map((one) => (
        <li key={one.slug}>
          <a href={`${base}/product/${one.slug}`}>
            <span className="picture">{one.pictures[0] && <img src={one.pictures[0]} alt="" loading="lazy" />}</span>
            {one.name}
          </a>
          <Price {...one} />
          <BuyButton />
        </li>
      ))}
    </ul>
  )
}
