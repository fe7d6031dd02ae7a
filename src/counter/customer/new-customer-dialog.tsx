/*
 * Creates a customer, saves the entered street as their default address, and hands both to the
 * caller. A pasted message can fill the fields at two moments: through `fill` when the form
 * starts, and through the paste box inside the dialog. When creation fails on the phone, the owner
 * of that number is looked up and offered instead, so `onCreated` may also report a customer who
 * existed before. In both cases the caller gets the address as it stands in the form, with the
 * street trimmed.
 */
import { useState } from 'react'
import * as z from 'zod/mini'
import { type Customer, useCreateCustomer, useCustomerByPhone, useSaveAddressOf } from '@/data/customers/customers'
import { savedPlace } from '@/data/delivery/delivery-rules'
import type { Location } from '@/data/delivery/locations'
import { ApiError } from '@/lib/api'
import { toast } from '@/lib/toast'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { Textarea } from '@/ui/base/textarea'
import { useRecordForm } from '@/ui/form/record-form'
import { emailOrNothing, filled } from '@/ui/form/rules'
import { PhoneInput } from '@/ui/input/phone-input'
import { phoneSchema } from '@/ui/input/phone-number'
import { FormDialog } from '@/ui/overlay/form-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { LocationCascade } from '@/ui/picker/location-cascade'
import { type CustomerFill, PasteCustomerDetails } from './paste-customer-details'

/** Where a parcel goes, as the cashier entered it. */
export interface EnteredAddress {
  /**
   * Empty, not null, where no street was entered; the place can still be set then.
   */
  line1: string
  location: Location | null
}

/**
 * `onCreated` runs before the address is known to be in the profile: a failed address save only
 * shows a toast.
 */
interface NewCustomerDialogProps extends OverlayProps {
  /** The pasted message that the customer is created from. */
  fill?: CustomerFill
  /** The customer created, or the one who had the phone already. */
  onCreated: (customer: Customer, address: EnteredAddress) => void
}

/**
 * The street and the place carry no check of their own, so a customer can be saved without either.
 */
const rules = z.object({
  name: filled('Required'),
  phone: phoneSchema,
  email: emailOrNothing('Invalid email'),
  line1: z.string(),
  location: z.custom<Location | null>(),
})

/**
 * Missing parts become empty strings, or null for the place. The email starts empty even with a
 * fill, since a parsed message has no such part.
 */
const start = (fill?: CustomerFill) => ({
  name: fill?.name ?? '',
  phone: fill?.phone ?? '',
  email: '',
  line1: fill?.address ?? '',
  location: fill?.location ?? null,
})

export default function NewCustomerDialog({ open, onOpenChange, fill, onCreated }: NewCustomerDialogProps) {
  const create = useCreateCustomer()
  const addAddress = useSaveAddressOf()
  // A pasted message is another customer each time.
  const form = useRecordForm({ open, rules, start: () => start(fill), keep: !fill })
  // The number that was refused last. It is compared with the field at each render, so the offer
  // goes away once the phone is edited: refused 8801712345678, changed to end in 679, and
  // `isTaken` is false.
  const [takenPhone, setTakenPhone] = useState('')
  const phone = form.watch('phone')
  const isTaken = takenPhone !== '' && takenPhone === phone
  const owner = useCustomerByPhone(isTaken ? phone : null).data?.data

  // Writes just the keys it is given, so a part that a message lacks can be left out to keep what
  // was typed. `shouldDirty` makes these values count as changes, as typing would.
  const set = (changes: Partial<ReturnType<typeof start>>) => {
    for (const [name, value] of Object.entries(changes)) {
      form.setValue(name as keyof typeof changes, value, { shouldDirty: true })
    }
  }
  // The customer comes first because the address needs their id. A failed creation is thrown on,
  // so neither the address nor `onCreated` follows it.
  const save = async ({ line1, location, ...person }: ReturnType<typeof start>) => {
    const { data: customer } = await create.mutateAsync(person).catch((error) => {
      if (error instanceof ApiError && error.errors?.phone) setTakenPhone(person.phone)
      throw error
    })
    const address = { line1: line1.trim(), location }
    // A place without a street is not stored, though the caller still receives it.
    if (address.line1) {
      await addAddress
        .mutateAsync({ customerId: customer.id, ...savedPlace(location), line1: address.line1, is_default: true })
        .catch(() => toast.error('Customer saved, but the address could not be — add it from their profile'))
    }
    onCreated(customer, address)
  }
  // Goes round the submit, so it has to close and reset the form by itself. The values are read
  // before the reset, and the address goes to the caller without being saved to the owner's
  // profile.
  const attachOwner = (customer: Customer) => {
    const { line1, location } = form.getValues()
    onCreated(customer, { line1: line1.trim(), location })
    onOpenChange(false)
    form.reset()
  }

  return (
    <FormDialog
      open={open}
      onOpenChange={onOpenChange}
      title="New customer"
      description="Add a customer and attach them to this sale."
      submitLabel="Save customer"
      className="max-w-lg"
      form={form}
      onSubmit={save}
    >
      <PasteCustomerDetails
        defaultText={fill?.raw}
        defaultLocation={fill?.location}
        onFill={({ name, phone, address, location }) =>
          set({ ...(name && { name }), ...(phone && { phone }), line1: address, location })
        }
        onLocation={(location) => set({ location })}
      />
      <Field label="Name" required {...form.error('name')}>
        <Input autoFocus {...form.text('name')} />
      </Field>
      <div className="grid gap-2">
        <Field label="Phone" hint="No number? Write the village after the name." {...form.error('phone')}>
          <PhoneInput {...form.value('phone')} />
        </Field>
        {owner && (
          <Button variant="outline" className="border-dashed whitespace-normal" onClick={() => attachOwner(owner)}>
            Attach this sale to {owner.name} instead
          </Button>
        )}
      </div>
      <Field label="Email" {...form.error('email')}>
        <Input type="email" {...form.text('email')} />
      </Field>
      <fieldset className="grid min-w-0 gap-3">
        <legend className="mb-1.5 text-table font-medium text-heading">
          Delivery address <span className="font-normal text-muted-text">(optional)</span>
        </legend>
        <LocationCascade location={form.watch('location')} onChange={(location) => set({ location })} />
        <Textarea rows={2} aria-label="Street" placeholder="House, road, area, landmark…" {...form.text('line1')} />
      </fieldset>
    </FormDialog>
  )
}
