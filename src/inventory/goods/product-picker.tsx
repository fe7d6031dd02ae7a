import { type Product, useFoundProducts } from '@/data/catalogue/products'
import type { FieldAttributes } from '@/ui/base/field'
import { RecordPicker } from '@/ui/picker/record-picker'

export const nameWithSku = ({ name, sku }: { name: string; sku: string | null }) => (sku ? `${name} (${sku})` : name)

/** By what a product is typed or scanned. */
export const productNames = ({ sku, barcode, name }: Product) => [sku, barcode, name]

const namesWithVariants = (product: Product) => [...productNames(product), ...product.variants.map(({ sku }) => sku)]

/** The id, as text, of the variant whose own code was typed or scanned; empty for none. */
export const variantByCode = (product: Product | null, code: string) =>
  String(product?.variants.find(({ sku }) => sku?.toLowerCase() === code.trim().toLowerCase())?.id ?? '')

interface ProductPickerProps extends FieldAttributes {
  value: Product | null
  /** Also gets what was typed or scanned, which may be the code of one variant. */
  onChange: (product: Product | null, search: string) => void
  labelOf?: (product: Product) => string
  placeholder?: string
  loadingText?: string
  clearable?: boolean
  className?: string
}

/** A product of the catalogue, by name or SKU. */
export const ProductPicker = (props: ProductPickerProps) => (
  <RecordPicker
    useFound={useFoundProducts}
    labelOf={nameWithSku}
    namesOf={namesWithVariants}
    placeholder="Select a product"
    loadingText="Loading products…"
    {...props}
  />
)
