import { useState } from 'react'
import { toast } from 'sonner'
import { type Customer, useCreateCustomer } from '@/data/customers'
import { ApiError, errorText } from '@/lib/api'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { PhoneInput } from '@/ui/input/phone-input'
import { phoneSchema } from '@/ui/input/phone-number'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'

const BLANK = { name: '', phone: '', email: '' }

/** Creates a customer and hands it to the order. */
export default function NewCustomerSheet({
  open,
  onOpenChange,
  onCreated,
}: OverlayProps & { onCreated: (customer: Customer) => void }) {
  const [form, setForm] = useState(BLANK)
  const [errors, setErrors] = useState<Partial<typeof BLANK>>({})
  const create = useCreateCustomer()
  const set = (changes: Partial<typeof BLANK>) => setForm((current) => ({ ...current, ...changes }))
  const close = (next: boolean) => {
    if (!next) {
      setForm(BLANK)
      setErrors({})
    }
    onOpenChange(next)
  }

  const submit = () => {
    const found = {
      name: form.name.trim() ? undefined : 'Required',
      phone: phoneSchema.safeParse(form.phone).error?.issues[0]?.message,
    }
    setErrors(found)
    if (found.name || found.phone) return
    create.mutate(form, {
      onSuccess: ({ data }) => {
        toast.success('Customer created')
        onCreated(data)
        close(false)
      },
      onError: (error) => {
        toast.error(errorText(error, 'Failed to create customer'))
        if (error instanceof ApiError) setErrors({ phone: error.errors?.phone?.[0], email: error.errors?.email?.[0] })
      },
    })
  }
  return (
    <FormSheet
      open={open}
      onOpenChange={close}
      title="New customer"
      description="Add a customer and attach them to this order."
      saveLabel="Save customer"
      onSubmit={submit}
      isPending={create.isPending}
      isDirty={form !== BLANK}
    >
      <Field label="Name" required error={errors.name}>
        <Input autoFocus value={form.name} onChange={(event) => set({ name: event.target.value })} />
      </Field>
      <Field label="Phone" error={errors.phone}>
        <PhoneInput value={form.phone} onChange={(phone) => set({ phone })} />
      </Field>
      <Field label="Email" error={errors.email}>
        <Input type="email" value={form.email} onChange={(event) => set({ email: event.target.value })} />
      </Field>
    </FormSheet>
  )
}
