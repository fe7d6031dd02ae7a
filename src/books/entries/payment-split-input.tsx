/*
 * Draws one row per payment line but keeps no lines itself. Every edit, removal or addition builds
 * a new array and hands it to onChange, and the rows change once the owner passes that array back
 * as value. The methods read for the context decide which rows also ask for proof. The sum of the
 * lines is measured against the target, as an exact figure or as an upper limit, and steers the
 * colour and the alert beneath the rows.
 */
import { Plus, X } from 'lucide-react'
import { type PaymentContext, usePaymentMethods } from '@/data/payments/payment-methods'
import { type Amount, toMoney } from '@/lib/money'
import { ManualProofFields } from '@/payments/manual-proof-fields'
import { BLANK_LINE, type PaymentLine } from '@/payments/payment-lines'
import { PaymentMethodSelect } from '@/payments/payment-method-select'
import { isSplitValid, remainingOf, sumOf } from '@/payments/payment-splits'
import { Button } from '@/ui/base/button'
import { cn } from '@/ui/cn'
import { MoneyInput } from '@/ui/input/money-input'

interface PaymentSplitInputProps {
  /**
   * A line is known by its place alone: rows are keyed, changed and removed by index.
   */
  value: PaymentLine[]
  /** Called with the whole new list. */
  onChange: (lines: PaymentLine[]) => void
  /** What the lines are measured against. */
  target: Amount
  context: PaymentContext
  /**
   * Goes only to isSplitValid. Where exact is false, a sum of zero is not marked wrong, whatever
   * this says.
   */
  allowZero?: boolean
  /** Whether the lines must make up the target, rather than at most reach it. */
  exact?: boolean
}

/** Spreads one payment over several methods. Its owner keeps the lines. */
export function PaymentSplitInput({
  value: lines,
  onChange,
  target,
  context,
  allowZero = false,
  exact = true,
}: PaymentSplitInputProps) {
  // Undefined until the methods are read. Until then no line counts as manual, so the proof fields
  // are absent.
  const methods = usePaymentMethods(context).data?.data
  // Of a part, nothing has been typed yet.
  const isWrong = !isSplitValid(lines, target, allowZero, exact) && (exact || sumOf(lines) > 0)
  // Fills in the line that "Add method" appends: with 200 left it begins at 200, and once the
  // target is reached or passed it begins empty.
  const remaining = remainingOf(lines, target)
  // A line holds its method id as text, so the id of the method is turned into text before they
  // are compared. A line without a known method is not manual.
  const isManual = ({ payment_method_id }: PaymentLine) =>
    methods?.some(({ id, type }) => type === 'manual' && String(id) === payment_method_id)
  // Copies the one line and leaves the others as they are. It starts from the lines of this
  // render, so changes that belong together must go in one call.
  const change = (changed: number, changes: Partial<PaymentLine>) =>
    onChange(lines.map((line, index) => (index === changed ? { ...line, ...changes } : line)))
  // The sum turns red on isWrong alone, while the alert also needs at least one line.
  return (
    <div className="grid min-w-0 gap-2">
      {lines.map((line, index) => (
        <fieldset
          // biome-ignore lint/suspicious/noArrayIndexKey: lines have nothing else that names them, and keep no state
          key={index}
          aria-label={`Payment ${index + 1}`}
          className="grid min-w-0 grid-cols-[minmax(0,1fr)_7.5rem_auto] items-start gap-2"
        >
          <PaymentMethodSelect
            aria-label="Method"
            context={context}
            value={line.payment_method_id}
            onChange={(payment_method_id) => change(index, { payment_method_id })}
          />
          <MoneyInput
            aria-label="Amount"
            value={line.amount}
            // The field also reports when it is left untouched.
            onChange={(amount) => amount !== line.amount && change(index, { amount })}
          />
          <Button
            variant="ghost"
            size="icon"
            aria-label="Remove payment line"
            onClick={() => onChange(lines.filter((_, other) => other !== index))}
          >
            <X aria-hidden />
          </Button>
          {isManual(line) && (
            <div className="col-span-full">
              <ManualProofFields
                proof={line.proof}
                onProofChange={(proof) => change(index, { proof })}
                transactionRef={line.transaction_ref}
                onTransactionRefChange={(transaction_ref) => change(index, { transaction_ref })}
              />
            </div>
          )}
        </fieldset>
      ))}
      <div className="flex flex-wrap items-center justify-between gap-2">
        <Button
          variant="outline"
          size="sm"
          onClick={() => onChange([...lines, { ...BLANK_LINE, amount: remaining > 0 ? toMoney(remaining) : '' }])}
        >
          <Plus aria-hidden />
          Add method
        </Button>
        <span className={cn('tabular-nums', isWrong ? 'text-destructive' : 'text-muted-text')}>
          {toMoney(sumOf(lines))} {exact ? '/' : '≤'} {toMoney(target)}
        </span>
      </div>
      {isWrong && lines.length > 0 && (
        <p role="alert" className="text-small text-destructive">
          {exact ? 'Splits must sum to' : 'Splits cannot exceed'} {toMoney(target)}
        </p>
      )}
    </div>
  )
}
