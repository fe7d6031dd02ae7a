import type { ComponentProps } from 'react'
import { cn } from '@/ui/cn'
import { getCurrencySymbol } from '@/ui/format'
import { MoneyInput } from '@/ui/input/money-input'

/** An amount behind the sign of the shop's currency. */
export const PriceInput = ({ className, ...props }: ComponentProps<typeof MoneyInput>) => (
  <div className="relative min-w-0">
    <span aria-hidden className="absolute inset-y-0 left-3 flex items-center text-muted-text">
      {getCurrencySymbol()}
    </span>
    <MoneyInput {...props} className={cn('pl-9', className)} />
  </div>
)
