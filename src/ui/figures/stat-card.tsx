import { ArrowDownRight, ArrowUpRight, type LucideIcon } from 'lucide-react'
import type { ReactNode } from 'react'
import { Link } from '@/lib/navigation'
import { Card } from '@/ui/base/card'
import { SkeletonText } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'
import { formatDigits } from '@/ui/format'
import { Trend } from './trend'

interface StatCardProps {
  label: string
  /** Without one, which is not the same as zero, the card shows a dash. */
  value: ReactNode
  icon?: LucideIcon
  /** The change in percent; `label` stands in place of the number. */
  delta?: { value: number; label?: string }
  isLoading?: boolean
  /** The page that the whole card opens. */
  href?: string
  className?: string
}

export function StatCard({ label, value, icon: Icon, delta, isLoading, href, className }: StatCardProps) {
  const isText = typeof value === 'string' || typeof value === 'number'
  const content = (
    <>
      <div className="flex items-center justify-between gap-3">
        <p className="w-0 grow text-muted-text lg:truncate">{label}</p>
        {Icon && (
          <span className="grid size-9 shrink-0 place-items-center rounded-control bg-brand text-brand-foreground">
            <Icon aria-hidden className="size-4.5" />
          </span>
        )}
      </div>
      <p
        title={isText && !isLoading ? String(value) : undefined}
        className="text-title-large font-semibold tracking-[-0.018em] text-heading whitespace-nowrap tabular-nums"
      >
        {isLoading ? <SkeletonText className="w-28" /> : (value ?? '—')}
      </p>
      {delta && !isLoading && <Delta {...delta} />}
    </>
  )
  const inner = cn('grid content-start gap-0.5 px-4 py-3.5', isLoading && 'grid-cols-1')
  return (
    <Card hoverable className={className}>
      {href ? (
        <Link href={href} className={cn(inner, 'h-full rounded-card')}>
          {content}
        </Link>
      ) : (
        <div className={inner}>{content}</div>
      )}
    </Card>
  )
}

function Delta({ value, label = `${formatDigits(Math.abs(value), 0, 1)}%` }: { value: number; label?: string }) {
  const isUp = value >= 0
  return (
    <Trend
      icon={isUp ? ArrowUpRight : ArrowDownRight}
      isUp={isUp}
      isGood={isUp}
      change={label}
      against="vs last period"
    />
  )
}
