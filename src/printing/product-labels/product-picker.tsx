/*
 * Turns typed or scanned text into label lines and hands them to onPick. Typing goes through a
 * debounced search that fills the options of the Combobox; Enter is caught before the Combobox
 * sees it and may start a search of its own for the exact code. Only that second path can report
 * that a code is unknown.
 */
import { type KeyboardEvent, useState } from 'react'
import { findProducts, type Product, useFoundProducts } from '@/data/catalogue/products'
import { errorText } from '@/lib/api'
import { toast } from '@/lib/toast'
import { useDebouncedValue } from '@/ui/debounced-value'
import { formatExactCurrency } from '@/ui/format'
import { Combobox } from '@/ui/picker/combobox'
import { encodedValue, findCode, isVariable, type LabelLine, linesOf } from './label-lines'

const PROMPT = 'Scan a barcode or search by name / SKU…'

/** Variants stand under their product's name. */
const optionsOf = (product: Product) =>
  linesOf(product).map((line, index) => {
    // linesOf maps the variants in their own order, so the same index finds the variant behind a
    // line.
    const variant = isVariable(product) ? product.variants[index] : undefined
    // A variant without a SKU shows a dash, as encodedValue would give its internal key, such as
    // "v:5:9".
    const code = variant ? variant.sku || '—' : encodedValue(line)
    return {
      value: line.key,
      label: `${variant?.name ?? line.name} — ${code} · ${formatExactCurrency(line.price)}`,
      group: variant && product.name,
    }
  })

/** Finds products by typing or scanning. It never shows a choice: what is picked goes into the list. */
export function ProductPicker({ onPick }: { onPick: (lines: LabelLine[]) => void }) {
  const [text, setText] = useState('')
  const q = useDebouncedValue(text.trim())
  const search = useFoundProducts(q)
  // False while the debounce lags behind the field or the search is pending; the options stay
  // empty then, so nothing from an older text can be picked.
  const isCurrent = q === text.trim() && !search.isPending
  const products = (isCurrent && search.data?.data) || []

  /** A scanner presses Enter long before the answer is here: it means this very code, never the first entry of a list. */
  const scan = async (field: HTMLInputElement) => {
    const code = field.value.trim()
    // Selecting the text lets the next scan type over this one.
    field.select()
    try {
      const { data } = await findProducts(code)
      const found = findCode(data, code)
      // Products that match only in part add nothing and raise no error.
      if (found.length > 0) onPick(found)
      else if (data.length === 0) toast.error(`No product has the code ${code}`)
    } catch (error) {
      toast.error(errorText(error, 'Products could not be searched'))
    }
  }
  const readKey = (event: KeyboardEvent) => {
    const field = event.target
    if (event.key !== 'Enter' || !(field instanceof HTMLInputElement) || !field.value.trim()) return
    // The answer is here and holds no exact code, so Enter is left to the Combobox.
    if (isCurrent && findCode(products, field.value.trim()).length === 0) return
    event.preventDefault()
    event.stopPropagation()
    void scan(field)
  }
  return (
    <div onKeyDownCapture={readKey}>
      <Combobox
        value=""
        clearable={false}
        placeholder={PROMPT}
        aria-label={PROMPT}
        options={products.flatMap(optionsOf)}
        onChange={(key) => onPick(products.flatMap(linesOf).filter((line) => line.key === key))}
        onSearch={setText}
        loading={!isCurrent}
        read={search}
      />
    </div>
  )
}
