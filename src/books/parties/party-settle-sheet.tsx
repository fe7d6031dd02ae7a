import { ArrowDownLeft, ArrowUpRight } from 'lucide-react'
import * as z from 'zod/mini'
import { useEntriesOfParty } from '@/data/books/entries'
import { type Party, type SettleInput, useSettleParty } from '@/data/books/parties'
import { usePaymentMethods } from '@/data/payments/payments'
import { sumMoney, toMoney, toNumber } from '@/lib/money'
import { exactAmount } from '@/payments/payment-lines'
import { PaymentMethodSelect } from '@/payments/payment-method-select'
import { Field } from '@/ui/base/field'
import { FilterChip } from '@/ui/base/filter-chip'
import { Input } from '@/ui/base/input'
import { Segments } from '@/ui/base/segments'
import { cn } from '@/ui/cn'
import { DatePicker } from '@/ui/date/date-picker'
import { today } from '@/ui/date/days'
import { Money } from '@/ui/figures/money'
import { useRecordForm } from '@/ui/form/record-form'
import { amountAboveZero } from '@/ui/form/rules'
import { formatExactCurrency, getCurrencySymbol } from '@/ui/format'
import { MoneyInput } from '@/ui/input/money-input'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { AwaitedPaymentNote } from '../entries/awaits-approval'
import { asBooked } from './party-groups'

type Direction = SettleInput['direction']

interface PartySettleSheetProps extends OverlayProps {
  party: Party
  /** Money comes in for what the party owes, or goes out for what it is owed. */
  direction: Direction
}

const SIDES = {
  in: {
    title: 'Collect Due',
    icon: ArrowDownLeft,
    color: 'text-success',
    variant: 'success',
    submit: 'Record Collection',
    kind: 'income',
    balance: 'due',
  },
  out: {
    title: 'Pay Payable',
    icon: ArrowUpRight,
    color: 'text-destructive',
    variant: 'destructive',
    submit: 'Record Payment',
    kind: 'expense',
    balance: 'owe',
  },
} as const

const DIRECTIONS: { value: Direction; label: string }[] = [
  { value: 'in', label: 'Collect (Cash In)' },
  { value: 'out', label: 'Pay (Cash Out)' },
]

const QUICK_AMOUNTS = [500, 1000, 2000, 5000]

const rules = z.object({
  direction: z.custom<Direction>(),
  amount: amountAboveZero('Please enter an amount greater than 0'),
  payment_method_id: z.string(),
  paid_on: z.string(),
  note: z.string(),
})

/** Pays what one side owes the other, in whole or in part, without naming the entries behind it. */
export default function PartySettleSheet({ open, onOpenChange, party, direction: asked }: PartySettleSheetProps) {
  const settle = useSettleParty()
  const methods = usePaymentMethods().data?.data
  const { id } = asBooked(party)
  const entries = useEntriesOfParty(id)
  const owed = (direction: Direction) => toNumber(party[SIDES[direction].balance])
  const isAwaited = (direction: Direction, known = entries.data) =>
    known?.data.some((entry) => entry.type === SIDES[direction].kind && entry.awaits_approval) ?? false
  /** All that is owed. How much of it a payment is that awaits approval, nobody knows. */
  const wholeOf = (direction: Direction, known = entries.data) =>
    owed(direction) > 0 && !isAwaited(direction, known) ? toMoney(owed(direction)) : ''
  const form = useRecordForm({
    open,
    rules,
    read: entries,
    fill: 'untouched',
    start: (known: typeof entries.data) => ({
      direction: asked,
      amount: wholeOf(asked, known),
      payment_method_id: '',
      paid_on: today(),
      note: '',
    }),
  })
  const { direction, amount, payment_method_id } = form.watch()
  const { title, icon: Icon, color, variant, submit } = SIDES[direction]
  const outstanding = owed(direction)
  const method = payment_method_id || String((methods?.find((one) => one.is_active) ?? methods?.[0])?.id ?? '')
  const setAmount = form.value('amount').onChange
  return (
    <FormSheet
      open={open}
      onOpenChange={onOpenChange}
      title={
        <span className={cn('flex items-center gap-2', color)}>
          <Icon aria-hidden className="size-4.5" strokeWidth={1.75} />
          {title}
        </span>
      }
      description={
        <>
          Record full or partial payment settlement for <b className="font-semibold text-heading">{party.name}</b> (
          {party.type}).
        </>
      }
      cancelLabel={null}
      saveLabel={`${submit} (${formatExactCurrency(amount)})`}
      saveVariant={variant}
      saveDisabled={toNumber(amount) <= 0 || !methods}
      form={form}
      onSubmit={(values) =>
        settle.mutateAsync({
          ...values,
          partyId: id,
          amount: exactAmount(owed(values.direction), values.amount),
          payment_method_id: Number(method) || undefined,
        })
      }
    >
      <dl className="grid grid-cols-2 divide-x rounded-control border *:px-4 *:py-2.5">
        <Balance label="Due (Receivable)" value={party.due} color="text-success" />
        <Balance label="Owe (Payable)" value={party.owe} color="text-destructive" />
      </dl>
      <Segments
        label="Settlement Type"
        options={DIRECTIONS}
        value={direction}
        onChange={(next) => {
          form.value('direction').onChange(next)
          if (owed(next) > 0) setAmount(wholeOf(next))
        }}
      />
      {isAwaited(direction) && <AwaitedPaymentNote />}
      <div className="grid gap-2">
        <Field
          label="Payment Amount"
          {...form.error('amount')}
          aside={
            wholeOf(direction) && (
              <button
                type="button"
                onClick={() => setAmount(wholeOf(direction))}
                className="text-table font-medium text-primary hover:underline"
              >
                Pay Full ({formatExactCurrency(outstanding)})
              </button>
            )
          }
        >
          <MoneyInput autoFocus {...form.value('amount')} />
        </Field>
        <div className="flex flex-wrap gap-2">
          {QUICK_AMOUNTS.map((quick) => (
            <FilterChip key={quick} pressed={toNumber(amount) === quick} onPress={() => setAmount(toMoney(quick))}>
              +{getCurrencySymbol()}
              {quick}
            </FilterChip>
          ))}
        </div>
        {outstanding > 0 && toNumber(amount) > 0 && (
          <p className="text-small text-muted-text">
            Remaining after settlement:{' '}
            <Money
              value={Math.max(0, sumMoney([outstanding, -toNumber(amount)]))}
              className="font-semibold text-heading"
            />
          </p>
        )}
      </div>
      <Field label="Payment Method" {...form.error('payment_method_id')}>
        <PaymentMethodSelect
          value={method}
          onChange={form.value('payment_method_id').onChange}
          placeholder="Select payment method"
        />
      </Field>
      <Field label="Settlement Date" {...form.error('paid_on')}>
        <DatePicker {...form.value('paid_on')} bounds={{ to: today() }} />
      </Field>
      <Field label="Note (Optional)" {...form.error('note')}>
        <Input placeholder="e.g. Partial recovery, Advance salary..." {...form.text('note')} />
      </Field>
    </FormSheet>
  )
}

const Balance = ({ label, value, color }: { label: string; value: string; color: string }) => (
  <div className="min-w-0">
    <dt className="truncate text-table text-muted-text">{label}</dt>
    <dd className={cn('text-title font-semibold wrap-anywhere text-heading', toNumber(value) > 0 && color)}>
      <Money value={value} />
    </dd>
  </div>
)
