import { productType, useProducts } from '@/data/products'
import { nameWithSku, productNames } from '@/inventory/goods/product-picker'
import { RecordPicker } from '@/ui/picker/record-picker'
import { addProduct, type DraftLine } from './order-draft'

interface ProductPickerProps {
  lines: DraftLine[]
  onChange: (lines: DraftLine[]) => void
}

/** A product with variants could only be refused: nobody says here which one. */
function useFound(search: string) {
  const read = useProducts({ q: search })
  const data = read.data && { data: read.data.data.filter((product) => productType(product) === 'simple') }
  return { ...read, data }
}

/** Serves only to add, so it never shows a choice. */
export const ProductPicker = ({ lines, onChange }: ProductPickerProps) => (
  <div className="w-60 min-w-0">
    <RecordPicker
      aria-label="Add product"
      useFound={useFound}
      labelOf={nameWithSku}
      namesOf={productNames}
      value={null}
      onChange={(product) => product && onChange(addProduct(lines, product))}
      placeholder="Add product…"
      loadingText="Loading products…"
      className="h-control-small text-table"
    />
  </div>
)
