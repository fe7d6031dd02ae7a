import { type Product, useProducts } from '@/data/products'
import { RecordPicker } from '@/ui/picker/record-picker'

const useFound = (q: string) => useProducts({ q })

export const nameWithSku = ({ name, sku }: { name: string; sku: string | null }) => (sku ? `${name} (${sku})` : name)

/** By what a product is typed or scanned. */
export const productNames = ({ sku, barcode, name }: Product) => [sku, barcode, name]

interface ProductPickerProps {
  value: Product | null
  onChange: (product: Product | null) => void
  labelOf?: (product: Product) => string
  placeholder?: string
  loadingText?: string
  clearable?: boolean
  className?: string
  id?: string
  'aria-label'?: string
  'aria-invalid'?: boolean
  'aria-describedby'?: string
}

/** A product of the catalogue, by name or SKU. */
export const ProductPicker = (props: ProductPickerProps) => (
  <RecordPicker
    useFound={useFound}
    labelOf={nameWithSku}
    namesOf={productNames}
    placeholder="Select a product"
    loadingText="Loading products…"
    {...props}
  />
)
