import { Skeleton } from '@/ui/base/skeleton'
import { ProductShapes } from './browse/product-grid'
import { CounterFrame } from './counter-frame'

/** The shape of the counter, while its till and the shop's rules are being read. */
export const CounterLoading = () => (
  <div role="status" aria-label="Opening the counter">
    <CounterFrame
      header={
        <div className="flex h-14 flex-none items-center gap-3 px-3">
          <Skeleton className="size-control" />
          <Skeleton className="h-control w-full max-w-88 max-md:hidden" />
          <Skeleton className="ml-auto h-control w-40 md:w-72" />
        </div>
      }
      goods={
        <>
          <div className="flex flex-none gap-1.5 overflow-hidden p-3">
            {[1, 2, 3, 4, 5, 6, 7, 8].map((chip) => (
              <Skeleton key={chip} className="h-control-small w-24 flex-none" />
            ))}
          </div>
          <div className="min-h-0 flex-1 overflow-hidden px-3 pb-3">
            <ProductShapes count={12} />
          </div>
        </>
      }
      cart={
        <div className="hidden w-82 flex-none content-start gap-4 rounded-card bg-card p-4 md:grid lg:w-98">
          {[1, 2, 3].map((line) => (
            <Skeleton key={line} className="h-13" />
          ))}
        </div>
      }
    />
  </div>
)
