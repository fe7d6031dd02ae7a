import { Package } from 'lucide-react'
import type { ReactNode } from 'react'
import * as z from 'zod/mini'
import { type Product, productType, useAdjustProductStock, useProductStocks } from '@/data/catalogue/products'
import { useWarehouses } from '@/data/inventory/warehouses'
import { isUnanswered } from '@/data/lost-answer'
import { unitCost, wholeQuantity } from '@/inventory/adjustments/adjustment'
import { plainDigits } from '@/lib/digits'
import { useCan } from '@/lib/me'
import { toNumber } from '@/lib/money'
import { AccountingSyncToggle, BOOKS_RIGHT } from '@/payments/accounting-sync-toggle'
import { Field } from '@/ui/base/field'
import { IconTitle } from '@/ui/base/icon-title'
import { Input } from '@/ui/base/input'
import { LoadFailed } from '@/ui/base/load-failed'
import { cn } from '@/ui/cn'
import { optionalNumber, textOf } from '@/ui/field-texts'
import { useRecordForm } from '@/ui/form/record-form'
import { formatExactCurrency } from '@/ui/format'
import { MoneyInput } from '@/ui/input/money-input'
import { WholeQuantityInput } from '@/ui/input/whole-quantity-input'
import { FormDialog } from '@/ui/overlay/form-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { Combobox } from '@/ui/picker/combobox'
import { ListField } from '@/ui/picker/list-field'
import { type AdjustmentType, AdjustmentTypeChoice, STOCK_ADJUST_TYPES } from './adjustment-type'
import { COST_RIGHT } from './variations/variation-fields'

const unitsIn = (typed: string) => toNumber(plainDigits(typed))

const rules = z.object({
  product_variant_id: z.string(),
  warehouse_id: z.string(),
  type: z.enum(['in', 'out', 'waste']),
  quantity: z.pipe(
    z.string().check(z.refine((text) => unitsIn(text) > 0, 'Enter a quantity greater than zero')),
    wholeQuantity,
  ),
  unit_cost: unitCost,
  sync_to_accounts: z.boolean(),
  reason: z.string(),
})

interface QuickStockAdjustDialogProps extends OverlayProps {
  product: Product
  /** Without it, a product with variants begins with the first one. */
  initialVariantId?: number
}

