import { X } from 'lucide-react'
import type { Product } from '@/data/catalogue/products'
import { useStockCheck } from '@/inventory/goods/stock-check'
import { StockCheckNote } from '@/inventory/goods/stock-check-note'
import { type VariantChoice, VariantPicker } from '@/inventory/goods/variant-picker'
import { Button } from '@/ui/base/button'
import { QuantityInput } from '@/ui/input/quantity-input'
import { BARCODE_TYPED, isBarcode } from '@/ui/scan/barcode'
import type { ShiftLine } from './transfers'

interface ShiftLineRowProps {
  product: Product
  /** Those that no other line has taken. */
  variants: VariantChoice[]
  line: ShiftLine
  route: { from: string; to: string }
  onChange: (line: ShiftLine) => void
  /** Absent for the only one. */
  onRemove?: () => void
}

/** How much of a product, or of one variant, is to be moved, and what there is of it. */
export function ShiftLineRow({ product, variants, line, route, onChange, onRemove }: ShiftLineRowProps) {
  const source = useStockCheck(product.id, Number(line.variantId), Number(route.from))
  const destination = useStockCheck(product.id, Number(line.variantId), Number(route.to))
  const isTooMuch = source.units !== undefined && Number(line.quantity) > source.units
  const note = (
    <StockCheckNote check={source}>
      {(units) =>
        isTooMuch ? (
          <span className="text-small text-destructive">
            {isBarcode(line.quantity) ? BARCODE_TYPED : `Only ${units} at source`}
          </span>
        ) : (
          <span className="text-small text-muted-text tabular-nums">
            {units} at source{route.to && ` · ${destination.units ?? '—'} at destination`}
          </span>
        )
      }
    </StockCheckNote>
  )
  const hasVariants = product.variants.length > 0
  return (
    <div className="grid grid-cols-[minmax(0,1fr)_5.5rem_var(--control)] items-center gap-x-2 gap-y-1">
      {hasVariants ? (
        <VariantPicker
          aria-label="Variant"
          placeholder="Variant"
          variants={variants}
          value={line.variantId}
          onChange={(variantId) => onChange({ ...line, variantId })}
        />
      ) : (
        <div>{note}</div>
      )}
      <QuantityInput
        aria-label="Quantity"
        aria-invalid={isTooMuch || undefined}
        decimals={3}
        value={line.quantity}
        onChange={(quantity) => onChange({ ...line, quantity })}
      />
      {onRemove && (
        <Button variant="ghost" size="icon" aria-label="Remove variant" onClick={onRemove}>
          <X aria-hidden />
        </Button>
      )}
      {hasVariants && <div className="col-span-full">{note}</div>}
    </div>
  )
}
