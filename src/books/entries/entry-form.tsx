import * as z from 'zod/mini'
import type { EntryKind } from '@/data/books/accounting'
import { PRODUCT_PURCHASE } from '@/data/books/accounting'
import { useCategories } from '@/data/books/accounting-categories'
import { type AccountingEntry, type EntryInput, type EntryUpdate, useEntriesOfDay } from '@/data/books/entries'
import { usePaymentMethods } from '@/data/payments/payment-methods'
import { toMoney, toNumber } from '@/lib/money'
import { toast } from '@/lib/toast'
import { MultiPaymentPanel } from '@/payments/multi-payment-panel'
import { exactLines, type PaymentLine } from '@/payments/payment-lines'
import { sumOf, toSplits } from '@/payments/payment-splits'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { latestRow } from '@/ui/form/latest-row'
import { useRecordForm } from '@/ui/form/record-form'
import { getCurrencySymbol } from '@/ui/format'
import { MoneyInput } from '@/ui/input/money-input'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { CategoryPicker } from '../categories/category-picker'
import { type ChosenParty, PartyPicker } from '../parties/party-picker'
import { BalanceNote } from './balance-note'
import { BoughtGoodsNote } from './bought-goods-note'
import { type EditableEntry, type EntryValues, entryOf, start } from './entry-values'
import { rememberCategory } from './last-category'
import { QuickCashChips } from './quick-cash-chips'
import { TillNote } from './till-note'

export interface EntryFormProps extends OverlayProps {
  /** Corrects this entry; without one, the form records a new one. */
  entry?: EditableEntry
  /** Whom a new entry is about, unless told otherwise. */
  party?: ChosenParty
  /** What a new entry comes to, unless told otherwise. */
  amount?: number
  /** What a new entry is for, unless told otherwise. */
  note?: string
}

interface KindProps extends EntryFormProps {
  kind: EntryKind
  words: {
    /** Of a new entry. */
    description: string
    tooMuch: string
  }
  /** Answers the new entry, where that is known. */
  create: (entry: EntryInput) => Promise<AccountingEntry | null>
  update: (entry: EntryUpdate) => Promise<unknown>
  /** Called with a new entry of which something is left to be paid by a link. */
  onSendLink?: (entry: AccountingEntry, due: number, party: ChosenParty | null) => void
}

