/*
 * Draws one product as a tile, with its picture, price and controls. What is true of the product
 * comes from the helpers in product-facts, and what is in the cart comes in as props, so the tile
 * keeps no state of its own. Its main control is either a button that adds or a stepper that sets
 * the quantity; taps go back to the parent together with the product.
 */
import { Boxes, Check, Layers, Plus } from 'lucide-react'
import { memo, type ReactNode, useId } from 'react'
import type { PosProduct } from '@/data/counter/counter-products'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { cn } from '@/ui/cn'
import { formatExactCurrency, useFormatConfig } from '@/ui/format'
import { hasTiers, hasVariants, isUnavailable, stockText, tilePrice } from './product-facts'
import { ProductPicture } from './product-picture'
import { QtyStepper } from './qty-stepper'

interface ProductCardProps {
  product: PosProduct
  /** How many of it are in the cart. */
  qty: number
  /** They stand on one line, so that they can be counted here. */
  singleLine: boolean
  /**
   * Should be the same function at every drawing. The tile is memoised, and a new function each
   * time would draw it again for nothing.
   */
  onAdd: (product: PosProduct) => void
  /**
   * Without it there is no stepper, and the button goes on adding.
   */
  onSetQty?: (product: PosProduct, quantity: number) => void
  /**
   * Without it the wholesale button is left out, even if the product has tiers.
   */
  onWholesaleClick?: (product: PosProduct) => void
}

/** A product on the counter: one tap sells one. */
export const ProductCard = memo(function ProductCard({
  product,
  qty,
  singleLine,
  onAdd,
  onSetQty,
  onWholesaleClick,
}: ProductCardProps) {
  // Equal props hold back a drawing from the parent, so only a hook in here can bring the tile to
  // draw again.
  useFormatConfig()
  // The buttons say no more than "Add" or "Select"; this id ties the main one to the product's
  // name for screen readers.
  const nameId = useId()
  const unavailable = isUnavailable(product)
  // Not the same as unavailable: a product with variants and a stock of 0 shows as out of stock,
  // yet its button still opens the choice. The comparison relies on the exact wording of
  // stockText, so change both together.
  const isOut = stockText(product) === 'Out of stock'
  // Variants at 500 and 450 read "From 450". The list price is null unless it is higher than the
  // price, and then nothing is struck through.
  const { price, isFrom, list } = tilePrice(product)
  // The stepper needs a product without variants that stands on exactly one cart line. On two
  // lines, say 2 and 1, it couldn't tell which to change, so the button reads "3 added" and adds
  // another.
  return (
    <div
      role="listitem"
      className={cn(
        'flex min-w-0 flex-col overflow-hidden rounded-card border bg-card',
        qty > 0 && !isOut && 'border-success/55',
      )}
    >
      <Picture product={product} isAdded={qty > 0} isOut={isOut} />
      <p id={nameId} title={product.name} className="mt-2 truncate px-2.5 text-table font-medium text-heading">
        {product.name}
      </p>
      <p className="flex flex-wrap items-baseline gap-x-1 px-2.5 text-table font-semibold text-heading tabular-nums">
        {isFrom && 'From '}
        {formatExactCurrency(price)}
        {list !== null && (
          <s className="text-small leading-5 font-normal text-muted-text">{formatExactCurrency(list)}</s>
        )}
      </p>
      <div className="mt-auto flex gap-1.5 p-2">
        {!hasVariants(product) && qty > 0 && singleLine && onSetQty ? (
          <QtyStepper value={qty} onChange={(next) => onSetQty(product, next)} className="min-w-0 flex-1" />
        ) : (
          <Button
            variant="secondary"
            size="sm"
            disabled={unavailable}
            aria-describedby={nameId}
            onClick={() => onAdd(product)}
            className={cn('min-w-0 flex-1', qty > 0 && 'bg-primary-soft text-primary-strong')}
          >
            {!unavailable && <Plus aria-hidden />}
            {unavailable ? 'Out of stock' : qty > 0 ? `${qty} added` : hasVariants(product) ? 'Select' : 'Add'}
          </Button>
        )}
        {hasTiers(product) && onWholesaleClick && (
          <Button
            variant="outline"
            size="icon-sm"
            disabled={unavailable}
            aria-label="Wholesale pricing"
            title={unavailable ? 'Out of stock' : 'Wholesale pricing'}
            onClick={() => onWholesaleClick(product)}
          >
            <Boxes aria-hidden />
          </Button>
        )}
      </div>
    </div>
  )
})

interface PictureProps {
  product: PosProduct
  isAdded: boolean
  /**
   * Wins over isAdded: a product that is both gets the veil for out of stock only.
   */
  isOut: boolean
}

function Picture({ product, isAdded, isOut }: PictureProps) {
  // Rounded to whole percent, so 996 instead of 1000 gives 0 and no mark, though the card still
  // strikes the 1000 through.
  const { off } = tilePrice(product)
  // Null where the stock is unknown, and then no mark is drawn. "Out of stock" goes on the veil
  // instead.
  const stock = stockText(product)
  return (
    <div className="relative">
      <ProductPicture src={product.image_url} alt={product.name} className="aspect-5/3 w-full" />
      {isOut && (
        <Veil className="bg-card/72">
          <Badge variant="destructive">Out of stock</Badge>
        </Veil>
      )}
      {isAdded && !isOut && (
        <Veil className="bg-success-soft/78 font-semibold text-success-strong dark:bg-success-soft/88">
          <Check aria-hidden className="size-4" />
          Added
        </Veil>
      )}
      {off > 0 && <Mark className="top-1.5 left-1.5 text-success-strong">{off}% off</Mark>}
      <div className="absolute top-1.5 right-1.5 grid justify-items-end gap-1">
        {product.wholesale_enabled && <Mark className="static">WS</Mark>}
        {hasVariants(product) && (
          <Mark className="static">
            <Layers aria-hidden className="size-3" />
            {product.variants.length}
            <span className="sr-only"> variants</span>
          </Mark>
        )}
      </div>
      {stock && !isOut && (
        <Mark className="bottom-1.5 left-1.5">
          <i className="size-1.5 rounded-full bg-success" />
          {stock}
        </Mark>
      )}
    </div>
  )
}

/**
 * Covers the nearest positioned parent, so it has to stand inside the picture's relative box.
 */
const Veil = ({ className, children }: { className: string; children: ReactNode }) => (
  <span className={cn('absolute inset-0 flex items-center justify-center gap-1', className)}>{children}</span>
)

/**
 * Placed by itself in a corner through className. The two at the top right pass static instead,
 * since the grid around them is already in place and stacks them.
 */
const Mark = ({ className, children }: { className: string; children: ReactNode }) => (
  <span
    className={cn(
      'absolute inline-flex h-5 items-center gap-1 rounded-small bg-card px-1.5 text-small font-medium text-heading tabular-nums',
      className,
    )}
  >
    {children}
  </span>
)
