import type { ReactNode } from 'react'
import { Skeleton } from '@/ui/base/skeleton'

interface GoodsRowsProps<Row> {
  /** The headings of the two figures. */
  figures: [string, string]
  /** Absent while they load. */
  rows?: Row[]
  keyOf: (row: Row) => string
  figuresOf: (row: Row) => [ReactNode, ReactNode]
}

const LINE = 'grid grid-cols-[minmax(0,1fr)_5.5rem_5.5rem] items-center gap-2'

/** A few products with two figures each. */
export const GoodsRows = <Row extends { product_id: number; sku: string | null; name: string | null }>({
  figures,
  rows,
  keyOf,
  figuresOf,
}: GoodsRowsProps<Row>) => (
  <div className="text-table">
    <div className={`${LINE} border-b border-border-strong pb-1.5 text-small font-medium text-muted-text`}>
      <span>Product / SKU</span>
      <span className="text-right">{figures[0]}</span>
      <span className="text-right">{figures[1]}</span>
    </div>
    {rows ? (
      <ul>
        {rows.map((row) => {
          const [first, second] = figuresOf(row)
          return (
            <li key={keyOf(row)} className={`${LINE} border-b py-2 last:border-0 last:pb-0`}>
              <span className="min-w-0">
                <span className="block truncate text-small text-muted-text tabular-nums">{row.sku || '—'}</span>
                <span className="block truncate font-medium text-heading">{row.name || `#${row.product_id}`}</span>
              </span>
              <span className="text-right font-semibold text-heading tabular-nums">{first}</span>
              <span className="text-right text-muted-text tabular-nums">{second}</span>
            </li>
          )
        })}
      </ul>
    ) : (
      <RowShapes />
    )}
  </div>
)

export const RowShapes = () => (
  <div className="grid gap-4 pt-3">
    {['w-4/5', 'w-3/5', 'w-2/3', 'w-1/2'].map((width) => (
      <Skeleton key={width} className={`h-5 ${width}`} />
    ))}
  </div>
)
