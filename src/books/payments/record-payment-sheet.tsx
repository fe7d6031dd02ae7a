import { useState } from 'react'
import { PaymentFields, usePaymentForm } from '@/books/entries/payment-form'
import { type AccountingEntry, type EntryKind, useEntriesDue } from '@/data/accounting'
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

const nameOf = ({ id, reference_number, party, category, due }: AccountingEntry) =>
  [
    reference_number || `#${id}`,
    party?.name ?? category?.name ?? 'Uncategorised',
    `${formatExactCurrency(due)} due`,
  ].join(' · ')

/** Records a payment for any income or expense that still owes something. */
export function RecordPaymentSheet({ open, onOpenChange }: OverlayProps) {
  const [kind, setKind] = useState<EntryKind>('income')
  const [chosen, setChosen] = useState('')
  const read = useEntriesDue(kind, open)
  const find = (id: string) => read.data?.find((one) => String(one.id) === id)
  const entry = find(chosen)
  const { form, change, beginWith, pay } = usePaymentForm({ open, kind, entry, keep: true })
  const choose = (id = '') => {
    setChosen(id)
    beginWith(find(id)?.due)
  }
  return (
    <FormSheet
      open={open}
      onOpenChange={(next) => {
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
            options={(read.data ?? []).map((one) => ({ value: String(one.id), label: nameOf(one) }))}
            value={entry ? chosen : ''}
            onChange={choose}
            loading={read.isPending}
            placeholder={`Search ${kind}s with an outstanding balance…`}
          />
        </Field>
      )}
      {entry && <PaymentFields form={form} change={change} kind={kind} due={entry.due} />}
    </FormSheet>
  )
}
