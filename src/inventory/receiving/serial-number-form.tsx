import * as z from 'zod/mini'
import {
  SERIAL_STATUSES,
  type SerialNumber,
  type SerialStatus,
  useLatestSerialNumber,
  useSaveSerialNumber,
} from '@/data/inventory/serials'
import { useChosenProduct } from '@/inventory/goods/chosen-product'
import { ProductPicker } from '@/inventory/goods/product-picker'
import { WarehousePicker } from '@/inventory/goods/warehouse-picker'
import { Field } from '@/ui/base/field'
import { Textarea } from '@/ui/base/textarea'
import { DatePicker } from '@/ui/date/date-picker'
import { idOrNull, textOf } from '@/ui/field-texts'
import { rowOf } from '@/ui/form/latest-row'
import { useRecordForm } from '@/ui/form/record-form'
import { filled } from '@/ui/form/rules'
import { DigitsInput } from '@/ui/input/digits-input'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { OptionSelect } from '@/ui/picker/option-select'

interface SerialNumberFormProps extends OverlayProps {
  /** Absent for a new one. */
  serial?: SerialNumber
}

const LONGEST = 191

const rules = z.object({
  /** Ids are texts, empty while nothing is chosen. */
  product_id: filled('Product is required'),
  warehouse_id: z.string(),
  serial: filled('Serial / IMEI is required').check(
    z.maxLength(LONGEST, `Serial / IMEI can have ${LONGEST} characters at most`),
  ),
  status: z.custom<SerialStatus>(),
  warranty_until: z.string(),
  notes: z.string(),
})

const start = (serial?: SerialNumber) => ({
  product_id: textOf(serial?.product_id),
  warehouse_id: textOf(serial?.warehouse_id),
  serial: serial?.serial ?? '',
  status: serial?.status ?? ('in_stock' as const),
  warranty_until: serial?.warranty_until ?? '',
  notes: serial?.notes ?? '',
})

export default function SerialNumberForm({ open, onOpenChange, serial }: SerialNumberFormProps) {
  const save = useSaveSerialNumber(serial?.id)
  const form = useRecordForm({
    open,
    rules,
    start,
    ...rowOf(useLatestSerialNumber(serial), serial),
  })
  const product = form.value('product_id')
  const [chosen, choose] = useChosenProduct(Number(product.value) || undefined)
  return (
    <FormSheet
      open={open}
      onOpenChange={onOpenChange}
      title={serial ? 'Edit serial number' : 'New serial number'}
      description="Register a physical unit's serial or IMEI."
      saveLabel={serial ? 'Save changes' : 'Create'}
      form={form}
      onSubmit={({ product_id, warehouse_id, warranty_until, notes, ...values }) =>
        save.mutateAsync({
          ...values,
          product_id: Number(product_id),
          // A variant belongs to its product alone.
          product_variant_id: serial?.product_id === Number(product_id) ? serial.product_variant_id : null,
          warehouse_id: idOrNull(warehouse_id),
          warranty_until: warranty_until || null,
          notes: notes || null,
        })
      }
    >
      <Field label="Product" required {...form.error('product_id')}>
        <ProductPicker
          placeholder="Search product…"
          value={chosen}
          onChange={(next) => {
            choose(next)
            product.onChange(textOf(next?.id))
          }}
        />
      </Field>
      <Field label="Warehouse" {...form.error('warehouse_id')}>
        <WarehousePicker short placeholder="Select warehouse (optional)" {...form.value('warehouse_id')} />
      </Field>
      <Field label="Serial / IMEI" required {...form.error('serial')}>
        <DigitsInput
          autoFocus={!serial}
          autoComplete="off"
          placeholder="e.g. 354637120485376"
          {...form.value('serial')}
        />
      </Field>
      <Field label="Status" {...form.error('status')}>
        <OptionSelect<SerialStatus> options={[...SERIAL_STATUSES]} {...form.value('status')} />
      </Field>
      <Field label="Warranty until" {...form.error('warranty_until')}>
        <DatePicker {...form.value('warranty_until')} />
      </Field>
      <Field label="Notes">
        <Textarea rows={2} {...form.text('notes')} />
      </Field>
    </FormSheet>
  )
}
