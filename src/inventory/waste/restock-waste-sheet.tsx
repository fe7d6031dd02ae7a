/*
 * Returns written-off units to stock from a form sheet that works in one of two modes. Given an
 * entry, it shows that entry's goods read-only and sends the entry's id; without one, the user
 * picks product, variant and warehouse, and their ids are sent. The form holds texts throughout,
 * and the submit handler turns them into the numbers and nulls of the request.
 */
import * as z from 'zod/mini'
import { useRestockWaste, type WasteEntry } from '@/data/inventory/inventory'
import { wholeQuantity } from '@/inventory/adjustments/adjustment'
import { useChosenProduct } from '@/inventory/goods/chosen-product'
import { GoodsFields } from '@/inventory/goods/goods-fields'
import { nameWithSku } from '@/inventory/goods/product-picker'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { Textarea } from '@/ui/base/textarea'
import { idOrNull } from '@/ui/field-texts'
import { useRecordForm } from '@/ui/form/record-form'
import { WholeQuantityInput } from '@/ui/input/whole-quantity-input'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'

/**
 * Empty ids pass here, because with an entry the pickers are absent and their fields stay ''. That
 * a product is needed in the other mode is checked on submit.
 */
const rules = z.object({
  /** Ids are texts, empty while nothing is chosen. */
  product_id: z.string(),
  product_variant_id: z.string(),
  warehouse_id: z.string(),
  quantity: wholeQuantity,
  reason: z.string(),
})

interface RestockWasteSheetProps extends OverlayProps {
  /** What is taken back; without one the user says it. */
  wasteEntry?: WasteEntry
}

/** Puts goods that were written off back on the shelf. */
export default function RestockWasteSheet({ open, onOpenChange, wasteEntry: entry }: RestockWasteSheetProps) {
  const restock = useRestockWaste()
  const form = useRecordForm({
    open,
    rules,
    // The sign is dropped since only quantities above zero are accepted: an entry of -3 starts the
    // field at "3".
    start: () => ({
      product_id: '',
      product_variant_id: '',
      warehouse_id: '',
      quantity: entry ? String(Math.abs(entry.quantity)) : '',
      reason: '',
    }),
  })
  // Number('') is 0, so the hook gets 0 while nothing is chosen.
  const chosen = useChosenProduct(Number(form.watch('product_id')))
  return (
    <FormSheet
      {...{ open, onOpenChange, form }}
      title="Restock waste"
      description="Return previously-wasted stock to on-hand inventory."
      saveLabel="Restock"
      onSubmit={({ product_id, product_variant_id, warehouse_id, ...values }) => {
        // A reason of blanks becomes undefined, and JSON leaves out such a key.
        const units = { quantity: Number(values.quantity), reason: values.reason.trim() || undefined }
        if (entry) return restock.mutateAsync({ waste_movement_id: entry.id, ...units })
        // Reached only without an entry. Returning false leaves the sheet open with the message
        // under the field.
        if (!product_id) {
          form.setError('product_id', { message: 'Select a product to restock' })
          return false
        }
        // Variant and warehouse may stay unchosen and then go out as null; the product has been
        // checked above.
        return restock.mutateAsync({
          product_id: Number(product_id),
          product_variant_id: idOrNull(product_variant_id),
          warehouse_id: idOrNull(warehouse_id),
          ...units,
        })
      }}
    >
      {entry ? <EntryGoods entry={entry} /> : <GoodsFields form={form} chosen={chosen} />}
      <Field label="Quantity" required {...form.error('quantity')}>
        <WholeQuantityInput {...form.text('quantity')} />
      </Field>
      <Field label="Reason" hint="Optional." {...form.error('reason')}>
        <Textarea rows={3} placeholder="e.g. Recovered after re-inspection" {...form.text('reason')} />
      </Field>
    </FormSheet>
  )
}

/**
 * A missing product or warehouse shows a dash, while the variant's field is left out altogether.
 */
const EntryGoods = ({ entry: { product, variant, warehouse } }: { entry: WasteEntry }) => (
  <>
    <Field label="Product">
      <Input readOnly disabled value={product ? nameWithSku(product) : '—'} />
    </Field>
    {variant && (
      <Field label="Variant">
        <Input readOnly disabled value={variant.name} />
      </Field>
    )}
    <Field label="Warehouse">
      <Input readOnly disabled value={warehouse?.name ?? '—'} />
    </Field>
  </>
)
