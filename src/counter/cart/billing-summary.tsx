import { ChevronUp, type LucideIcon } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { cn } from '@/ui/cn'
import { formatExactCurrency } from '@/ui/format'

interface BillingSummaryProps {
  icon?: LucideIcon
  total: number
  /** There is little room until somebody asks for the rows. */
  startsFolded?: boolean
  /** The rows above the total, which can be folded away. */
  children: ReactNode
  className?: string
}

/** The bill of a cart: one column of figures that ends in the total. */
export function BillingSummary({ icon: Icon, total, startsFolded = false, children, className }: BillingSummaryProps) {
  const [isExpanded, setExpanded] = useState(!startsFolded)
  return (
    <section className={cn('border-t border-border-strong text-table tabular-nums', className)}>
      <button
        type="button"
        aria-expanded={isExpanded}
        onClick={() => setExpanded(!isExpanded)}
        className="flex h-10 w-full items-center gap-2 font-semibold text-heading md:h-9 [&_svg]:size-4 [&_svg]:text-muted-text"
      >
        {Icon && <Icon aria-hidden />}
        Billing summary
        <ChevronUp aria-hidden className={cn('ml-auto', !isExpanded && 'rotate-180')} />
      </button>
      {isExpanded && children}
      <div className="mt-1.5 flex justify-between gap-3 border-t border-b-3 border-heading py-1.5 text-title font-semibold text-heading [border-bottom-style:double]">
        <span>Total</span>
        <output aria-label="Total">{formatExactCurrency(total)}</output>
      </div>
    </section>
  )
}

interface BillRowProps {
  label: ReactNode
  /** Chips beside the label. They give way before the figure does. */
  accessory?: ReactNode
  children: ReactNode
}

export const BillRow = ({ label, accessory, children }: BillRowProps) => (
  <div className="flex min-h-8 flex-wrap items-center gap-x-1.5 md:min-h-6.5">
    <span>{label}</span>
    <span className="flex min-w-0 items-center gap-1.5">{accessory}</span>
    <span className="ml-auto flex shrink-0 items-center gap-2 text-heading">{children}</span>
  </div>
)
