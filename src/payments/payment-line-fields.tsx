import { Trash2 } from 'lucide-react'
import type { ReactNode } from 'react'
import type { PaymentContext } from '@/data/payments/payment-methods'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { cn } from '@/ui/cn'
import { MoneyInput } from '@/ui/input/money-input'
import { ManualProofFields } from './manual-proof-fields'
import { isAsRecorded, type PaymentLine } from './payment-lines'
import { PaymentMethodSelect } from './payment-method-select'

/** How a payment stands on one line, where there is room for it. */
export const LINE_COLUMNS = '@lg:grid-cols-[minmax(0,1.5fr)_repeat(2,minmax(0,1fr))_var(--spacing-control)]'

interface PaymentLineFieldsProps {
  line: PaymentLine
  /** Counted from 1. Only the first line shows its captions. */
  position: number
  context?: PaymentContext
  isManual: boolean
  onChange: (changes: Partial<PaymentLine>) => void
  onRemove: () => void
}

export function PaymentLineFields({ line, position, context, isManual, onChange, onRemove }: PaymentLineFieldsProps) {
  const caption = (text: string): ReactNode => <span className={cn(position > 1 && 'sr-only')}>{text}</span>
  return (
    <fieldset
      aria-label={`Payment ${position}`}
      className={cn(
        'grid min-w-0 grid-cols-[repeat(2,minmax(0,1fr))_auto] items-end gap-x-2',
        LINE_COLUMNS,
        position > 1 ? 'gap-y-1.5 *:gap-0' : 'gap-y-3',
      )}
    >
      {/* What stands in place of a picker without methods takes the whole row. */}
      <Field label={caption('Method')} className="has-[[role=alert],[role=status]]:col-span-full">
        <PaymentMethodSelect
          context={context}
          value={line.payment_method_id}
          recorded={line.recorded}
          onChange={(payment_method_id) => onChange({ payment_method_id })}
        />
      </Field>
      <Field label={caption('Amount')} className="@max-lg:col-span-2">
        <MoneyInput
          value={line.amount}
          // The field also reports when it is left untouched.
          onChange={(amount) => amount !== line.amount && onChange({ amount })}
        />
      </Field>
      <Field label={caption('Reference')} className="@max-lg:col-span-2">
        <Input
          placeholder="Optional"
          value={line.reference}
          onChange={(event) => onChange({ reference: event.target.value })}
        />
      </Field>
      <Button variant="ghost" size="icon" aria-label="Remove payment line" onClick={onRemove}>
        <Trash2 aria-hidden className="text-destructive" />
      </Button>
      {isManual && (
        <div className="col-span-full">
          <ManualProofFields
            isHeld={!isAsRecorded(line)}
            proof={line.proof}
            onProofChange={(proof) => onChange({ proof })}
            transactionRef={line.transaction_ref}
            onTransactionRefChange={(transaction_ref) => onChange({ transaction_ref })}
          />
        </div>
      )}
    </fieldset>
  )
}
