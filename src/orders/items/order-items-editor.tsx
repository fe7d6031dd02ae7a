import { useState } from 'react'
import { toast } from 'sonner'
import type { Order, OrderChanges } from '@/data/orders'
import { useProducts } from '@/data/products'
import { Button } from '@/ui/base/button'
import { Card, CardFooter, CardHeader, CardTitle } from '@/ui/base/card'
import { useDebouncedValue } from '@/ui/debounced-value'
import { Combobox } from '@/ui/picker/combobox'
import { ItemLines } from './item-lines'
import {
  type AppliedCoupon,
  addProduct,
  type DraftLine,
  draftChanges,
  draftOf,
  isChanged,
  type OrderDraft,
} from './order-draft'
import { OrderTotals } from './order-totals'

interface OrderItemsEditorProps {
  order: Order
  coupon?: AppliedCoupon | null
  /** Sends the changes; the editor keeps them until it has answered true. */
  onSave?: (changes: OrderChanges) => Promise<boolean>
  isSaving?: boolean
  readOnly?: boolean
}

/**
 * The lines and sums of an order. While nothing was changed it shows the stored order, whatever happens to it; what
 * the user changed stays until it is saved or reset.
 */
export function OrderItemsEditor({ order, coupon = null, onSave, isSaving, readOnly = false }: OrderItemsEditorProps) {
  const [edited, setEdited] = useState<OrderDraft>()
  const stored = draftOf(order, coupon)
  const draft = edited ?? stored
  const changed = edited !== undefined && isChanged(edited, stored)
  const change = readOnly ? undefined : (changes: Partial<OrderDraft>) => setEdited({ ...draft, ...changes })
  const setLines = change && ((lines: DraftLine[]) => change({ lines }))

  const save = async () => {
    if (draft.lines.length === 0) return toast.error('An order must have at least one item')
    if (await onSave?.(draftChanges(draft, stored, coupon))) setEdited(undefined)
  }
  return (
    <Card>
      <CardHeader>
        <CardTitle>Items</CardTitle>
        {setLines && <ProductPicker lines={draft.lines} onChange={setLines} />}
      </CardHeader>
      <ItemLines lines={draft.lines} onChange={setLines} />
      <OrderTotals order={order} coupon={coupon} draft={draft} changed={changed} onChange={change} />
      {changed && (
        <CardFooter>
          <Button variant="outline" disabled={isSaving} onClick={() => setEdited(undefined)}>
            Reset
          </Button>
          <Button loading={isSaving} onClick={save}>
            Save changes
          </Button>
        </CardFooter>
      )}
    </Card>
  )
}

interface ProductPickerProps {
  lines: DraftLine[]
  onChange: (lines: DraftLine[]) => void
}

/** Serves only to add, so it never shows a choice. */
function ProductPicker({ lines, onChange }: ProductPickerProps) {
  const [search, setSearch] = useState('')
  const products = useProducts({ q: useDebouncedValue(search) || undefined })
  // A product with variants could only be refused: nobody says here which one.
  const offered = (products.data?.data ?? []).filter((product) => product.product_type === 'simple')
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
