/*
 * Creates or edits a customer in a sheet. An edit shows the customer it was given and fills in the
 * full record once that has been read; a new one starts blank and reads nothing. Submitting turns
 * the texts into a request body, then updates or creates by whether there is an id. The address
 * and note lists save on their own and only report whether something is half written, which holds
 * the submit back.
 */
import { useState } from 'react'
import * as z from 'zod/mini'
import {
  type Customer,
  useCreateCustomer,
  useCustomer,
  useKeepsDebts,
  useUpdateCustomer,
} from '@/data/customers/customers'
import { useCan } from '@/lib/me'
import { toNumber } from '@/lib/money'
import { toast } from '@/lib/toast'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { LoadFailed } from '@/ui/base/load-failed'
import { amountText } from '@/ui/field-texts'
import { useRecordForm } from '@/ui/form/record-form'
import { emailOrNothing } from '@/ui/form/rules'
import { MoneyInput } from '@/ui/input/money-input'
import { PhoneInput } from '@/ui/input/phone-input'
import { phoneSchema, sentPhone } from '@/ui/input/phone-number'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { CustomerAddressList } from './addresses/customer-address-list'
import { CustomerLabelsMultiSelect } from './labels/customer-labels-multi-select'
import { CustomerNotesList } from './notes/customer-notes'

/**
 * Both amounts may be blank, and blank has a meaning of its own: it is sent as null and not as 0.
 */
const rules = z.object({
  // Sent as typed, blanks and all.
  name: z.string().check(z.minLength(1, 'Required')),
  email: emailOrNothing(),
  phone: phoneSchema,
  credit_limit: z.string(),
  opening_balance: z.string(),
  label_ids: z.array(z.number()),
})

/**
 * Labels are cut down to their ids, which is what the picker and the request work with.
 */
const start = (customer?: Customer) => ({
  name: customer?.name ?? '',
  email: customer?.email ?? '',
  phone: customer?.phone ?? '',
  credit_limit: amountText(customer?.credit_limit),
  opening_balance: amountText(customer?.opening_balance),
  label_ids: customer?.labels.map(({ id }) => id) ?? [],
})

interface CustomerFormProps extends OverlayProps {
  /** Absent for a new one. */
  customer?: Customer
}

/** A customer, and with a stored one also the addresses and notes, which save themselves. */
export default function CustomerForm({ open, onOpenChange, customer }: CustomerFormProps) {
  const id = customer?.id
  // Asks for no customer while the sheet is closed or when a new one is made.
  const read = useCustomer(open ? id : undefined)
  const create = useCreateCustomer()
  const update = useUpdateCustomer()
  // The record just read counts before the one from the list, which may be older or hold less.
  const isKept = useKeepsDebts(read.data?.data ?? customer)
  // Decides both whether the field is shown and whether an edit sends it.
  const hasOpening = useCan()('accounting.create') && isKept
  // Set by the lists below through onWriting, and read when the sheet is submitted.
  const [isWritingAddress, setWritingAddress] = useState(false)
  const [isWritingNote, setWritingNote] = useState(false)
  const form = useRecordForm({
    open,
    rules,
    // Runs without an answer first and falls back on the customer passed in, so the fields aren't
    // blank while the read is under way.
    start: (answer?: { data: Customer }) => start(answer?.data ?? customer),
    read: id ? read : undefined,
    fill: 'untouched',
  })
  return (
    <FormSheet
      open={open}
      onOpenChange={onOpenChange}
      title={id ? 'Edit customer' : 'New customer'}
      description={id ? "Update this customer's details." : 'Add a customer to your store.'}
      saveLabel={id ? 'Save changes' : 'Save customer'}
      asks={false}
      form={form}
      onSubmit={async ({ credit_limit, opening_balance, phone, ...values }) => {
        // They would be lost as the sheet closes, and the next parcel go to the old address.
        if (isWritingAddress || isWritingNote) {
          // With both half written, the address is named first; the note gets its turn at the next
          // try.
          toast.error(isWritingAddress ? 'Save the address first, or cancel it' : 'Add the note first, or clear it')
          // Tells the sheet that nothing was saved.
          return false
        }
        // The amounts are tested as texts, so '0' counts as filled: a credit limit of '0' goes out
        // as 0, no limit, while '' goes out as null, the store default. On an edit a blank opening
        // balance is sent as null, which can clear a stored one. On a new customer it is left out
        // of the body altogether. Whoever can't see the field doesn't send it on an edit either,
        // so a value they know nothing of isn't overwritten.
        const body = {
          ...values,
          phone: sentPhone(phone),
          credit_limit: credit_limit ? toNumber(credit_limit) : null,
          // A server that doesn't know it may refuse it, so that a new customer brings it only along with an amount.
          ...((id ? hasOpening : opening_balance) && {
            opening_balance: opening_balance ? toNumber(opening_balance) : null,
          }),
        }
        // The update ends here; the check below is for new customers alone.
        if (id) return update.mutateAsync({ id, ...body })
        const { data } = await create.mutateAsync(body)
        // Undefined means that the answer lacks the field, so the server didn't take the amount.
        // The customer exists by now, so this warns without returning false: submitting the form
        // again would create a second one.
        if (opening_balance && data.opening_balance === undefined) {
          toast.error(
            'The opening balance was not saved. You can enter it under Income, but there it counts as profit.',
          )
        }
      }}
    >
      <Field label="Name" required {...form.error('name')}>
        <Input autoFocus {...form.text('name')} />
      </Field>
      <Field label="Email" {...form.error('email')}>
        <Input type="email" {...form.text('email')} />
      </Field>
      <Field label="Phone" hint="No number? Write the village after the name." {...form.error('phone')}>
        <PhoneInput {...form.value('phone')} />
      </Field>
      <Field label="Labels">
        <CustomerLabelsMultiSelect {...form.value('label_ids')} />
      </Field>
      <Field
        label="Credit limit override"
        hint="0 sets no limit. To give no credit at all, type 1."
        {...form.error('credit_limit')}
      >
        <MoneyInput placeholder="Blank = store default" {...form.value('credit_limit')} />
      </Field>
      {hasOpening && (
        <Field
          label="Opening balance"
          hint="What they owed you before you began here."
          {...form.error('opening_balance')}
        >
          <MoneyInput {...form.value('opening_balance')} />
        </Field>
      )}
      {id && (
        <>
          <section className="grid gap-1.5">
            <h3 className="text-table font-medium text-heading">Delivery addresses</h3>
            <p className="text-small text-pretty text-muted-text">
              Orders keep the address that they were placed with. Change it on the order. A new phone number reaches
              open orders by itself, but no courier who has the parcel already.
            </p>
            {read.isLoadingError && <LoadFailed form="notice" what="The addresses" read={read} />}
            <CustomerAddressList customerId={id} addresses={read.data?.data.addresses} onWriting={setWritingAddress} />
          </section>
          <section className="grid gap-1.5">
            <h3 className="text-table font-medium text-heading">Notes</h3>
            <CustomerNotesList customerId={id} onWriting={setWritingNote} />
          </section>
        </>
      )}
    </FormSheet>
  )
}
