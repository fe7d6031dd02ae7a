import { Plus } from 'lucide-react'
import type { PaymentMethod } from '@/data/payments/payment-methods'
import { toMoney } from '@/lib/money'
import { Button } from '@/ui/base/button'
import { useLatestValue } from '@/ui/latest-value'
import { BARCODE_FOR_AMOUNT } from '@/ui/scan/barcode'
import type { RemainderMode, TenderLine } from '../sale/tenders'
import type { RemainderOption } from './remainder-choice'
import type { Settlement } from './settlement'
import { isBarcodeFor, payCash, remainderOf, shownTenders, splitRest } from './tender-changes'
import { QuickCash, SplitMethod, TenderFields } from './tender-fields'

interface TenderListProps extends Pick<Settlement, 'totals' | 'payments' | 'onPaymentsChange'> {
  methods: PaymentMethod[]
  /** What can be chosen in place of another payment. */
  remainders: RemainderOption[]
  onRemainder: (mode: RemainderMode) => void
}

/** What the customer pays now, and the payments that it is split into. */
export function TenderList({
  totals: { total },
  payments,
  onPaymentsChange,
  methods,
  remainders,
  onRemainder,
}: TenderListProps) {
  const tenders = shownTenders(payments)
  const [first, ...splits] = tenders
  const { remaining } = remainderOf(total, payments)
  const splitMethods = methods.filter(({ type }) => type !== 'cash')
  const errorOf = (tender: TenderLine) => (isBarcodeFor(total, tender) ? BARCODE_FOR_AMOUNT : undefined)
  const methodOf = ({ payment_method_id }: TenderLine) => methods.find(({ id }) => String(id) === payment_method_id)

  // A proof may arrive after other fields have changed.
  const latest = useLatestValue(tenders)
  const change = (changed: number) => (changes: Partial<TenderLine>) =>
    onPaymentsChange(latest.current.map((tender, index) => (index === changed ? { ...tender, ...changes } : tender)))
  // Alone, the exact amount follows the total, also where a code that was scanned into the field has been taken out again.
  const changeFirst = (changes: Partial<TenderLine>) =>
    change(0)(changes.amount === toMoney(total) && splits.length === 0 ? { ...changes, follows_total: true } : changes)
  const remove = (removed: number) => onPaymentsChange(tenders.filter((_, index) => index !== removed))

  return (
    <>
      <div className="grid grid-cols-2 gap-2">
        <TenderFields
          tender={first}
          method={methodOf(first)}
          label="Paying now"
          error={errorOf(first)}
          onChange={changeFirst}
        />
        {methodOf(first)?.type === 'cash' && (
          <QuickCash
            total={total}
            amount={first.amount}
            onChoose={(cash) => onPaymentsChange(payCash(payments, cash, total))}
          />
        )}
      </div>
      {splits.map((split, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: payments have nothing else that names them
        <div key={index} className="grid grid-cols-2 gap-2 border-t pt-2.5">
          <SplitMethod
            value={split.payment_method_id}
            methods={splitMethods}
            remainders={remainders}
            onMethod={(payment_method_id) =>
              change(index + 1)({ payment_method_id, proof: undefined, transaction_ref: undefined })
            }
            onRemainder={(mode) => {
              remove(index + 1)
              onRemainder(mode)
            }}
            onRemove={() => remove(index + 1)}
          />
          <TenderFields
            tender={split}
            method={methodOf(split)}
            label={`Split ${index + 1}`}
            error={errorOf(split)}
            onChange={change(index + 1)}
          />
        </div>
      ))}
      <Button
        variant="outline"
        size="sm"
        className="justify-self-start"
        disabled={remaining === 0}
        title={remaining === 0 ? 'Nothing left to split' : undefined}
        onClick={() => onPaymentsChange(splitRest(payments, splitMethods, remaining))}
      >
        <Plus aria-hidden />
        Split payment
      </Button>
    </>
  )
}
