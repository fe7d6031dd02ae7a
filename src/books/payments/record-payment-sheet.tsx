/*
 * Lets the user pick an income or expense that still has something due and log a payment against
 * it. The kind decides which list is read; the entry picked from that list is held in state and
 * handed to the payment form, which supplies the fields and the submit. State and form are set
 * together through one function, so the fields shown belong to the entry that will be paid.
 */
import { useState } from 'react'
import { PaymentFields, usePaymentForm } from '@/books/entries/payment-form'
import type { EntryKind } from '@/data/books/accounting'
import { type AccountingEntry, useEntriesDue } from '@/data/books/entries'
import { Field } from '@/ui/base/field'
import { LoadFailed } from '@/ui/base/load-failed'
import { Segments } from '@/ui/base/segments'
import { formatExactCurrency } from '@/ui/format'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { Combobox } from '@/ui/picker/combobox'

const KINDS: { value: EntryKind; label: string }[] = [
  { value: 'income', label: 'Money in' },
  { value: 'expense', label: 'Money out' },
]

/**
 * An empty reference falls back to the id, and a party's name goes before the category's. Entry 12
 * with no reference and no party, in category Rent, reads "#12 · Rent · … due".
 */
const nameOf = ({ id, reference_number, party, category, due }: AccountingEntry) =>
  [
    reference_number || `#${id}`,
    party?.name ?? category?.name ?? 'Uncategorised',
    `${formatExactCurrency(due)} due`,
  ].join(' · ')

/**
 * The picker works with text values, so the id becomes a string here and `choose` compares it as a
 * string again.
 */
const optionOf = (entry: AccountingEntry) => ({ value: String(entry.id), label: nameOf(entry) })

/** Records a payment for any income or expense that still owes something. */
export default function RecordPaymentSheet({ open, onOpenChange }: OverlayProps) {
  const [kind, setKind] = useState<EntryKind>('income')
  // As it was when it was chosen: a payment whose answer got lost has changed what is due, or taken it off the list.
  const [entry, setEntry] = useState<AccountingEntry>()
  const read = useEntriesDue(kind, open)
  const { form, change, beginWith, pay } = usePaymentForm({ open, kind, entry, keep: true })
  // Without an id nothing matches, so both the entry and the form start again from undefined. That
  // is how the sheet is cleared, and an id that is not in the list does the same.
  const choose = (id?: string) => {
    const next = read.data?.find((one) => String(one.id) === id)
    setEntry(next)
    beginWith(next)
  }
  return (
    <FormSheet
      open={open}
      onOpenChange={(next) => {
        // Clears on closing, not on opening, so that a cancelled sheet can come back with its
        // entry.
        if (!next) choose()
        onOpenChange(next)
      }}
      // Cancelling, unlike any other way out, leaves all as it is for the next opening.
      onCancel={() => onOpenChange(false)}
      asks={false}
      title="Record payment"
      description="Log money received against an income, or money paid out against an expense."
      saveLabel="Record payment"
      saveDisabled={!entry}
      form={form}
      onSubmit={pay}
    >
      <Segments
        label="Payment for"
        options={KINDS}
        value={kind}
        onChange={(next) => {
          setKind(next)
          // The entry belongs to the old kind. If it stayed, an income could be submitted as an
          // expense.
          choose()
        }}
      />
      {read.isLoadingError ? (
        <LoadFailed form="notice" what={`Open ${kind}s`} read={read} />
      ) : (
        <Field
          label={kind === 'income' ? 'Income' : 'Expense'}
          hint={read.data?.length === 0 && `Nothing outstanding — every ${kind} is already fully paid.`}
        >
          <Combobox
            options={(read.data ?? []).map(optionOf)}
            selectedOption={entry && optionOf(entry)}
            value={entry ? String(entry.id) : ''}
            onChange={choose}
            loading={read.isPending}
            placeholder={`Search ${kind}s with an outstanding balance…`}
          />
        </Field>
      )}
      {entry && <PaymentFields form={form} change={change} kind={kind} entry={entry} />}
    </FormSheet>
  )
}
