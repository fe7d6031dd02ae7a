import { Check, Plus } from 'lucide-react'
import { tierRange } from '@/counter/cart/lines'
import { type PosProduct, type PosWholesaleTier, productOutOfStock } from '@/data/counter/counter-products'
import { round2, toNumber } from '@/lib/money'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { formatExactCurrency } from '@/ui/format'
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { percentOff } from './product-facts'
import { ProductPicture } from './product-picture'

interface WholesaleTierDialogProps extends OverlayProps {
  product?: PosProduct
  /** The prices of its wholesale lines in the cart. */
  addedTierPrices?: Set<number>
  onAdd: (product: PosProduct, tier: PosWholesaleTier) => void
}

/** Sells a product by the quantity, each tier on a line of its own. */
export default function WholesaleTierDialog({ open, onOpenChange, product, ...props }: WholesaleTierDialogProps) {
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent className="max-w-md">{product && <Tiers product={product} {...props} />}</DialogContent>
    </Dialog>
  )
}

type TiersProps = Omit<WholesaleTierDialogProps, 'product' | keyof OverlayProps> & { product: PosProduct }

function Tiers({ product, addedTierPrices = new Set(), onAdd }: TiersProps) {
  const isOut = productOutOfStock(product)
  const isAdded = ({ price }: PosWholesaleTier) => addedTierPrices.has(round2(toNumber(price)))
  return (
    <>
      <DialogHeader className="flex-row items-center gap-3">
        <ProductPicture src={product.image_url} alt="" className="size-12 rounded-control" />
        <div className="min-w-0">
          <DialogTitle className="wrap-anywhere">{product.name}</DialogTitle>
          <DialogDescription className="flex items-center gap-2 tabular-nums">
            Retail&nbsp;{formatExactCurrency(product.price)}
            <Badge variant="info">Wholesale</Badge>
          </DialogDescription>
        </div>
      </DialogHeader>
      <section>
        <h3 className="text-table font-medium text-heading">Price tiers</h3>
        {product.wholesale_tiers.length === 0 && (
          <p className="py-3 text-table text-muted-text">No wholesale tiers configured.</p>
        )}
        <ul className="divide-y">
          {product.wholesale_tiers.map((tier) => {
            const off = percentOff(toNumber(product.price), toNumber(tier.price))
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
                  onClick={() => onAdd(product, tier)}
                >
                  {added ? <Check aria-hidden /> : <Plus aria-hidden />}
                  {added ? 'Added' : 'Add'}
                </Button>
              </li>
            )
          })}
        </ul>
      </section>
      <p className="text-table text-muted-text">{noteOn(isOut, product.wholesale_tiers.some(isAdded))}</p>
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
