import { type Ref, useRef, useState } from 'react'
import { availableStock, type PosProduct, variantPriceRange } from '@/data/counter/counter-products'
import { Button } from '@/ui/base/button'
import { FilterChip } from '@/ui/base/filter-chip'
import { formatExactCurrency } from '@/ui/format'
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import type { FoundProduct } from '../scan/find-product'
import { ProductPicture } from './product-picture'
import { amountOf, axesOf, byPrice, startValues, unitsOf, type VariantPick } from './variant-picks'
import { VariantRow } from './variant-row'

interface VariantPickerProps extends OverlayProps {
  /** With the variant whose own code was scanned. */
  asked?: FoundProduct & { key?: string }
  /** How many of each variant are in the cart. */
  cartQtyByVariant: Map<number, number>
  onPick: (product: PosProduct, picks: VariantPick[]) => void
}

/** Sells one or more variants of a product in one step. */
export default function VariantPicker({ open, onOpenChange, asked, ...props }: VariantPickerProps) {
  const addButton = useRef<HTMLButtonElement>(null)
  // After a scan the cashier goes on with Enter.
  const focusAdd = (event: Event) => {
    event.preventDefault()
    addButton.current?.focus()
  }
  return (
    // The next one may open while the last still closes, and has to take the focus anew.
    <Dialog key={asked?.key} open={open} onOpenChange={onOpenChange}>
      <DialogContent className="max-w-md" onOpenAutoFocus={asked?.variant && focusAdd}>
        {asked && <Picker addButton={addButton} product={asked.product} variant={asked.variant} {...props} />}
      </DialogContent>
    </Dialog>
  )
}

type PickerProps = Omit<VariantPickerProps, 'asked' | keyof OverlayProps> &
  FoundProduct & { addButton: Ref<HTMLButtonElement> }

function Picker({ product, variant: scanned, cartQtyByVariant, onPick, addButton }: PickerProps) {
  const variants = byPrice(product.variants)
  const axes = axesOf(product.variants)
  const filterAxes = axes.slice(0, -1)
  const listAxis = axes.at(-1)
  const [chosen, setChosen] = useState(() => startValues(scanned ? [scanned] : product.variants, filterAxes))
  const isPicked = scanned !== undefined && (availableStock(product, scanned) ?? 1) > 0
  const [quantities, setQuantities] = useState(() => new Map(isPicked ? [[scanned.id, 1]] : []))

  const picks = variants.flatMap((variant): VariantPick[] => {
    const quantity = quantities.get(variant.id)
    return quantity ? [{ variant, quantity }] : []
  })
  const listed = variants.filter(({ attributes }) => filterAxes.every((axis) => attributes[axis] === chosen[axis]))
  const setQuantity = (id: number, quantity: number) =>
    setQuantities((now) => new Map([...now].filter(([other]) => other !== id)).set(id, quantity))

  return (
    <>
      <DialogHeader className="flex-row items-center gap-3">
        <ProductPicture src={product.image_url} alt="" className="size-12 rounded-control" />
        <div className="min-w-0">
          <DialogTitle className="wrap-anywhere">{product.name}</DialogTitle>
          <DialogDescription className="tabular-nums">{priceText(product)}</DialogDescription>
        </div>
      </DialogHeader>
      {filterAxes.map((axis) => (
        <fieldset key={axis} className="min-w-0">
          <legend className="mb-1.5 text-table font-medium text-heading">{axis}</legend>
          <div className="flex flex-wrap gap-1.5">
            {[...new Set(product.variants.map(({ attributes }) => attributes[axis]))].map((value) => (
              <FilterChip
                key={value}
                pressed={chosen[axis] === value}
                onPress={() => setChosen({ ...chosen, [axis]: value })}
                count={unitsOf(picks.filter(({ variant }) => variant.attributes[axis] === value))}
              >
                {value}
              </FilterChip>
            ))}
          </div>
        </fieldset>
      ))}
      <section className="flex min-h-32 flex-col gap-1.5">
        <h3 className="text-table font-medium text-heading">
          {listAxis ?? (picks.length > 1 ? 'Select variants' : 'Select variant')}
        </h3>
        {listed.length === 0 && <p className="text-table text-muted-text">This product has no variants.</p>}
        <ul className="grid min-h-0 gap-1.5 overflow-y-auto">
          {listed.map((variant) => (
            <VariantRow
              key={variant.id}
              variant={variant}
              label={listAxis ? variant.attributes[listAxis] : variant.name}
              isTracked={product.tracks_inventory}
              inCart={cartQtyByVariant.get(variant.id) ?? 0}
              quantity={quantities.get(variant.id) ?? 0}
              onChange={(quantity) => setQuantity(variant.id, quantity)}
            />
          ))}
        </ul>
      </section>
      <DialogFooter>
        <Button
          size="lg"
          ref={addButton}
          disabled={picks.length === 0}
          onClick={() => onPick(product, picks)}
          className="flex-1 tabular-nums"
        >
          Add to Order — {picks.length > 1 && `${unitsOf(picks)} units · `}
          {formatExactCurrency(amountOf(picks))}
        </Button>
      </DialogFooter>
    </>
  )
}

function priceText({ variants }: PosProduct) {
  const { min, max } = variantPriceRange(variants)
  return `${max > min ? 'From ' : ''}${formatExactCurrency(min)}`
}
