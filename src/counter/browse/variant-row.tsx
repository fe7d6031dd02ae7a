import { Check } from 'lucide-react'
import { type PosVariant, variantPrice } from '@/data/counter/counter-products'
import { Badge } from '@/ui/base/badge'
import { cn } from '@/ui/cn'
import { formatExactCurrency } from '@/ui/format'
import { QtyStepper } from './qty-stepper'

interface VariantRowProps {
  variant: PosVariant
  label: string
  /** Whether its stock is counted. */
  isTracked: boolean
  inCart: number
  /** 0 while it is not picked. */
  quantity: number
  onChange: (quantity: number) => void
}

/** One variant: a tap picks it, another one lets it go. */
export function VariantRow({ variant, label, isTracked, inCart, quantity, onChange }: VariantRowProps) {
  const isPicked = quantity > 0
  const isOut = isTracked && variant.stock <= 0
  return (
    <li
      className={cn(
        'relative flex min-h-13 items-center gap-3 rounded-control border px-3 py-1.5',
        isPicked ? 'border-primary bg-selected' : 'border-border-strong has-[>button:enabled:hover]:bg-muted',
        isOut && 'border-border bg-muted',
      )}
    >
      <button
        type="button"
        aria-pressed={isPicked}
        disabled={isOut}
        onClick={() => onChange(isPicked ? 0 : 1)}
        // It lies over the whole row; what is beside it lies higher.
        className="flex min-w-0 flex-1 items-center gap-2 text-left before:absolute before:inset-0 before:rounded-control"
      >
        {isPicked && <Check aria-hidden className="size-4 shrink-0 text-primary" />}
        <span className="min-w-0">
          <span className={cn('block font-medium wrap-anywhere', isOut ? 'text-muted-text' : 'text-heading')}>
            {label}
          </span>
          <span className="flex flex-wrap items-center gap-1.5 text-small text-muted-text tabular-nums">
            {isOut ? 'Out of stock' : isTracked ? `${variant.stock} in stock` : 'In stock'}
            {inCart > 0 && <Badge variant="info">{`${inCart} in cart`}</Badge>}
          </span>
        </span>
      </button>
      {isPicked && <QtyStepper value={quantity} min={1} onChange={onChange} className="relative" />}
      <span
        className={cn('min-w-20 text-right font-semibold tabular-nums', isOut ? 'text-muted-text' : 'text-heading')}
      >
        {formatExactCurrency(variantPrice(variant) * (quantity || 1))}
        {!isPicked && variant.discount_price !== null && (
          <s className="block text-small font-normal text-muted-text">{formatExactCurrency(variant.price)}</s>
        )}
      </span>
    </li>
  )
}
