import type { ReactNode } from 'react'
import type { CycleCountItem } from '@/data/inventory/cycle-counts'
import { GoodsNames, goodsText, productNameOf } from '@/inventory/goods/goods-names'
import { Input } from '@/ui/base/input'
import { cn } from '@/ui/cn'
import { BARCODE_TYPED, isBarcode } from '@/ui/scan/barcode'
import { onlyWide } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { type CountEdits, countText, liveVariance } from './count-draft'

interface Counting {
  edits: CountEdits
  onType: (id: number, text: string) => void
}

/** `counting` is absent once a count has been completed. */
export function countColumns(isNarrow: boolean, counting?: Counting): Column<CycleCountItem>[] {
  const counted = (item: CycleCountItem) => (counting ? countText(item, counting.edits) : item.counted_qty)
  const variance = (item: CycleCountItem) => (counting ? liveVariance(item, counting.edits) : item.variance)
  const isScanned = (item: CycleCountItem) => counting !== undefined && isBarcode(countText(item, counting.edits))
  const scanned = (item: CycleCountItem) =>
    isScanned(item) && (
      <p id={`scanned-${item.id}`} role="alert" className="text-small font-normal text-destructive">
        {BARCODE_TYPED}
      </p>
    )
  const field = (item: CycleCountItem) =>
    counting ? (
      <Input
        inputMode="numeric"
        autoComplete="off"
        placeholder="—"
        aria-invalid={isScanned(item) || undefined}
        aria-describedby={isScanned(item) ? `scanned-${item.id}` : undefined}
        aria-label={`Counted quantity of ${goodsText(item)}`}
        value={countText(item, counting.edits)}
        onChange={(event) => counting.onType(item.id, event.target.value)}
        onFocus={(event) => event.target.select()}
        className={cn(
          'h-control-small scroll-my-40 text-right font-semibold tabular-nums md:text-table',
          isNarrow ? 'h-control pl-10' : 'w-24',
        )}
      />
    ) : (
      <span className="tabular-nums">{item.counted_qty ?? '—'}</span>
    )
  return [
    {
      id: 'product',
      accessorFn: goodsText,
      header: 'Product',
      cell: (item) =>
        isNarrow ? (
          <div className="grid gap-1">
            <p className="truncate">{productNameOf(item)}</p>
            <div className="grid grid-cols-[minmax(0,1fr)_auto_5.5rem_auto] items-center gap-2 font-normal @max-3xs:grid-cols-[auto_1fr_auto]">
              <div className="min-w-0 @max-3xs:col-span-full text-small text-muted-text *:truncate">
                <p>{item.product?.sku}</p>
                <p>{item.variant?.name}</p>
              </div>
              <Figure label="Sys">{item.system_qty}</Figure>
              <div className="relative">
                {counting && (
                  <span
                    aria-hidden
                    className="absolute inset-y-0 left-2.5 flex items-center text-small text-muted-text"
                  >
                    Cnt
                  </span>
                )}
                {counting ? field(item) : <Figure label="Cnt">{item.counted_qty ?? '—'}</Figure>}
              </div>
              <Figure label="Var">
                <Variance value={variance(item)} />
              </Figure>
            </div>
            {scanned(item)}
          </div>
        ) : (
          <>
            <GoodsNames row={item} />
            {scanned(item)}
          </>
        ),
      className: 'min-w-60',
    },
    { accessorKey: 'system_qty', header: 'System qty', align: 'right', ...onlyWide },
    {
      id: 'counted_qty',
      accessorFn: counted,
      header: 'Counted qty',
      align: 'right',
      // Rows that moved while somebody types would get the wrong figures.
      enableSorting: !counting,
      cell: field,
      ...onlyWide,
    },
    {
      id: 'variance',
      accessorFn: variance,
      header: 'Variance',
      align: 'right',
      enableSorting: !counting,
      cell: (item) => <Variance value={variance(item)} />,
      ...onlyWide,
    },
  ]
}

const Figure = ({ label, children }: { label: string; children: ReactNode }) => (
  <span className="flex min-w-13 items-baseline justify-between gap-1.5 text-heading tabular-nums">
    <span className="text-small text-muted-text">{label}</span>
    {children}
  </span>
)

function Variance({ value }: { value: number | null }) {
  if (value === null) return <span className="text-muted-text">—</span>
  if (value === 0) return <span className="text-muted-text">0</span>
  return (
    <span className={cn('font-semibold', value > 0 ? 'text-success' : 'text-destructive')}>
      {value > 0 ? `+${value}` : value}
    </span>
  )
}
