/*
 * Records a payment between the store and a party, in either direction. The party's standing is
 * read when the form starts and is kept among the form's values, next to the direction and the
 * amount. Titles, notes, the outstanding balance and the default payment method are worked out
 * from those values on each render. Submitting first compares the balance then known with the one
 * on screen, and only when they agree does it send the settlement under the party's booked id.
 */
import { ArrowDownLeft, ArrowUpRight } from 'lucide-react'
import * as z from 'zod/mini'
import { AwaitedPaymentNote } from '@/books/entries/awaits-approval'
import { OwnTillNote, TillNote } from '@/books/entries/till-note'
import { AdvanceNote } from '@/customers/advance-note'
import { type Party, type SettleInput, type Standing, useSettleParty, useStanding } from '@/data/books/parties'
import { useCustomerOrderHistory } from '@/data/customers/customers'
import { usePaymentMethods } from '@/data/payments/payment-methods'
import { untilSeen } from '@/data/query'
import { sumMoney, toMoney, toNumber } from '@/lib/money'
import { CollectedNote } from '@/orders/payments/collected-note'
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
import { asBooked } from './party-groups'

type Direction = SettleInput['direction']

interface PartySettleSheetProps extends OverlayProps {
  party: Party
  /** Money comes in for what the party owes, or goes out for what it is owed. */
  direction: Direction
}

/**
 * Holds what differs between the two directions. `balance` names the field of the standing to read
 * and `kind` the flag in `awaits`, so "in" goes by `due` and `awaits.income`, and "out" by `owe`
 * and `awaits.expense`. `as const` keeps these as literal keys, which the lookups in `owed` need.
 */
const SIDES = {
  in: {
    title: 'Collect Due',
    icon: ArrowDownLeft,
    color: 'text-success',
    variant: 'success',
    submit: 'Record Collection',
    balance: 'due',
    kind: 'income',
  },
  out: {
    title: 'Pay Payable',
    icon: ArrowUpRight,
    color: 'text-destructive',
    variant: 'destructive',
    submit: 'Record Payment',
    balance: 'owe',
    kind: 'expense',
  },
} as const

const DIRECTIONS: { value: Direction; label: string }[] = [
  { value: 'in', label: 'Collect (Cash In)' },
  { value: 'out', label: 'Pay (Cash Out)' },
]

/**
 * Each one replaces the amount and doesn't add to it: 500 and then 1000 leaves 1000. A chip looks
 * pressed whenever the amount equals it, even if it was typed.
 */
const QUICK_AMOUNTS = [500, 1000, 2000, 5000]

/** What one side owes the other, and whether nobody knows yet how much of it is paid. */
const owed = (standing: Standing | undefined, direction: Direction) => ({
  outstanding: toNumber(standing?.[SIDES[direction].balance]),
  isAwaited: standing?.awaits[SIDES[direction].kind] ?? false,
})

/** All of it, unless a part may be paid already. */
const usualAmount = (standing: Standing | undefined, direction: Direction) => {
  // With 1250 due and nothing awaited the field starts at 1250. If a payment is still awaited, or
  // nothing is owed, it starts empty and the user has to enter the amount.
  const { outstanding, isAwaited } = owed(standing, direction)
  return outstanding > 0 && !isAwaited ? toMoney(outstanding) : ''
}

/**
 * `standing` is no field that anyone edits. It is listed so that the submit handler receives it
 * together with the amount. No rule here compares the amount with the balance, which leaves room
 * for paying ahead.
 */
const rules = z.object({
  standing: z.custom<Standing | undefined>(),
  direction: z.custom<Direction>(),
  amount: amountAboveZero('Please enter an amount greater than 0'),
  payment_method_id: z.string(),
  paid_on: z.string(),
  note: z.string(),
})

