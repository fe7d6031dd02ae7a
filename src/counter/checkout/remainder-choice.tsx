import type { FulfillmentType } from '@/data/orders/order-status'
import { Field } from '@/ui/base/field'
import { cn } from '@/ui/cn'
import { DatePicker } from '@/ui/date/date-picker'
import { today } from '@/ui/date/days'
import { Money } from '@/ui/figures/money'
import type { RemainderMode } from '../sale/tenders'

export interface RemainderOption {
  mode: RemainderMode
  label: string
}

const OPTIONS: RemainderOption[] = [
  { mode: 'credit', label: 'On credit' },
  { mode: 'link', label: 'Send link' },
  { mode: 'cod', label: 'On delivery' },
]

/** A link can be sent where the shop takes payments by link. */
export const remainderOptions = (hasLinks: boolean) => OPTIONS.filter(({ mode }) => mode !== 'link' || hasLinks)

interface RemainderChoiceProps {
  remaining: number
  options: RemainderOption[]
  mode: RemainderMode | null
  onModeChange: (mode: RemainderMode) => void
  dueDate: string
  onDueDateChange: (day: string) => void
  fulfillment: FulfillmentType
}

/** How the customer settles what is not paid now. */
export const RemainderChoice = ({
  remaining,
  options,
  mode,
  onModeChange,
  dueDate,
  onDueDateChange,
  fulfillment,
}: RemainderChoiceProps) => (
  <section aria-label="Remaining" className="grid gap-2 rounded-control bg-muted px-3 pt-2 pb-2.5">
    <p className="flex justify-between text-heading">
      Remaining <Money value={remaining} className="font-semibold text-destructive" />
    </p>
    <div className="flex divide-x divide-border-strong overflow-hidden rounded-control border border-border-strong bg-card">
      {options.map(({ mode: choice, label }) => {
        const isImpossible = choice === 'cod' && fulfillment === 'pickup'
        return (
          <button
            key={choice}
            type="button"
            aria-pressed={choice === mode}
            disabled={isImpossible}
            title={isImpossible ? 'Switch fulfillment to Delivery to use COD' : undefined}
            onClick={() => onModeChange(choice)}
            className={cn(
              'h-control-small flex-1 px-2 text-table font-medium -outline-offset-2 disabled:cursor-not-allowed disabled:opacity-50',
              choice === mode ? 'bg-primary-soft text-primary-strong' : 'text-heading enabled:hover:bg-hover',
            )}
          >
            {label}
          </button>
        )
      })}
    </div>
    {mode === 'credit' && (
      <Field label="Due date" className="grid-cols-[auto_minmax(0,12rem)] items-center justify-between">
        <DatePicker
          value={dueDate}
          onChange={onDueDateChange}
          // Without a day, the courier would collect it.
          required={fulfillment === 'delivery'}
          bounds={{ from: today() }}
        />
      </Field>
    )}
  </section>
)
