import { memo, useId } from 'react'
import type { Product } from '@/data/catalogue/products'
import { ProductPicker, variantByCode } from '@/inventory/goods/product-picker'
import { Button } from '@/ui/base/button'
import { cn } from '@/ui/cn'
import { LedgerCell } from '@/ui/form/ledger-cell'
import { type LineErrors, PurchaseLineRow } from './purchase-line-row'
import { isSameLine, newLine, type PurchaseLine } from './purchase-lines'

interface PurchaseLineGroupProps {
  /** All of one product. */
  lines: PurchaseLine[]
  /** One for each line. */
  errors: LineErrors[]
  /** The order has no other line. */
  isOnly: boolean
  onChange: (lines: PurchaseLine[], changes: Partial<PurchaseLine>) => void
  onAdd: (line: PurchaseLine) => void
  onRemove: (line: PurchaseLine) => void
}

const labelOf = ({ name, sku }: Product) => (sku ? `${name} · ${sku}` : name)

/** A product, and a line for each of its variants that is ordered. */
function Group({ lines, errors, isOnly, onChange, onAdd, onRemove }: PurchaseLineGroupProps) {
  const id = useId()
  const { product } = lines[0]
  const variants = product?.variants ?? []
  return (
    <div className="grid gap-3 border-t border-border-strong px-3 py-3 @4xl:flex @4xl:gap-0 @4xl:border-t-0 @4xl:p-0">
      <LedgerCell
        id={id}
        label="Product"
        error={errors[0].product}
        className="min-w-0 @4xl:flex-1 @4xl:border-l-0 @4xl:[&>p]:pl-4 @4xl:[&>p]:text-left"
      >
        {(field) => (
          <ProductPicker
            {...field}
            labelOf={labelOf}
            placeholder="Select product…"
            value={product}
            onChange={(next, code) => onChange(lines, { product: next, variant_id: variantByCode(next, code) })}
            className={cn(
              field.className,
              'font-medium @4xl:py-2.5 @4xl:pl-4 @4xl:leading-4.5 @4xl:[&>span]:line-clamp-2 @4xl:[&>span]:whitespace-normal',
            )}
          />
        )}
      </LedgerCell>
      <div className="grid gap-4 @4xl:gap-0">
        {lines.map((line, index) => (
          <PurchaseLineRow
            key={line.key}
            line={line}
            taken={lines.filter((one) => one !== line).map((one) => one.variant_id)}
            errors={errors[index]}
            onChange={(changes) => onChange([line], changes)}
            onRemove={isOnly ? undefined : () => onRemove(line)}
          />
        ))}
        {variants.length > 0 && (
          <div className="border-border-strong @4xl:border-b @4xl:border-l @4xl:px-2 @4xl:py-2">
            <Button
              variant="link"
              size="sm"
              disabled={lines.length >= variants.length}
              onClick={() => onAdd(newLine(product))}
            >
              Add another variant of this product
            </Button>
          </div>
        )}
      </div>
    </div>
  )
}

const isSameError = (a: LineErrors, b: LineErrors) =>
  a.product === b.product && a.variant_id === b.variant_id && a.quantity === b.quantity

/** Only a group that would look different is drawn again: a large order has dozens. */
export const PurchaseLineGroup = memo(
  Group,
  (before, after) =>
    before.isOnly === after.isOnly &&
    before.lines.length === after.lines.length &&
    before.lines.every((line, index) => isSameLine(line, after.lines[index])) &&
    before.errors.every((error, index) => isSameError(error, after.errors[index])),
)
