/*
 * Adds a party or changes one, depending on whether `party` is given. The same fields, rules and
 * submit handler serve both, and `start` turns a party, or none, into the first values. On submit
 * an empty phone becomes undefined before the body goes to the update or the create call.
 */
import * as z from 'zod/mini'
import { type Party, type PartyType, useCreateParty, useLatestParty, useUpdateParty } from '@/data/books/parties'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { rowOf } from '@/ui/form/latest-row'
import { useRecordForm } from '@/ui/form/record-form'
import { PhoneInput } from '@/ui/input/phone-input'
import { phoneSchema } from '@/ui/input/phone-number'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { OptionSelect } from '@/ui/picker/option-select'

interface PartyFormProps extends OverlayProps {
  /** Absent for a new one. */
  party?: Party
  /**
   * Called only after creating has succeeded, with the party from the response, so it already has
   * an id. The party picker uses this to choose the new party at once.
   */
  onCreated?: (party: Party) => void
}

/**
 * Not every type that a group knows is offered: "supplier" and "other" also occur there, and the
 * select shows such a party with none chosen.
 */
const PARTY_TYPES: { value: PartyType; label: string }[] = [
  { value: 'customer', label: 'Customer' },
  { value: 'vendor', label: 'Vendor / Supplier' },
  { value: 'employee', label: 'Employee' },
  { value: 'manual', label: 'Other / Manual' },
]

/**
 * `type` is typed but not tested, since `z.custom` without a check accepts any value. It relies on
 * `start` and the select to supply a proper one.
 */
const rules = z.object({
  name: z.string().check(z.minLength(1, 'Required')),
  type: z.custom<PartyType>(),
  phone: phoneSchema,
})

/**
 * Empty strings stand in for a missing name or phone, so the inputs have a value from the start. A
 * new party is "manual" until another type is picked.
 */
const start = (party?: Party) => ({
  name: party?.name ?? '',
  type: party?.type ?? ('manual' as PartyType),
  phone: party?.phone ?? '',
})

export default function PartyForm({ open, onOpenChange, party, onCreated }: PartyFormProps) {
  const create = useCreateParty()
  const update = useUpdateParty()
  const form = useRecordForm({
    open,
    rules,
    start,
    ...rowOf(useLatestParty(party), party),
    keep: !party,
  })
  return (
    <FormSheet
      open={open}
      onOpenChange={onOpenChange}
      title={party ? 'Edit party' : 'Add party'}
      description="Customers, vendors, employees, and business partners."
      asks={party !== undefined}
      form={form}
      onSubmit={async ({ phone, ...values }) => {
        // Left out, it would be cleared.
        const body = { ...values, phone: phone || undefined }
        // Returns before the create call, so an edit never reaches `onCreated`.
        if (party) return update.mutateAsync({ id: party.id, body })
        const { data } = await create.mutateAsync(body)
        onCreated?.(data)
      }}
    >
      <Field label="Name" {...form.error('name')}>
        <Input autoFocus {...form.text('name')} />
      </Field>
      <Field label="Type">
        <PartyTypeSelect {...form.value('type')} />
      </Field>
      <Field label="Phone" {...form.error('phone')}>
        <PhoneInput {...form.value('phone')} />
      </Field>
    </FormSheet>
  )
}

interface PartyTypeSelectProps {
  value: PartyType
  onChange: (type: PartyType) => void
  id?: string
}

/** Types that only the platform gives, such as "courier", show none chosen and stay until another one is. */
const PartyTypeSelect = ({ value, onChange, ...field }: PartyTypeSelectProps) => (
  <OptionSelect<PartyType | ''>
    {...field}
    options={PARTY_TYPES}
    value={PARTY_TYPES.some((type) => type.value === value) ? value : ''}
    onChange={(type) => type && onChange(type)}
    placeholder="Select party type"
  />
)
