import { type StockCheck, useStockCheck } from '@/inventory/goods/stock-check'
import { StockCheckNote } from '@/inventory/goods/stock-check-note'
import { VariantPicker } from '@/inventory/goods/variant-picker'
import { Field } from '@/ui/base/field'
import { cn } from '@/ui/cn'
import { QuantityInput } from '@/ui/input/quantity-input'
import type { ShiftForm, ShiftTarget } from './transfers'
import { WarehouseRoute } from './warehouse-route'

interface ShiftOneItemProps {
  form: ShiftForm
  target: ShiftTarget
  source: StockCheck
  /** Why that many can't be moved. */
  refusal?: string | false
}

/** Moves goods that are known already. */
export function ShiftOneItem({ form, target, source, refusal }: ShiftOneItemProps) {
  const { variantId, to } = form.watch()
  const destination = useStockCheck(target.product_id, Number(variantId), Number(to))
  return (
    <>
      {target.variants && target.variants.length > 0 && (
        <Field label="Variant" required>
          <VariantPicker variants={target.variants} {...form.value('variantId')} />
        </Field>
      )}
      <WarehouseRoute form={form} fromNote={<StockHint check={source} />} toNote={<StockHint check={destination} />} />
      <Field label="Quantity" error={refusal || form.error('quantity').error}>
        <QuantityInput autoFocus decimals={3} className="w-32" {...form.value('quantity')} />
      </Field>
    </>
  )
}

const StockHint = ({ check }: { check: StockCheck }) => (
  <StockCheckNote check={check}>
    {(units) => (
      <span className={cn('tabular-nums', units <= 0 && 'text-destructive')}>{units.toLocaleString()} in stock</span>
    )}
  </StockCheckNote>
)
