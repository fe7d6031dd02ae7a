import { ShoppingBag, Truck } from 'lucide-react'
import type { FulfillmentType } from '@/data/orders/order-status'
import { cn } from '@/ui/cn'

const CHOICES = [
  { value: 'pickup', label: 'Store', icon: ShoppingBag },
  { value: 'delivery', label: 'Delivery', icon: Truck },
] as const

/** Green is the counter and orange the road: on this switch, the customer's card and the buttons that end a sale. */
export const FULFILLMENT_FILL: Record<FulfillmentType, string> = {
  pickup: 'bg-success text-success-foreground',
  delivery: 'bg-brand-light text-heading dark:text-background',
}

interface FulfillmentToggleProps {
  value: FulfillmentType
  onChange: (value: FulfillmentType) => void
  className?: string
}

export const FulfillmentToggle = ({ value, onChange, className }: FulfillmentToggleProps) => (
  <fieldset
    aria-label="Fulfillment"
    className={cn('inline-flex shrink-0 rounded-control border border-border-strong p-0.5', className)}
  >
    {CHOICES.map(({ value: choice, label, icon: Icon }) => (
      <button
        key={choice}
        type="button"
        title={label}
        aria-pressed={choice === value}
        onClick={() => onChange(choice)}
        className={cn(
          'flex h-[calc(var(--control-small)-6px)] items-center gap-1.5 rounded-small px-2.5 text-table font-medium',
          choice === value ? FULFILLMENT_FILL[choice] : 'text-text hover:bg-hover',
        )}
      >
        <Icon aria-hidden className="size-4" />
        {label}
      </button>
    ))}
  </fieldset>
)
