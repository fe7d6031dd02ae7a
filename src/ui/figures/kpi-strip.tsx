import type { LucideIcon } from 'lucide-react'
import type { ReactNode } from 'react'
import { Card } from '@/ui/base/card'
import { cn } from '@/ui/cn'
import { countText } from '@/ui/table/labels'

export interface Kpi<Key extends string> {
  key: Key
  label: string
  icon: LucideIcon
}

interface KpiStripProps<Key extends string> {
  kpis: Kpi<Key>[]
  /** Counts, or what stands in their place. Absent until the first answer, and after a failed one. */
  values: Partial<Record<Key, ReactNode>> | undefined
  className?: string
}

const figure = (value: ReactNode) => (typeof value === 'number' ? countText(value) : value)

const TILES: Record<number, string> = {
  3: '@lg:tiles-3',
  4: '@3xl:tiles-4',
  5: '@4xl:tiles-5',
}

/** What a list adds up to, above it. */
export const KpiStrip = <Key extends string>({ kpis, values, className }: KpiStripProps<Key>) => (
  <Card className={cn('@container mb-4 overflow-hidden', className)}>
    <div className={cn('tiles-2', TILES[kpis.length])}>
      {kpis.map(({ key, label, icon: Icon }) => (
        // The card cuts off the rules at its edge.
        <div
          key={key}
          className="-mr-px -mb-px flex items-center gap-3 border-r border-b px-4 py-3 max-sm:gap-2.5 max-sm:px-3"
        >
          <span className="grid size-9 shrink-0 place-items-center rounded-control bg-brand text-brand-foreground">
            <Icon aria-hidden className="size-4.5" />
          </span>
          <div className="min-w-0">
            <p className="truncate text-label font-semibold tracking-[0.06em] text-muted-text uppercase max-sm:tracking-normal max-sm:whitespace-normal">
              {label}
            </p>
            <p className="text-title-large font-semibold whitespace-nowrap tracking-[-0.018em] text-heading tabular-nums max-[24rem]:text-title">
              {values ? figure(values[key] ?? 0) : '—'}
            </p>
          </div>
        </div>
      ))}
    </div>
  </Card>
)

/** The counts of a list that comes without them. */
export const countActive = (rows: { is_active: boolean }[] | undefined) =>
  rows && { total: rows.length, active: rows.filter((row) => row.is_active).length }
