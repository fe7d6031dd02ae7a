import { Pencil } from 'lucide-react'
import { useState } from 'react'
import * as z from 'zod/mini'
import { type Customer, type CustomerDetail, useCustomer, useUpdateCustomer } from '@/data/customers/customers'
import { toNumber } from '@/lib/money'
import { Button } from '@/ui/base/button'
import { Card, CardContent, CardHeader, CardTitle } from '@/ui/base/card'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { amountText } from '@/ui/field-texts'
import { FormBody } from '@/ui/form/form-body'
import { useRecordForm } from '@/ui/form/record-form'
import { emailOrNothing, filled } from '@/ui/form/rules'
import { formatPhone } from '@/ui/format'
import { MoneyInput } from '@/ui/input/money-input'
import { PhoneInput } from '@/ui/input/phone-input'
import { phoneSchema, sentPhone } from '@/ui/input/phone-number'

/** Who the customer is, and how much they may owe. */
export function CustomerDetailsCard({ customer }: { customer: Customer }) {
  const [editing, setEditing] = useState(false)
  return (
    <Card>
      <CardHeader>
        <CardTitle>Details</CardTitle>
        {!editing && (
          <Button variant="link" size="sm" onClick={() => setEditing(true)}>
            <Pencil aria-hidden />
            Edit
          </Button>
        )}
      </CardHeader>
      <CardContent>
        {editing ? (
          <DetailsForm customerId={customer.id} onDone={() => setEditing(false)} />
        ) : (
          <div className="grid text-table">
            <strong className="text-body font-semibold wrap-anywhere text-heading">{customer.name}</strong>
            <span className="tabular-nums">{customer.phone ? formatPhone(customer.phone) : '—'}</span>
            <span className="wrap-anywhere">{customer.email || '—'}</span>
          </div>
        )}
      </CardContent>
    </Card>
  )
}

const rules = z.object({
  name: filled('Name is required'),
  phone: phoneSchema,
  email: emailOrNothing(),
  credit_limit: z.string(),
})

const start = (answer?: CustomerDetail) => ({
  name: answer?.data.name ?? '',
  phone: answer?.data.phone ?? '',
  email: answer?.data.email ?? '',
  credit_limit: amountText(answer?.data.credit_limit),
})

function DetailsForm({ customerId, onDone }: { customerId: number; onDone: () => void }) {
  const update = useUpdateCustomer('Could not update the customer')
  const form = useRecordForm({ rules, start, read: useCustomer(customerId) })
  return (
    <FormBody
      form={form}
      what="The customer"
      onSent={onDone}
      onSubmit={({ name, phone, credit_limit, ...values }) =>
        update.mutateAsync({
          ...values,
          id: customerId,
          name: name.trim(),
          phone: sentPhone(phone),
          credit_limit: credit_limit === '' ? null : toNumber(credit_limit),
        })
      }
      footer={
        <div className="flex justify-end gap-2">
          <Button variant="outline" size="sm" disabled={form.isSending} onClick={onDone}>
            Cancel
          </Button>
          <Button type="submit" size="sm" loading={form.isSending} disabled={form.state !== 'ready'}>
            Save
          </Button>
        </div>
      }
    >
      <Field label="Name" required {...form.error('name')}>
        <Input {...form.text('name')} />
      </Field>
      <Field label="Phone" {...form.error('phone')}>
        <PhoneInput {...form.value('phone')} />
      </Field>
      <Field label="Email" {...form.error('email')}>
        <Input type="email" {...form.text('email')} />
      </Field>
      <Field label="Credit limit (blank = store default)" {...form.error('credit_limit')}>
        <MoneyInput {...form.value('credit_limit')} />
      </Field>
    </FormBody>
  )
}
