import { Plus } from 'lucide-react'
import type { ReactNode } from 'react'
import { type PaymentContext, usePaymentMethods } from '@/data/payments/payment-methods'
import type { Amount } from '@/lib/money'
import { Button } from '@/ui/base/button'
import { cn } from '@/ui/cn'
import { Money } from '@/ui/figures/money'
import { LINE_COLUMNS, PaymentLineFields } from './payment-line-fields'
import { BLANK_LINE, type PaymentLine, settle } from './payment-lines'

interface MultiPaymentPanelProps {
  value: PaymentLine[]
  /** Called with the whole new list. */
  onChange: (lines: PaymentLine[]) => void
  /** The amount due. */
  total: Amount
  context?: PaymentContext
  /** Stands beside the sums, which then end under the amounts. */
  note?: ReactNode
  disabled?: boolean
  className?: string
}

/** Says how an amount was paid, in one part or several. Its owner keeps the lines and decides about a remainder. */
export function MultiPaymentPanel({
  value,
  onChange,
  total,
  context,
  note,
  disabled,
  className,
}: MultiPaymentPanelProps) {
  const { data: methods } = usePaymentMethods(context)
  const lines = value.length > 0 ? value : [BLANK_LINE]
  const isManual = ({ payment_method_id }: PaymentLine) =>
    methods?.data.some(({ id, type }) => type === 'manual' && String(id) === payment_method_id) ?? false

  const change = (changed: number, changes: Partial<PaymentLine>) =>
    onChange(lines.map((line, index) => (index === changed ? { ...line, ...changes } : line)))
  const remove = (removed: number) => {
    const rest = lines.filter((_, index) => index !== removed)
    onChange(rest.length > 0 ? rest : [BLANK_LINE])
  }
  return (
    <fieldset disabled={disabled} className={cn('@container grid min-w-0 content-start gap-3', className)}>
      {lines.map((line, index) => (
        <PaymentLineFields
          // biome-ignore lint/suspicious/noArrayIndexKey: lines have nothing else that names them, and keep no state
          key={index}
          line={line}
          position={index + 1}
          context={context}
          isManual={isManual(line)}
          onChange={(changes) => change(index, changes)}
          onRemove={() => remove(index)}
        />
      ))}
      <Button
        variant="outline"
        size="sm"
        className="justify-self-start"
        onClick={() => onChange([...lines, BLANK_LINE])}
      >
        <Plus aria-hidden />
        Split payment
      </Button>
      <div className={cn('grid items-end gap-x-2 gap-y-3', note && LINE_COLUMNS)}>
        <Summary {...settle(total, lines)} />
        {note && <div className="@lg:col-span-2">{note}</div>}
      </div>
    </fieldset>
  )
}

const Summary = ({ due, paid, difference }: ReturnType<typeof settle>) => (
  <dl className="grid gap-1 @lg:not-only:col-span-2 rounded-control bg-muted p-3 *:flex *:justify-between *:gap-3">
    <div>
      <dt>Amount due</dt>
      <dd>
        <Money value={due} />
      </dd>
    </div>
    <div>
      <dt>Total paid</dt>
      <dd className="font-medium">
        <Money value={paid} />
      </dd>
    </div>
    <div
      className={cn(
        'mt-1 border-t border-dashed border-border-strong pt-2 font-semibold',
        difference < 0 && 'text-destructive',
        difference > 0 && 'text-primary',
      )}
    >
      <dt>{difference < 0 ? 'Balance due' : difference > 0 ? 'Change' : 'Settled'}</dt>
      <dd>
        <Money value={Math.abs(difference)} />
      </dd>
    </div>
  </dl>
)
