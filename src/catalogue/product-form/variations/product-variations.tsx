import { memo, useCallback, useDeferredValue, useEffect, useRef, useState } from 'react'
import { useLatestValue } from '@/ui/latest-value'
import { AttributeFields } from './attribute-fields'
import { ProductName } from './variation-picture'
import type { ChangeRows, VariationRow } from './variation-row'
import { VariationTable } from './variation-table'

interface ProductVariationsProps {
  value: VariationRow[]
  /** Gets the whole new list. */
  onChange: (rows: VariationRow[]) => void
  /** "variants.3.price" to what is wrong there. */
  errors?: Record<string, string>
  productName?: string
  /** What to know about their first stock. */
  stockHint?: string
}

const NO_ERRORS = {}

/** Turns a choice of attributes and their values into the variants of a product. */
export const ProductVariations = memo((props: ProductVariationsProps) => {
  const { value, onChange, errors = NO_ERRORS, productName = '', stockHint } = props
  const [selected, setSelected] = useState<number[]>([])
  // All parts keep this one function, or the whole table would be drawn at every key.
  const latest = useLatestValue({ value, onChange })
  const change = useCallback(
    (next: ChangeRows) => {
      const { value, onChange } = latest.current
      const rows = next(value)
      if (rows !== value) onChange(rows)
    },
    [latest],
  )
  const name = useRef(productName)
  useEffect(() => {
    name.current = productName
  }, [productName])
  return (
    <div className="@container">
      <div className="px-3 pt-1 pb-4 md:px-4">
        <AttributeFields rows={useDeferredValue(value)} onChange={change} onSelect={setSelected} />
      </div>
      {value.length > 0 && (
        <>
          <h3 className="border-t px-3 pt-3 pb-2 md:px-4 font-semibold text-heading">Generated Variations</h3>
          {stockHint && <p className="-mt-2 px-3 pb-2 text-small text-muted-text md:px-4">{stockHint}</p>}
          <ProductName value={name}>
            <VariationTable {...{ rows: value, selected, errors }} onChange={change} onSelect={setSelected} />
          </ProductName>
        </>
      )}
    </div>
  )
})
