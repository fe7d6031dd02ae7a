import { useAdjustStock, useRecordWaste } from '@/data/inventory/inventory'
import { useWarehouses } from '@/data/inventory/warehouses'
import { useChosenProduct } from '@/inventory/goods/chosen-product'
import { GoodsFields } from '@/inventory/goods/goods-fields'
import { useStockCheck } from '@/inventory/goods/stock-check'
import { StockCheckNote } from '@/inventory/goods/stock-check-note'
import { AccountingSyncToggle } from '@/payments/accounting-sync-toggle'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Textarea } from '@/ui/base/textarea'
import { cn } from '@/ui/cn'
import { useRecordForm } from '@/ui/form/record-form'
import { MoneyInput } from '@/ui/input/money-input'
import { WholeQuantityInput } from '@/ui/input/whole-quantity-input'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { type AdjustmentValues, adjustmentBody, adjustmentRules, wasteBody, wasteRules } from './adjustment'

const START: AdjustmentValues = {
  product_id: '',
  product_variant_id: '',
  warehouse_id: '',
  direction: 'in',
  quantity: '',
  unit_cost: '',
  reason: '',
  sync_to_accounts: false,
}

const WORDS = {
  adjustment: {
    title: 'Adjust stock',
    description: 'Manually add or remove on-hand stock for a product.',
    saveLabel: 'Save adjustment',
  },
  waste: {
    title: 'Record waste',
    description: 'Write off damaged or lost stock. This decrements on-hand quantity.',
    saveLabel: 'Record waste',
  },
}

interface StockAdjustmentFormProps extends OverlayProps {
  mode: keyof typeof WORDS
}

/** Changes by hand what there is of a product in one warehouse, or writes it off. */
export default function StockAdjustmentForm({ mode, open, onOpenChange }: StockAdjustmentFormProps) {
  const isWaste = mode === 'waste'
  const adjust = useAdjustStock()
  const waste = useRecordWaste()
  const form = useRecordForm({ open, start: () => START, rules: isWaste ? wasteRules : adjustmentRules })
  const { product_id, product_variant_id, warehouse_id, direction } = form.watch()
  const chosen = useChosenProduct(Number(product_id))
  const warehouses = useWarehouses()
  const fallback = warehouses.data?.data.find((one) => one.is_default)?.id
  const onHand = useStockCheck(Number(product_id), Number(product_variant_id), Number(warehouse_id) || fallback)
  const unit = chosen[0]?.unit
  return (
    <FormSheet
      {...{ open, onOpenChange, form }}
      {...WORDS[mode]}
      onSubmit={(values) =>
        isWaste ? waste.mutateAsync(wasteBody(values)) : adjust.mutateAsync(adjustmentBody(values))
      }
    >
      <GoodsFields form={form} chosen={chosen} variantIsOptional />
      {!isWaste && <DirectionChoice {...form.value('direction')} />}
      <Field
        label={unit ? `Quantity (${unit})` : 'Quantity'}
        required
        aside={
          <StockCheckNote check={onHand}>
            {(units) => (
              <span className="text-small text-muted-text">
                On hand{' '}
                <span className={cn('font-semibold tabular-nums', units > 0 ? 'text-heading' : 'text-destructive')}>
                  {units.toLocaleString()} {unit}
                </span>
              </span>
            )}
          </StockCheckNote>
        }
        {...form.error('quantity')}
      >
        <WholeQuantityInput {...form.text('quantity')} />
      </Field>
      {!isWaste && (
        <Field label="Unit cost" hint="Optional." {...form.error('unit_cost')}>
          <MoneyInput placeholder="0.00" {...form.value('unit_cost')} />
        </Field>
      )}
      <Field label="Reason" required={isWaste} hint={!isWaste && 'Optional.'} {...form.error('reason')}>
        <Textarea
          rows={3}
          placeholder={isWaste ? 'e.g. Damaged in transit' : 'e.g. Stock count correction'}
          {...form.text('reason')}
        />
      </Field>
      {!isWaste && (
        <AccountingSyncToggle
          direction={direction}
          checked={form.value('sync_to_accounts').value}
          onCheckedChange={form.value('sync_to_accounts').onChange}
        />
      )}
    </FormSheet>
  )
}

interface DirectionChoiceProps {
  value: 'in' | 'out'
  onChange: (direction: 'in' | 'out') => void
}

const DirectionChoice = ({ value, onChange }: DirectionChoiceProps) => (
  <fieldset className="min-w-0">
    <legend className="mb-1.5 text-table font-medium text-heading">Direction</legend>
    <div className="grid grid-cols-2 gap-2">
      {(['in', 'out'] as const).map((direction) => (
        <Button
          key={direction}
          variant="outline"
          aria-pressed={direction === value}
          className="aria-pressed:border-primary aria-pressed:bg-primary-soft aria-pressed:text-primary-strong"
          onClick={() => onChange(direction)}
        >
          {direction === 'in' ? 'Add stock' : 'Remove stock'}
        </Button>
      ))}
    </div>
  </fieldset>
)
