import { productType, useFoundProducts } from '@/data/catalogue/products'
import { nameWithSku, productNames } from '@/inventory/goods/product-picker'
import { toast } from '@/lib/toast'
import { RecordPicker } from '@/ui/picker/record-picker'
import { addProduct, type DraftLine } from './order-draft'

interface ProductPickerProps {
  lines: DraftLine[]
  onChange: (lines: DraftLine[]) => void
}

/** Serves only to add, so it never shows a choice. */
export const ProductPicker = ({ lines, onChange }: ProductPickerProps) => (
  <div className="w-60 min-w-0">
    <RecordPicker
      aria-label="Add product"
      useFound={useFoundProducts}
      labelOf={nameWithSku}
      namesOf={productNames}
      value={null}
      onChange={(product) => {
        if (!product) return
        // Nobody says here which variant, so that the server could only refuse it.
        if (productType(product) === 'simple') onChange(addProduct(lines, product))
        else toast.error(`${product.name} has variants, which can't be added to an order here.`)
      }}
      placeholder="Add product…"
      loadingText="Loading products…"
      className="h-control-small text-table"
    />
  </div>
)
