import * as z from 'zod/mini'
import { type Supplier, useSaveSupplier, useSuppliers } from '@/data/inventory/suppliers'
import { toNumber } from '@/lib/money'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { SwitchField } from '@/ui/base/switch-field'
import { Textarea } from '@/ui/base/textarea'
import { amountText } from '@/ui/field-texts'
import { rowOf } from '@/ui/form/latest-row'
import { useRecordForm } from '@/ui/form/record-form'
import { emailOrNothing, filled } from '@/ui/form/rules'
import { MoneyInput } from '@/ui/input/money-input'
import { PhoneInput } from '@/ui/input/phone-input'
import { phoneSchema, sentPhone } from '@/ui/input/phone-number'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'

interface SupplierFormProps extends OverlayProps {
  /** Absent for a new one. */
  supplier?: Supplier
  onSaved?: (supplier: Supplier) => void
}

const rules = z.object({
  name: filled('Name is required'),
  contact_person: z.string(),
  phone: phoneSchema,
  email: emailOrNothing(),
  address: z.string(),
  tax_number: z.string(),
  opening_balance: z.string(),
  notes: z.string(),
  is_active: z.boolean(),
})

const start = (supplier?: Supplier) => ({
  name: supplier?.name ?? '',
  contact_person: supplier?.contact_person ?? '',
  phone: supplier?.phone ?? '',
  email: supplier?.email ?? '',
  address: supplier?.address ?? '',
  tax_number: supplier?.tax_number ?? '',
  opening_balance: amountText(supplier?.opening_balance),
  notes: supplier?.notes ?? '',
  is_active: supplier?.is_active ?? true,
})

export default function SupplierForm({ open, onOpenChange, supplier, onSaved }: SupplierFormProps) {
  const save = useSaveSupplier(supplier?.id)
  const form = useRecordForm({ open, rules, start, ...rowOf(useSuppliers(), supplier) })
  return (
    <FormSheet
      open={open}
      onOpenChange={onOpenChange}
      title={supplier ? 'Edit supplier' : 'New supplier'}
      description="Manage a supplier in your purchasing list."
      saveLabel={supplier ? 'Save changes' : 'Create supplier'}
      form={form}
      onSubmit={async ({ opening_balance, phone, ...values }) => {
        const balance = opening_balance ? toNumber(opening_balance) : null
        const answer = await save.mutateAsync({ ...values, phone: sentPhone(phone), opening_balance: balance })
        if (answer?.data) onSaved?.(answer.data)
      }}
    >
      <Field label="Name" required {...form.error('name')}>
        <Input autoFocus {...form.text('name')} />
      </Field>
      <Field label="Contact person">
        <Input {...form.text('contact_person')} />
      </Field>
      <div className="grid gap-4 sm:grid-cols-2">
        <Field label="Phone" {...form.error('phone')}>
          <PhoneInput {...form.value('phone')} />
        </Field>
        <Field label="Email" {...form.error('email')}>
          <Input type="email" {...form.text('email')} />
        </Field>
      </div>
      <Field label="Address">
        <Textarea rows={2} {...form.text('address')} />
      </Field>
      <div className="grid gap-4 sm:grid-cols-2">
        <Field label="Tax number">
          <Input {...form.text('tax_number')} />
        </Field>
        <Field label="Opening balance" hint="What you owed them before you began here.">
          <MoneyInput {...form.value('opening_balance')} />
        </Field>
      </div>
      <Field label="Notes">
        <Textarea rows={2} {...form.text('notes')} />
      </Field>
      <SwitchField label="Active" hint="Inactive suppliers are hidden from new orders." {...form.value('is_active')} />
    </FormSheet>
  )
}