/** Pays what one side owes the other, in whole or in part, without naming the entries behind it. */
export default function PartySettleSheet({ open, onOpenChange, party, direction: asked }: PartySettleSheetProps) {
  const settle = useSettleParty()
  // Undefined until loaded, and saving stays disabled for that long, as no default method could be
  // worked out yet.
  const methods = usePaymentMethods().data?.data
  const form = useRecordForm({
    open,
    rules,
    // A list that stands open all day doesn't hear of what a colleague takes.
    read: useStanding(party),
    // `asked` only sets the first direction. The user can switch it afterwards, so later code has
    // to go by the form's `direction`. The payment method starts empty, meaning not chosen,
    // because the methods may arrive after the form has started.
    start: (standing?: Standing) => ({
      standing,
      direction: asked,
      amount: usualAmount(standing, asked),
      payment_method_id: '',
      paid_on: today(),
      note: '',
    }),
  })
  const { standing, direction, amount, payment_method_id } = form.watch()
  // Asked for only while the sheet is open on a customer, and by the customer's own id, not the
  // booked one that the settlement needs.
  const orders = useCustomerOrderHistory(open && party.source === 'customer' ? party.id : undefined).data?.data
  const { title, icon: Icon, color, variant, submit } = SIDES[direction]
  const { outstanding, isAwaited } = owed(standing, direction)
  // The user's choice comes first, then the first active method, then the first of all, and an
  // empty string if there are none. With method 3 inactive and method 5 active, it is "5" until
  // something else is picked. This value is never written back to the form, so the select, the
  // till notes and the submit handler must all use `method`.
  const method = payment_method_id || String((methods?.find((one) => one.is_active) ?? methods?.[0])?.id ?? '')
  const setAmount = form.value('amount').onChange
  // Pay Full is hidden while a payment is awaited, for the same reason that the amount then starts
  // empty. The remainder stops at zero: 1500 against 1200 outstanding shows 0, not a negative
  // amount.
  return (
    <FormSheet
      open={open}
      onOpenChange={onOpenChange}
      title={
        <span className={cn('flex items-center gap-2', color)}>
          <Icon aria-hidden className="size-4.5" />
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
      onSubmit={({ standing: now, ...values }) => {
        // `left` comes from the standing submitted with the form, `outstanding` from the one last
        // rendered, both for the same direction and both as numbers. If the sheet showed 1200 and
        // 1000 is left, nothing is sent and the message names 1000.
        const { outstanding: left } = owed(now, values.direction)
        if (left !== outstanding) {
          // Somebody has settled a part meanwhile, perhaps this very one.
          form.setError('amount', { message: `By now ${formatExactCurrency(left)} is outstanding. Check the amount.` })
          return untilSeen()
        }
        // The order matters: the form's own values are spread first, so that the worked-out amount
        // and method replace them. The form's method may still be empty while `method` holds the
        // default. `standing` was taken out above and isn't sent. An empty method becomes 0 as a
        // number and then undefined.
        return settle.mutateAsync({
          ...values,
          partyId: asBooked(party).id,
          amount: exactAmount(left, values.amount),
          payment_method_id: Number(method) || undefined,
        })
      }}
    >
      <dl className="grid grid-cols-2 divide-x rounded-control border *:px-4 *:py-2.5">
        <Balance label="Due (Receivable)" value={standing?.due ?? party.due} color="text-success" />
        <Balance label="Owe (Payable)" value={standing?.owe ?? party.owe} color="text-destructive" />
      </dl>
      <Segments
        label="Settlement Type"
        options={DIRECTIONS}
        value={direction}
        onChange={(next) => {
          // `direction` and `outstanding` keep their old values until the next render, so the
          // check after this has to ask about `next`.
          form.value('direction').onChange(next)
          // The amount follows only when something is owed on the new side. With 800 due and
          // nothing payable, switching to pay keeps what was typed, which suits taking a payment
          // back. Switching to collect again replaces it with 800, or empties it if a payment is
          // awaited.
          if (owed(standing, next).outstanding > 0) setAmount(usualAmount(standing, next))
        }}
      />
      {isAwaited && <AwaitedPaymentNote />}
      {direction === 'in' && orders && <CollectedNote orders={orders} />}
      {direction === 'in' && party.source === 'customer' && <AdvanceNote customerId={party.id} />}
      <div className="grid gap-2">
        <Field
          label="Payment Amount"
          {...form.error('amount')}
          aside={
            outstanding > 0 &&
            !isAwaited && (
              <button
                type="button"
                onClick={() => setAmount(toMoney(outstanding))}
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
      {direction === 'out' && party.type !== 'customer' ? (
        <TillNote kind="expense" by={[{ payment_method_id: method }]} />
      ) : (
        <OwnTillNote kind={SIDES[direction].kind} by={[{ payment_method_id: method }]} />
      )}
      <Field label="Settlement Date" {...form.error('paid_on')}>
        <DatePicker {...form.value('paid_on')} bounds={{ to: today() }} />
      </Field>
      <Field label="Note (Optional)" {...form.error('note')}>
        <Input placeholder="e.g. Partial recovery, Advance salary..." {...form.text('note')} />
      </Field>
    </FormSheet>
  )
}

/**
 * Takes the balance as a string and compares it as a number, so a zero stays in the heading
 * colour. Until the standing is there, the caller passes the figures of the table row, so they can
 * still change after opening.
 */
const Balance = ({ label, value, color }: { label: string; value: string; color: string }) => (
  <div className="min-w-0">
    <dt className="truncate text-table text-muted-text">{label}</dt>
    <dd className={cn('text-title font-semibold wrap-anywhere text-heading', toNumber(value) > 0 && color)}>
      <Money value={value} />
    </dd>
  </div>
)
