import type { ReactNode } from 'react'
import { type Amount, toNumber } from '@/lib/money'
import { Link } from '@/lib/navigation'
import { SkeletonText } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'
import { LabelWithHelp } from '@/ui/figures/label-with-help'
import { formatExactCurrency } from '@/ui/format'

const TONES = {
  neutral: 'text-heading',
  warning: 'text-warning',
  destructive: 'text-destructive',
  info: 'text-info',
  success: 'text-success',
}

export interface CashbookFigureProps {
  label: string
  /** Undefined while it is loading. */
  value: Amount
  isLoading: boolean
  /** "signed" is red below zero, else green. */
  tone?: keyof typeof TONES | 'signed'
  help?: string
  /** The quiet line below. */
  note?: ReactNode
  /** The page that the whole figure opens. */
  href?: string
  size?: 'large' | 'small'
}

function toneOf(tone: CashbookFigureProps['tone'], value: Amount) {
  if (tone !== 'signed') return TONES[tone ?? 'neutral']
  return toNumber(value) < 0 ? 'text-destructive-strong' : 'text-success-strong'
}

/** A balance in full. Figures share a card by the width of their amounts: labels are cut first, amounts never. */
export function CashbookFigure({
  label,
  value,
  isLoading,
  tone,
  help,
  note,
  href,
  size = 'large',
}: CashbookFigureProps) {
  const amount = formatExactCurrency(value)
  const name = href ? (
    // The link covers the figure; the help button lies above it.
    <Link href={href} className="text-primary after:absolute after:inset-0">
      {label}
    </Link>
  ) : (
    label
  )
  return (
    // The card cuts off the rules at its edge.
    <div className={cn('relative -mr-px -mb-px flex-auto border-r border-b px-4 py-3', href && 'hover:bg-muted')}>
      <div className={cn('w-0 min-w-full text-muted-text', size === 'small' ? 'text-small' : 'text-table')}>
        {help ? (
          <LabelWithHelp label={name} help={help} helpLabel={`About ${label}`} />
        ) : (
          <span className="block lg:truncate">{name}</span>
        )}
      </div>
      <p
        title={isLoading ? undefined : amount}
        className={cn(
          'font-semibold whitespace-nowrap tabular-nums',
          // A small amount still leaves its label room to be read.
          size === 'small' ? 'text-body' : 'min-w-28 text-title tracking-[-0.01em]',
          toneOf(tone, value),
        )}
      >
        {isLoading ? <SkeletonText className="w-24" /> : amount}
      </p>
      {note && <p className="text-small text-muted-text">{note}</p>}
    </div>
  )
}
