import * as z from 'zod/mini'
import { useSaveWarehouse, useWarehouse, type Warehouse } from '@/data/inventory/warehouses'
import type { One } from '@/data/query'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { SwitchField } from '@/ui/base/switch-field'
import { Textarea } from '@/ui/base/textarea'
import { useRecordForm } from '@/ui/form/record-form'
import { PhoneInput } from '@/ui/input/phone-input'
import { phoneSchema, sentPhone } from '@/ui/input/phone-number'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'

interface WarehouseFormProps extends OverlayProps {
  /** Absent for a new one. */
  warehouse?: Warehouse
  onSaved?: (warehouse: Warehouse) => void
}

const required = z.string().check(z.minLength(1, 'Required'))

const rules = z.object({
  name: required,
  code: required,
  manager_name: z.string(),
  phone: phoneSchema,
  address: z.string(),
  is_active: z.boolean(),
  is_default: z.boolean(),
})

const start = (warehouse?: Warehouse) => ({
  name: warehouse?.name ?? '',
  code: warehouse?.code ?? '',
  manager_name: warehouse?.manager_name ?? '',
  phone: warehouse?.phone ?? '',
  address: warehouse?.address ?? '',
  is_active: warehouse?.is_active ?? true,
  is_default: warehouse?.is_default ?? false,
})

export default function WarehouseForm({ open, onOpenChange, warehouse, onSaved }: WarehouseFormProps) {
  const save = useSaveWarehouse(warehouse?.id)
  const read = useWarehouse(warehouse?.id ?? Number.NaN)
  const form = useRecordForm({
    open,
    rules,
    start: (now?: One<Warehouse>) => start(now?.data ?? warehouse),
    read: warehouse && read,
    fill: 'untouched',
  })
  return (
    <FormSheet
      {...{ open, onOpenChange, form }}
      title={warehouse ? 'Edit warehouse' : 'New warehouse'}
      description={warehouse ? 'Update this warehouse.' : 'Add a warehouse to your inventory.'}
      saveLabel={warehouse ? 'Save changes' : 'Create warehouse'}
      onSubmit={async ({ manager_name, phone, address, ...values }) => {
        const made = await save.mutateAsync({
          ...values,
          manager_name: manager_name || null,
          phone: sentPhone(phone),
          address: address || null,
        })
        if (made) onSaved?.(made)
      }}
    >
      <Field label="Name" required {...form.error('name')}>
        <Input autoFocus {...form.text('name')} />
      </Field>
      <Field label="Code" required {...form.error('code')}>
        <Input {...form.text('code')} />
      </Field>
      <Field label="Manager" {...form.error('manager_name')}>
        <Input {...form.text('manager_name')} />
      </Field>
      <Field label="Phone" {...form.error('phone')}>
        <PhoneInput {...form.value('phone')} />
      </Field>
      <Field label="Address" {...form.error('address')}>
        <Textarea rows={2} {...form.text('address')} />
      </Field>
      <div className="grid gap-3 border-t pt-4">
        <SwitchField label="Active" hint="Available for stock operations." {...form.value('is_active')} />
        <SwitchField label="Default warehouse" hint="Used when no warehouse is chosen." {...form.value('is_default')} />
      </div>
    </FormSheet>
  )
}
