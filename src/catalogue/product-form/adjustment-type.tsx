import { ArrowDownToLine, ArrowUpFromLine, type LucideIcon, Trash2 } from 'lucide-react'
import type { StockAdjustment } from '@/data/catalogue/products'
import { cn } from '@/ui/cn'

export type AdjustmentType = StockAdjustment['type']

export const STOCK_ADJUST_TYPES: Record<
  AdjustmentType,
  { label: string; icon: LucideIcon; chosen: string; figure: string }
> = {
  in: {
    label: 'Stock In',
    icon: ArrowDownToLine,
    chosen: 'border-success bg-success-soft text-success-strong',
    figure: 'text-success-strong',
  },
  out: {
    label: 'Stock Out',
    icon: ArrowUpFromLine,
    chosen: 'border-warning bg-warning-soft text-warning-strong',
    figure: 'text-warning-strong',
  },
  waste: {
    label: 'Waste',
    icon: Trash2,
    chosen: 'border-destructive bg-destructive-soft text-destructive-strong',
    figure: 'text-destructive-strong',
  },
}

export const AdjustmentTypeChoice = ({
  value,
  onChange,
}: {
  value: AdjustmentType
  onChange: (type: AdjustmentType) => void
}) => (
  <fieldset className="min-w-0">
    <legend className="mb-1.5 text-table font-medium text-heading">Transaction Type</legend>
    <div className="grid grid-cols-3 gap-2">
      {(Object.keys(STOCK_ADJUST_TYPES) as AdjustmentType[]).map((type) => {
        const { label, icon: Icon, chosen } = STOCK_ADJUST_TYPES[type]
        return (
          <button
            key={type}
            type="button"
            aria-pressed={type === value}
            onClick={() => onChange(type)}
            className={cn(
              'flex h-control items-center justify-center gap-1.5 rounded-control border text-table font-medium',
              type === value ? chosen : 'border-border-strong text-text hover:bg-muted',
            )}
          >
            <Icon aria-hidden className="size-4 max-sm:hidden" />
            {label}
          </button>
        )
      })}
    </div>
  </fieldset>
)