/** The sheet behind incomes and expenses. */
export function EntryForm({
  open,
  onOpenChange,
  entry,
  party: presetParty,
  amount,
  note,
  kind,
  words,
  create,
  update,
  onSendLink,
}: KindProps) {
  const methods = usePaymentMethods(kind)
  const categories = useCategories(kind)
  const sameDay = useEntriesOfDay(kind, entry?.date)
  const form = useRecordForm({
    open,
    rules: z.object({
      total: z.string().check(z.refine((text) => toNumber(text) >= 0, 'Must be ≥ 0')),
      lines: z.custom<PaymentLine[] | null>(),
      category: z.custom<EntryValues['category']>(),
      party: z.custom<ChosenParty | null>(),
      note: z.string(),
      handling: z.enum(['credit', 'link']),
    }),
    // A correction that left out a payment of this minute would take it back.
    read: entry && sameDay,
    start: (now: typeof sameDay.data) =>
      start(latestRow<EditableEntry>(now, entry), presetParty ?? null, { amount, note }),
  })
  const before = entry && form.stored()
  const recorded = before?.lines ?? []
  const known = { kind, before, methods: methods.data?.data, categories: categories.data?.data }
  // What a count differs by was in no drawer.
  const isNew = !entry && amount === undefined
  const values = form.watch()
  const { total, lines, category, difference, isRefused, isPartyMissing } = entryOf(values, known)

  const payBy = (next: PaymentLine[] | null) => {
    form.setValue('lines', next, { shouldDirty: true })
    form.clearErrors('lines')
  }

  /** A correction keeps how it was paid, as far as a single payment makes that clear. */
  const payInFull = () => {
    const isOne = lines.length === 1 && lines[0].payment_method_id !== ''
    payBy(recorded.length === 0 ? null : [{ ...(isOne ? lines[0] : recorded[0]), amount: toMoney(total) }])
  }
  const canPayInFull = recorded.length === 0 ? values.lines !== null : recorded.length === 1 && difference !== 0

  async function save(values: EntryValues) {
    // Whoever types faster than the line answers has the same habits.
    const [offered, ours] = await Promise.all([
      methods.data ?? methods.refetch().then(({ data }) => data),
      categories.data ?? categories.refetch().then(({ data }) => data),
    ])
    const { total, party, lines, category, difference, isPartyMissing } = entryOf(values, {
      ...known,
      methods: offered?.data,
      categories: ours?.data,
    })
    if (difference < 0) {
      form.setError('lines', {
        message: words.tooMuch + (canPayInFull ? '. If this is what was paid, press “Paid in full”.' : ''),
      })
      return false
    }
    if (isPartyMissing) {
      toast.error('Select a party — required when there’s a balance due')
      return false
    }
    const body: EntryInput = {
      category_id: category?.id,
      total: toNumber(total),
      splits: toSplits(exactLines(total, lines)),
      party_id: party?.id,
      note: values.note || undefined,
    }
    if (entry) {
      // A payment that came in since the form has read them would be taken back.
      const paid_before = sumOf(form.stored().lines ?? [])
      return update({ id: entry.id, ...body, paid_before, [kind === 'income' ? 'received_on' : 'paid_on']: entry.date })
    }
    const made = await create(body)
    if (category) rememberCategory(kind, String(category.id))
    if (difference > 0 && values.handling === 'link' && made) onSendLink?.(made, difference, party)
  }

  return (
    <FormSheet
      open={open}
      onOpenChange={onOpenChange}
      className="max-w-xl"
      title={`${entry ? 'Edit' : 'Add'} ${kind}`}
      description={
        entry
          ? 'Corrects this entry by reversing the original posting and re-posting it — the ledger stays append-only.'
          : words.description
      }
      saveLabel={entry ? 'Save changes' : `Save ${kind}`}
      what={`This ${kind}`}
      form={form}
      onSubmit={save}
    >
      <div className="grid gap-2">
        <Field label={`Amount (${getCurrencySymbol()})`} {...form.error('total')}>
          <MoneyInput autoFocus {...form.value('total')} />
        </Field>
        <QuickCashChips value={total} onSelect={form.value('total').onChange} />
      </div>
      <fieldset className="grid min-w-0 gap-1.5">
        <legend className="mb-1.5 text-table font-medium text-heading">Paid with</legend>
        <MultiPaymentPanel
          value={lines}
          onChange={payBy}
          total={total}
          context={kind}
          note={
            <BalanceNote
              kind={kind}
              balance={Math.max(0, difference)}
              isRefused={isRefused}
              onPaidInFull={canPayInFull ? payInFull : undefined}
              handling={values.handling}
              onHandlingChange={onSendLink && !entry ? form.value('handling').onChange : undefined}
            />
          }
        />
        {isNew && <TillNote kind={kind} by={lines} />}
        {form.error('lines').error && (
          <p role="alert" className="text-small text-destructive">
            {form.error('lines').error}
          </p>
        )}
      </fieldset>
      <div className="grid gap-4 sm:grid-cols-2">
        <Field label="Category" {...form.error('category')}>
          <CategoryPicker kind={kind} value={category ?? null} onChange={form.value('category').onChange} />
        </Field>
        <Field label="Party" error={isPartyMissing && 'Required — there’s a balance due'}>
          <PartyPicker {...form.value('party')} />
        </Field>
      </div>
      {!entry && category?.name === PRODUCT_PURCHASE && (
        <BoughtGoodsNote>
          Goods with a cost price count when they are sold. As an expense they count twice.
        </BoughtGoodsNote>
      )}
      <Field label="Note">
        <Input {...form.text('note')} />
      </Field>
    </FormSheet>
  )
}
