import * as z from 'zod/mini'
import { type Customer, useCreateCustomer } from '@/data/customers/customers'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { useRecordForm } from '@/ui/form/record-form'
import { emailOrNothing, filled } from '@/ui/form/rules'
import { PhoneInput } from '@/ui/input/phone-input'
import { phoneSchema } from '@/ui/input/phone-number'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'

const rules = z.object({ name: filled('Required'), phone: phoneSchema, email: emailOrNothing() })

/** Creates a customer and hands it to the order. */
export default function NewCustomerSheet({
  open,
  onOpenChange,
  onCreated,
}: OverlayProps & { onCreated: (customer: Customer) => void }) {
  const create = useCreateCustomer()
  const form = useRecordForm({ open, rules, start: () => ({ name: '', phone: '', email: '' }) })
  return (
    <FormSheet
      open={open}
      onOpenChange={onOpenChange}
      title="New customer"
      description="Add a customer and attach them to this order."
      saveLabel="Save customer"
      form={form}
      onSubmit={async (values) => onCreated((await create.mutateAsync(values)).data)}
    >
      <Field label="Name" required {...form.error('name')}>
        <Input autoFocus {...form.text('name')} />
      </Field>
      <Field label="Phone" hint="No number? Write the village after the name." {...form.error('phone')}>
        <PhoneInput {...form.value('phone')} />
      </Field>
      <Field label="Email" {...form.error('email')}>
        <Input type="email" {...form.text('email')} />
      </Field>
    </FormSheet>
  )
}
