import { Trash2 } from 'lucide-react'
import { useId } from 'react'
import { VariantPicker } from '@/inventory/goods/variant-picker'
import { Button } from '@/ui/base/button'
import { cn } from '@/ui/cn'
import { DatePicker } from '@/ui/date/date-picker'
import { Money } from '@/ui/figures/money'
import { LedgerCell } from '@/ui/form/ledger-cell'
import { MoneyInput } from '@/ui/input/money-input'
import { QuantityInput } from '@/ui/input/quantity-input'
import { BARCODE_FOR_AMOUNT, BARCODE_TYPED, isBarcode, isBarcodeAmount } from '@/ui/scan/barcode'
import { costOf, type PurchaseLine, totalOf } from './purchase-lines'

/** The columns after the product's. The one of the variants is missing where there are none. */
export const columnsClass = (hasVariants: boolean) =>
  hasVariants
    ? '@4xl:grid-cols-[10.5rem_5.5rem_6.25rem_8.5rem_6.25rem_3rem]'
    : '@4xl:grid-cols-[5.5rem_6.25rem_8.5rem_6.25rem_3rem]'

/** Beside a product whose name takes two lines, what is typed stays in the middle. */
const fillsClass = '@4xl:[&>div]:flex @4xl:[&>div]:flex-1'

export type LineErrors = Partial<Record<'product' | 'variant_id' | 'quantity' | 'unit_cost', string>>

interface PurchaseLineRowProps {
  line: PurchaseLine
  /** The variants that other lines have taken. */
  taken: string[]
  errors: LineErrors
  onChange: (changes: Partial<PurchaseLine>) => void
  /** Absent for the only line of an order. */
  onRemove?: () => void
}

/** How much of a product, or of one of its variants, is ordered, and for how much. */
export function PurchaseLineRow({ line, taken, errors, onChange, onRemove }: PurchaseLineRowProps) {
  const id = useId()
  const variants = line.product?.variants ?? []
  const unit = line.product?.unit
  const cost = costOf(line)
  return (
    <div
      role="group"
      aria-label={variants.find((one) => String(one.id) === line.variant_id)?.name ?? line.product?.name ?? 'New line'}
      className={cn(
        'relative grid grid-flow-dense grid-cols-2 gap-x-3 gap-y-3 @4xl:gap-0 @4xl:text-table',
        columnsClass(variants.length > 0),
      )}
    >
      {variants.length > 0 && (
        <LedgerCell
          id={`${id}-variant`}
          label="Variant"
          error={errors.variant_id}
          errorBelow
          className={cn('col-span-full @4xl:col-span-1', fillsClass)}
        >
          {(field) => (
            <VariantPicker
              {...field}
              placeholder="Select variant"
              variants={variants.filter((one) => !taken.includes(String(one.id)))}
              value={line.variant_id}
              onChange={(variant_id) => onChange({ variant_id })}
            />
          )}
        </LedgerCell>
      )}
      <LedgerCell
        id={`${id}-quantity`}
        label={unit ? `Qty (${unit})` : 'Qty'}
        error={isBarcode(line.quantity) ? BARCODE_TYPED : errors.quantity}
        errorBelow
        className={fillsClass}
      >
        {(field) => (
          <div>
            <QuantityInput
              {...field}
              min={1}
              value={line.quantity}
              onChange={(quantity) => onChange({ quantity })}
              className={cn(field.className, unit && '@4xl:pr-1')}
            />
            {unit && (
              <span aria-hidden className="hidden self-center pr-2 text-small text-muted-text @4xl:inline">
                {unit}
              </span>
            )}
          </div>
        )}
      </LedgerCell>
      <LedgerCell
        id={`${id}-cost`}
        label="Unit cost"
        error={isBarcodeAmount(cost) ? BARCODE_FOR_AMOUNT : undefined}
        errorBelow
      >
        {(field) => (
          <MoneyInput
            {...field}
            value={cost}
            // The field also reports when it is left untouched; the cost then goes on following the product.
            onChange={(unit_cost) => unit_cost !== cost && onChange({ unit_cost })}
          />
        )}
      </LedgerCell>
      <LedgerCell id={`${id}-expiry`} label="Expiry date" className="@4xl:border-r">
        {(field) => (
          <DatePicker
            {...field}
            placeholder=""
            value={line.expiry_date}
            onChange={(expiry_date) => onChange({ expiry_date })}
          />
        )}
      </LedgerCell>
      <div className="flex min-w-0 flex-col @4xl:justify-center @4xl:text-end">
        <span className="mb-1.5 text-table font-medium text-heading @4xl:sr-only">Total</span>
        <Money value={totalOf(line)} className="font-semibold text-heading @max-4xl:leading-(--spacing-control)" />
      </div>
      <div className="flex items-center justify-end @max-4xl:absolute @max-4xl:right-0 @max-4xl:bottom-0.5 @4xl:px-2">
        <Button variant="ghost" size="icon-sm" aria-label="Remove line" disabled={!onRemove} onClick={onRemove}>
          <Trash2 aria-hidden />
        </Button>
      </div>
    </div>
  )
}
