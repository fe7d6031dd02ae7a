import { Check, Plus } from 'lucide-react'
import { useState } from 'react'
import { tierRange } from '@/counter/cart/lines'
import { useProduct } from '@/data/catalogue/products'
import { type CartLine, lineKey } from '@/data/counter/counter-cart'
import { type PosProduct, type PosVariant, type PosWholesaleTier, tiersOf } from '@/data/counter/counter-products'
import { round2, toNumber } from '@/lib/money'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { FilterChip } from '@/ui/base/filter-chip'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { formatExactCurrency } from '@/ui/format'
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { hasVariants, isSoldOut, percentOff } from './product-facts'
import { ProductPicture } from './product-picture'

interface WholesaleTierDialogProps extends OverlayProps {
  product?: PosProduct
  /** What is in the cart. */
  lines: CartLine[]
  onAdd: (product: PosProduct, variant: PosVariant | null, tier: PosWholesaleTier) => void
}

/** Sells a product by the quantity, each tier on a line of its own. */
export default function WholesaleTierDialog({ open, onOpenChange, product, ...props }: WholesaleTierDialogProps) {
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent className="max-w-md">
        {product && <Wholesale key={product.id} product={product} {...props} />}
      </DialogContent>
    </Dialog>
  )
}

type WholesaleProps = Omit<WholesaleTierDialogProps, 'product' | keyof OverlayProps> & { product: PosProduct }

function Wholesale({ product, ...props }: WholesaleProps) {
  const asksVariant = hasVariants(product)
  const [variantId, choose] = useState<number>()
  const variant = product.variants.find(({ id }) => id === variantId) ?? null
  // The counter's rows don't say to which variant a tier belongs.
  const read = useProduct(asksVariant ? product.id : Number.NaN)
  const wholesale_tiers = asksVariant ? read.data?.data.wholesale_tiers : product.wholesale_tiers
  return (
    <>
      <DialogHeader className="flex-row items-center gap-3">
        <ProductPicture src={product.image_url} alt="" className="size-12 rounded-control" />
        <div className="min-w-0">
          <DialogTitle className="wrap-anywhere">{product.name}</DialogTitle>
          <DialogDescription className="flex items-center gap-2 tabular-nums">
            {(variant || !asksVariant) && <>Retail&nbsp;{formatExactCurrency((variant ?? product).price)}</>}
            <Badge variant="info">Wholesale</Badge>
          </DialogDescription>
        </div>
      </DialogHeader>
      {asksVariant && (
        <fieldset className="min-w-0">
          <legend className="mb-1.5 text-table font-medium text-heading">Select variant</legend>
          <div className="flex flex-wrap gap-1.5">
            {product.variants.map(({ id, name }) => (
              <FilterChip key={id} pressed={id === variantId} onPress={() => choose(id)}>
                {name}
              </FilterChip>
            ))}
          </div>
        </fieldset>
      )}
      {read.isLoadingError ? (
        <LoadFailed form="notice" what="Price tiers" read={read} />
      ) : (
        (variant || !asksVariant) &&
        (wholesale_tiers ? (
          <Tiers {...props} product={{ ...product, wholesale_tiers }} variant={variant} />
        ) : (
          <Skeleton className="h-40" />
        ))
      )}
    </>
  )
}

function Tiers({ product, variant, lines, onAdd }: WholesaleProps & { variant: PosVariant | null }) {
  const isOut = isSoldOut(product, variant)
  const tiers = tiersOf(product.wholesale_tiers, variant?.id)
  const isAdded = ({ price }: PosWholesaleTier) => {
    const key = lineKey(product.id, variant?.id ?? null, round2(toNumber(price)))
    return lines.some((line) => line.key === key)
  }
  return (
    <>
      <section>
        <h3 className="text-table font-medium text-heading">Price tiers</h3>
        {tiers.length === 0 && <p className="py-3 text-table text-muted-text">No wholesale tiers configured.</p>}
        <ul className="divide-y">
          {tiers.map((tier) => {
            const off = percentOff(toNumber((variant ?? product).price), toNumber(tier.price))
            const added = isAdded(tier)
            return (
              <li key={`${tier.min_qty} ${tier.price}`} className="flex items-center gap-3 py-2.5">
                <span className="grid min-w-0 flex-1 tabular-nums">
                  <span className="flex flex-wrap items-center gap-2 font-semibold text-heading">
                    {formatExactCurrency(tier.price)}
                    {off > 0 && <Badge variant="success">{`${off}% off`}</Badge>}
                  </span>
                  <span className="text-table text-muted-text">{tierRange(tier)}</span>
                </span>
                <Button
                  variant="outline"
                  size="sm"
                  disabled={isOut || added}
                  aria-label={`${added ? 'Added' : 'Add'}: ${tierRange(tier)}`}
                  onClick={() => onAdd(product, variant, tier)}
                >
                  {added ? <Check aria-hidden /> : <Plus aria-hidden />}
                  {added ? 'Added' : 'Add'}
                </Button>
              </li>
            )
          })}
        </ul>
      </section>
      <p className="text-table text-muted-text">{noteOn(isOut, tiers.some(isAdded))}</p>
    </>
  )
}

function noteOn(isOut: boolean, hasAdded: boolean) {
  if (isOut) return 'This product is out of stock and can’t be added.'
  if (!hasAdded) {
    return 'Qty is set to the tier minimum when added to cart. Each tier becomes its own cart line — you can adjust it after.'
  }
  return (
    <>
      <Check aria-hidden className="mr-1 inline size-4 text-success" />
      Pick another tier to add it as a separate cart line, or adjust quantity in the cart.
    </>
  )
}
