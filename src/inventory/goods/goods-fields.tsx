import { Field } from '@/ui/base/field'
import type { useChosenProduct } from './chosen-product'
import { ProductPicker, variantByCode } from './product-picker'
import { VariantPicker } from './variant-picker'
import { WarehousePicker } from './warehouse-picker'

type GoodsField = 'product_id' | 'product_variant_id' | 'warehouse_id'

interface GoodsFieldsProps {
  form: {
    /** Ids are texts, empty while nothing is chosen. */
    value: (field: GoodsField) => { value: string; onChange: (id: string) => void }
    error: (field: GoodsField) => { error?: string }
  }
  chosen: ReturnType<typeof useChosenProduct>
  variantIsOptional?: boolean
}

/** Which goods are meant, and in which warehouse. */
export function GoodsFields({ form, chosen: [product, choose], variantIsOptional = false }: GoodsFieldsProps) {
  return (
    <>
      <Field label="Product" required {...form.error('product_id')}>
        <ProductPicker
          value={product}
          onChange={(next, code) => {
            choose(next)
            form.value('product_id').onChange(next ? String(next.id) : '')
            form.value('product_variant_id').onChange(variantByCode(next, code))
          }}
        />
      </Field>
      {product && product.variants.length > 0 && (
        <Field label="Variant" required={!variantIsOptional} {...form.error('product_variant_id')}>
          <VariantPicker
            variants={product.variants}
            placeholder={variantIsOptional ? 'Select a variant (optional)' : undefined}
            {...form.value('product_variant_id')}
          />
        </Field>
      )}
      <Field label="Warehouse" hint="Leave empty to use the default warehouse." {...form.error('warehouse_id')}>
        <WarehousePicker {...form.value('warehouse_id')} />
      </Field>
    </>
  )
}
