import { Trash2 } from 'lucide-react'
import type { PaymentMethod } from '@/data/payments/payment-methods'
import { toNumber } from '@/lib/money'
import { ManualProofFields } from '@/payments/manual-proof-fields'
import { paymentMethodOptions } from '@/payments/payment-method-options'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { formatExactCurrency } from '@/ui/format'
import { MoneyInput } from '@/ui/input/money-input'
import { Combobox } from '@/ui/picker/combobox'
import type { RemainderMode, TenderLine } from '../sale/tenders'
import { ChoiceChip } from './choice-chip'
import type { RemainderOption } from './remainder-choice'
import { quickCash } from './tender-changes'

interface TenderFieldsProps {
  tender: TenderLine
  method?: PaymentMethod
  label: string
  /** Why it is no amount. */
  error?: string
  onChange: (changes: Partial<TenderLine>) => void
}

/** What one payment carries besides its method. */
export const TenderFields = ({ tender, method, label, error, onChange }: TenderFieldsProps) => (
  <>
    <Field label={label} error={error}>
      <MoneyInput
        value={tender.amount}
        // The field also reports when it is left untouched, and only a changed amount stops following the total.
        onChange={(amount) => amount !== tender.amount && onChange({ amount, follows_total: false })}
      />
    </Field>
    <Field label="Reference (optional)">
      <Input
        placeholder="Note or transaction ID"
        value={tender.reference}
        onChange={(event) => onChange({ reference: event.target.value })}
      />
    </Field>
    {method?.type === 'manual' && (
      <div className="col-span-2">
        <ManualProofFields
          proof={tender.proof}
          onProofChange={(proof) => onChange({ proof })}
          // On a slow line something may be added before it has arrived.
          onProofSent={() => onChange({ follows_total: false })}
          transactionRef={tender.transaction_ref}
          onTransactionRefChange={(transaction_ref) => onChange({ transaction_ref })}
        />
      </div>
    )}
  </>
)

interface QuickCashProps {
  total: number
  amount: string
  onChoose: (amount: number) => void
}

export const QuickCash = ({ total, amount, onChoose }: QuickCashProps) => (
  <div className="col-span-2 flex flex-wrap gap-1.5 empty:hidden">
    {quickCash(total).map((cash) => (
      <ChoiceChip key={cash} chosen={toNumber(amount) === cash} onChoose={() => onChoose(cash)}>
        {cash === total ? 'Exact' : formatExactCurrency(cash)}
      </ChoiceChip>
    ))}
  </div>
)

interface SplitMethodProps {
  value: string
  methods: PaymentMethod[]
  /** What can be chosen in place of another payment. */
  remainders: RemainderOption[]
  onMethod: (id: string) => void
  onRemainder: (mode: RemainderMode) => void
  onRemove: () => void
}

export function SplitMethod({ value, methods, remainders, onMethod, onRemainder, onRemove }: SplitMethodProps) {
  const settling = remainders.map(({ mode, label }) => ({
    value: `__${mode}`,
    label,
    group: 'Settle remainder',
  }))
  const choose = (chosen: string) => {
    const remainder = remainders.find(({ mode }) => `__${mode}` === chosen)
    if (remainder) onRemainder(remainder.mode)
    else onMethod(chosen)
  }
  return (
    <div className="col-span-2 grid grid-cols-[minmax(0,1fr)_auto] gap-2">
      <Combobox
        aria-label="Method"
        placeholder="Method"
        options={[...settling, ...paymentMethodOptions(methods)]}
        value={value}
        onChange={choose}
        clearable={false}
      />
      <Button variant="outline" size="icon" aria-label="Remove payment" onClick={onRemove}>
        <Trash2 aria-hidden className="text-destructive" />
      </Button>
    </div>
  )
}
