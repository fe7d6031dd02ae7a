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

const COLUMNS: Record<number, string> = {
  2: 'lg:grid-cols-2',
  3: 'lg:grid-cols-3',
  4: 'lg:grid-cols-4',
  // By their width: five equal columns would cut their labels.
  5: 'lg:grid-cols-[repeat(5,auto)]',
}

/** What a list adds up to, above it. */
export const KpiStrip = <Key extends string>({ kpis, values, className }: KpiStripProps<Key>) => (
  <Card className={cn('mb-4 overflow-hidden', className)}>
    <div className={cn('grid grid-cols-2', COLUMNS[kpis.length])}>
      {kpis.map(({ key, label, icon: Icon }) => (
        // The card cuts off the rules at its edge.
        <div
          key={key}
          className="-mr-px -mb-px flex min-w-0 items-center gap-3 border-r border-b px-4 py-3 max-sm:gap-2.5 max-sm:px-3 max-lg:last:odd:col-span-2"
        >
          <span className="grid size-9 shrink-0 place-items-center rounded-control bg-brand text-brand-foreground">
            <Icon aria-hidden className="size-4.5" strokeWidth={1.75} />
          </span>
          <div className="min-w-0">
            <p className="truncate text-label font-semibold tracking-[0.06em] text-muted-text uppercase max-sm:tracking-normal max-sm:whitespace-normal">
              {label}
            </p>
            <p className="text-title-large font-semibold wrap-anywhere tracking-[-0.018em] text-heading tabular-nums max-[24rem]:text-title">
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
