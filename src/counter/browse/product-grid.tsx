import { useVirtualizer } from '@tanstack/react-virtual'
import { PackageSearch } from 'lucide-react'
import { type RefObject, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import type { PosProduct } from '@/data/counter/counter-products'
import { EmptyState } from '@/ui/base/empty-state'
import { LoadFailed } from '@/ui/base/load-failed'
import type { FailedRead } from '@/ui/base/part-read'
import { Skeleton } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'
import { EndMark } from '@/ui/end-mark'
import { useLatestValue } from '@/ui/latest-value'
import { withFocused } from '@/ui/with-focused'
import { ProductCard } from './product-card'

interface Actions {
  onAdd: (product: PosProduct) => void
  onSetQty: (product: PosProduct, quantity: number) => void
  onWholesaleClick: (product: PosProduct) => void
}

interface ProductGridProps extends Actions {
  products: PosProduct[]
  /** What they are the answer to. The next one shows from its top, where the best match stands. */
  answers?: string
  /** The first read of all runs, and there is nothing to show yet. */
  isLoading: boolean
  /** By product: how many are in the cart, and on how many lines. */
  qtyByProduct: Map<number, number>
  lineCountByProduct: Map<number, number>
  hasMore: boolean
  isLoadingMore: boolean
  onLoadMore: () => void
  /** Hears the places of the first and the last product in sight. */
  onSight: (first: number, last: number) => void
  /** The last read, if it failed: of all products, or of more of them. */
  failed?: FailedRead
}

const COLUMNS =
  'grid grid-cols-2 gap-2.5 md:grid-cols-[repeat(auto-fill,minmax(max(11.5rem,calc((100%-3.125rem)/6)),1fr))]'

/** About as high as a row of tiles. */
const ROW = 220

/** What can be sold. It scrolls by itself, and loads on before its end is reached. */
export function ProductGrid({
  products,
  answers,
  isLoading,
  qtyByProduct,
  lineCountByProduct,
  hasMore,
  isLoadingMore,
  onLoadMore,
  onSight,
  failed,
  ...actions
}: ProductGridProps) {
  const scroller = useRef<HTMLDivElement>(null)
  const { list, columns, rows, inSight, height, measure } = useRows(scroller, products.length)
  const { onAdd, onSetQty, onWholesaleClick } = useStable(actions)
  useLayoutEffect(() => {
    if (answers !== undefined) scroller.current?.scrollTo(0, 0)
  }, [answers])
  const tellSight = useEffectEvent(onSight)
  useEffect(() => {
    tellSight(inSight.startIndex * columns, (inSight.endIndex + 1) * columns - 1)
  }, [inSight.startIndex, inSight.endIndex, columns])
  return (
    <div ref={scroller} className="min-h-0 flex-1 overflow-y-auto overscroll-contain px-3 pb-3">
      <div
        ref={list}
        role="list"
        aria-label="Products"
        aria-busy={isLoading || isLoadingMore}
        className={cn(COLUMNS, 'relative')}
        style={{ height }}
      >
        {rows.map(({ key, index, start }) => (
          <div
            key={key}
            ref={measure}
            role="none"
            data-index={index}
            className={cn(COLUMNS, 'absolute inset-x-0')}
            style={{ top: start }}
          >
            {products.slice(index * columns, (index + 1) * columns).map((product) => (
              <ProductCard
                key={product.id}
                product={product}
                qty={qtyByProduct.get(product.id) ?? 0}
                singleLine={lineCountByProduct.get(product.id) === 1}
                onAdd={onAdd}
                onSetQty={onSetQty}
                onWholesaleClick={onWholesaleClick}
              />
            ))}
          </div>
        ))}
      </div>
      {(isLoading || isLoadingMore) && (
        <ProductShapes count={isLoading ? 12 : 6} className={products.length > 0 ? 'mt-2.5' : undefined} />
      )}
      {failed && !isLoading && !isLoadingMore ? (
        <LoadFailed
          what="Products"
          form={products.length > 0 ? 'notice' : 'panel'}
          read={failed}
          className={products.length > 0 ? 'mt-3' : undefined}
        />
      ) : (
        <>
          {products.length === 0 && !isLoading && (
            <EmptyState
              icon={PackageSearch}
              title="No products found"
              description="Try a different search or category, or scan a barcode."
            />
          )}
          {hasMore && !isLoadingMore && <EndMark key={products.length} onReach={onLoadMore} />}
        </>
      )}
    </div>
  )
}

/** The rows of tiles near the window; no others exist, however many products there are. */
function useRows(scroller: RefObject<HTMLDivElement | null>, count: number) {
  const list = useRef<HTMLDivElement>(null)
  const [columns, setColumns] = useState(2)
  useLayoutEffect(() => {
    const element = list.current
    if (!element) return
    // The style sheet knows how many fit beside each other.
    const look = () => setColumns(getComputedStyle(element).gridTemplateColumns.split(' ').length)
    look()
    const observer = new ResizeObserver(look)
    // As wide as the list, but not as high: that changes with every row.
    if (scroller.current) observer.observe(scroller.current)
    return () => observer.disconnect()
  }, [scroller])
  const virtual = useVirtualizer({
    count: Math.ceil(count / columns),
    getScrollElement: () => scroller.current,
    getItemKey: (index) => `${columns} ${index}`,
    estimateSize: () => ROW,
    rangeExtractor: (range) => withFocused(range, list.current),
    overscan: 2,
    gap: 10,
  })
  return {
    list,
    columns,
    rows: virtual.getVirtualItems(),
    inSight: virtual.range ?? { startIndex: 0, endIndex: 0 },
    height: virtual.getTotalSize(),
    measure: virtual.measureElement,
  }
}

/** The same functions at every drawing, so that a change of the cart draws only the tiles that it concerns. */
function useStable(actions: Actions) {
  const latest = useLatestValue(actions)
  const [stable] = useState<Actions>(() => ({
    onAdd: (product) => latest.current.onAdd(product),
    onSetQty: (product, quantity) => latest.current.onSetQty(product, quantity),
    onWholesaleClick: (product) => latest.current.onWholesaleClick(product),
  }))
  return stable
}

/** The shapes of products that are still being read. */
export const ProductShapes = ({ count, className }: { count: number; className?: string }) => (
  <div aria-hidden className={cn(COLUMNS, className)}>
    {Array.from({ length: count }, (_, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: shapes are all alike
      <div key={`shape ${index}`} className="overflow-hidden rounded-card border">
        <Skeleton className="aspect-5/3 rounded-none" />
        <div className="grid gap-2 p-2.5">
          <Skeleton className="h-4" />
          <Skeleton className="h-4 w-1/2" />
          <Skeleton className="h-control-small" />
        </div>
      </div>
    ))}
  </div>
)
