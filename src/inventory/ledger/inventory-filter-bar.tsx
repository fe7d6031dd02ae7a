import { STOCK_MOVEMENT_TYPES, type StockMovementType } from '@/data/inventory/inventory'
import { useChosenProduct } from '@/inventory/goods/chosen-product'
import { ProductPicker } from '@/inventory/goods/product-picker'
import { VariantPicker } from '@/inventory/goods/variant-picker'
import { WarehousePicker } from '@/inventory/goods/warehouse-picker'
import { Field } from '@/ui/base/field'
import { DatePicker } from '@/ui/date/date-picker'
import { textOf } from '@/ui/field-texts'
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from '@/ui/picker/select'
import { ClearFilters } from '@/ui/table/filters'
import { hasInventoryFilter, type InventoryFilters } from './inventory-filters'
import { MOVEMENT_TYPE_LABEL } from './movement-types'

interface InventoryFilterBarProps {
  value: InventoryFilters
  onChange: (filters: InventoryFilters) => void
  /** Which fields there are: product and warehouse unless told. */
  show?: Partial<Record<'product' | 'variant' | 'warehouse' | 'type' | 'dates', boolean>>
}

const idOf = (text: string) => (text ? Number(text) : undefined)

/** The filters that the lists of the stock ledger share. */
export function InventoryFilterBar({ value, onChange, show = {} }: InventoryFilterBarProps) {
  const { product = true, variant = false, warehouse = true, type = false, dates = false } = show
  const set = (changes: InventoryFilters) => onChange({ ...value, ...changes })
  const [chosen, choose] = useChosenProduct(value.product_id)
  return (
    <div className="grid gap-4">
      {product && (
        <Field label="Product">
          <ProductPicker
            value={chosen}
            onChange={(next) => {
              choose(next)
              set({ product_id: next?.id, product_variant_id: undefined })
            }}
            placeholder="All products"
            loadingText="Loading…"
          />
        </Field>
      )}
      {variant && chosen && chosen.variants.length > 0 && (
        <Field label="Variant">
          <VariantPicker
            variants={chosen.variants}
            value={textOf(value.product_variant_id)}
            onChange={(id) => set({ product_variant_id: idOf(id) })}
            placeholder="All variants"
          />
        </Field>
      )}
      {warehouse && (
        <Field label="Warehouse">
          <WarehousePicker
            value={textOf(value.warehouse_id)}
            onChange={(id) => set({ warehouse_id: idOf(id) })}
            placeholder="All warehouses"
            loadingText="Loading…"
          />
        </Field>
      )}
      {type && (
        <Field label="Type">
          <Select value={value.type ?? ''} onValueChange={(next) => set({ type: next as StockMovementType | '' })}>
            <SelectTrigger>
              <SelectValue placeholder="All types" />
            </SelectTrigger>
            <SelectContent>
              {STOCK_MOVEMENT_TYPES.map((key) => (
                <SelectItem key={key} value={key}>
                  {MOVEMENT_TYPE_LABEL[key]}
                </SelectItem>
              ))}
            </SelectContent>
          </Select>
        </Field>
      )}
      {dates && (
        <div className="grid grid-cols-2 gap-3">
          <Field label="From">
            <DatePicker value={value.date_from} onChange={(day) => set({ date_from: day || undefined })} />
          </Field>
          <Field label="To">
            <DatePicker value={value.date_to} onChange={(day) => set({ date_to: day || undefined })} />
          </Field>
        </div>
      )}
      {hasInventoryFilter(value) && <ClearFilters onClick={() => onChange({})} />}
    </div>
  )
}
