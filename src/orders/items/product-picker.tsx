import { useState } from 'react'
import { productType, useProducts } from '@/data/products'
import { useDebouncedValue } from '@/ui/debounced-value'
import { Combobox } from '@/ui/picker/combobox'
import { addProduct, type DraftLine } from './order-draft'

interface ProductPickerProps {
  lines: DraftLine[]
  onChange: (lines: DraftLine[]) => void
}

/** Serves only to add, so it never shows a choice. */
export function ProductPicker({ lines, onChange }: ProductPickerProps) {
  const [search, setSearch] = useState('')
  const products = useProducts({ q: useDebouncedValue(search) || undefined })
  // A product with variants could only be refused: nobody says here which one.
  const offered = (products.data?.data ?? []).filter((product) => productType(product) === 'simple')
  const add = (id: string) => {
    const product = offered.find((one) => String(one.id) === id)
    if (product) onChange(addProduct(lines, product))
    setSearch('')
  }
  return (
    <div className="w-60 min-w-0">
      <Combobox
        aria-label="Add product"
        options={offered.map(({ id, name, sku }) => ({ value: String(id), label: sku ? `${name} (${sku})` : name }))}
        value=""
        onChange={add}
        onSearch={setSearch}
        loading={products.isFetching}
        placeholder={products.isLoading && !search ? 'Loading products…' : 'Add product…'}
        className="h-control-small text-table"
      />
    </div>
  )
}