/** Books goods of one product, or variant, that came in, went out or were thrown away. */
export default function QuickStockAdjustDialog({
  product,
  initialVariantId,
  open,
  onOpenChange,
}: QuickStockAdjustDialogProps) {
  const can = useCan()
  const seesCost = can(COST_RIGHT)
  const variants = productType(product) === 'variable' ? product.variants : []
  const findVariant = (id: string) => variants.find((one) => String(one.id) === id)
  const costOf = (id: string) => (seesCost ? textOf(findVariant(id)?.cost_price ?? product.cost_price) : '')

  const form = useRecordForm({
    open,
    rules,
    start: () => {
      const first = textOf(initialVariantId ?? variants[0]?.id)
      return {
        product_variant_id: first,
        warehouse_id: '',
        type: 'in' as AdjustmentType,
        quantity: '0',
        unit_cost: costOf(first),
        sync_to_accounts: can(BOOKS_RIGHT),
        reason: '',
      }
    },
  })
  const { product_variant_id, warehouse_id, type, quantity, unit_cost } = form.watch()
  const variant = findVariant(product_variant_id)
  const warehouses = useWarehouses()
  const warehouse = warehouse_id || textOf(warehouses.data?.data[0]?.id)
  const adjust = useAdjustProductStock(product)

  const stocks = useProductStocks(open ? product.id : Number.NaN, variant?.id)
  const inWarehouse = stocks.data?.warehouses.filter((row) => String(row.warehouse_id) === warehouse)
  // Who may not see the warehouses sees all that is there, and the server takes it from the usual one.
  const current =
    inWarehouse && warehouse
      ? inWarehouse.reduce((total, row) => total + toNumber(row.available), 0)
      : toNumber(stocks.data?.totals.available ?? variant?.stock ?? product.stock)
  const units = Math.max(0, unitsIn(quantity))
  const next = type === 'in' ? current + units : current - units

  return (
    <FormDialog
      {...{ open, onOpenChange, form }}
      title={<IconTitle icon={Package}>Quick Stock Adjust</IconTitle>}
      description={product.name}
      className="max-w-lg"
      submitLabel="Save Changes"
      submitDisabled={type !== 'in' && next < 0 && !isUnanswered(adjust.error)}
      onSubmit={(values) =>
        adjust.mutateAsync({
          product_variant_id: variant?.id,
          warehouse_id: warehouse ? Number(warehouse) : undefined,
          type,
          quantity: Number(values.quantity),
          unit_cost: optionalNumber(values.unit_cost),
          sync_to_accounts: type === 'waste' ? undefined : values.sync_to_accounts,
          reason: values.reason.trim() || undefined,
        })
      }
    >
      {variants.length > 0 && (
        <Field label="Variant" {...form.error('product_variant_id')}>
          <Combobox
            placeholder="Select variant…"
            options={variants.map(({ id, name }) => ({ value: String(id), label: name }))}
            value={product_variant_id}
            onChange={(id) => {
              form.setValue('product_variant_id', id)
              form.setValue('unit_cost', costOf(id))
            }}
          />
        </Field>
      )}
      <ListField
        label="Target Warehouse"
        what="Warehouses"
        read={warehouses}
        placeholder="Select warehouse…"
        value={warehouse}
        onChange={form.value('warehouse_id').onChange}
        {...form.error('warehouse_id')}
      />
      <div className="grid gap-3 border-y py-3">
        <p className="text-small text-muted-text">
          <span className="text-body font-medium text-heading">{product.name}</span>{' '}
          {[variant?.name, variant?.sku || product.sku || '—'].filter(Boolean).join(' · ')}
        </p>
        <AdjustmentTypeChoice {...form.value('type')} />
        {stocks.isLoadingError && <LoadFailed what="The stock" form="notice" read={stocks} />}
        <div className="grid grid-cols-3 items-start gap-3">
          <Figure label="Current">{stocks.isLoadingError ? '—' : current}</Figure>
          <Field label="Quantity" {...form.error('quantity')}>
            <WholeQuantityInput autoFocus {...form.text('quantity')} />
          </Field>
          <Figure label="New" className={next < 0 ? 'text-destructive-strong' : STOCK_ADJUST_TYPES[type].figure}>
            {stocks.isLoadingError ? '—' : String(next).replace('-', '−')}
          </Figure>
        </div>
        {type === 'in' && (
          <div className="grid grid-cols-2 items-start gap-3">
            <Field label="Cost per Unit" {...form.error('unit_cost')}>
              <MoneyInput {...form.value('unit_cost')} />
            </Field>
            <Figure label="Total">{formatExactCurrency(toNumber(unit_cost) * units)}</Figure>
          </div>
        )}
        {type === 'out' && (
          <Figure label="Total (at selling price)">
            {formatExactCurrency(toNumber(variant?.price ?? product.price) * units)}
          </Figure>
        )}
      </div>
      <Field
        label="Reason / Note"
        hint="Shown on the stock movement, and on the accounting entry if recorded below."
        {...form.error('reason')}
      >
        <Input
          maxLength={255}
          placeholder="e.g. Damaged in transit, stock recount, local purchase"
          {...form.text('reason')}
        />
      </Field>
      {type !== 'waste' && (
        <AccountingSyncToggle
          direction={type}
          checked={form.value('sync_to_accounts').value}
          onCheckedChange={form.value('sync_to_accounts').onChange}
        />
      )}
    </FormDialog>
  )
}

const Figure = ({ label, className, children }: { label: string; className?: string; children: ReactNode }) => (
  <div className="grid gap-1.5">
    <span className="text-table font-medium text-heading">{label}</span>
    <output
      aria-label={label}
      className={cn('flex h-control items-center text-title font-semibold text-heading tabular-nums', className)}
    >
      {children}
    </output>
  </div>
)
