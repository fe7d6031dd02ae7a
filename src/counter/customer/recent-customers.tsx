/*
 * Offers the first few customers of the list as buttons and reports the id of the one tapped. It
 * keeps the order in which the list arrives and does no sorting of its own. Loading, failure and
 * an empty shop each have their own display above the list.
 */
import { customerMark } from '@/customers/customer-mark'
import { useCustomers } from '@/data/customers/customers'
import { countOf } from '@/lib/count-of'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'

/**
 * A cap, not a promise: a shop with three customers shows three.
 */
const SHOWN = 8

/** The shop's first customers in their list, one tap from the sale. */
export function RecentCustomers({ onChoose }: { onChoose: (customerId: string) => void }) {
  // Until data arrives `customers` is undefined, not empty, so the "No customers yet" text cannot
  // show during loading or after a failed first load.
  const list = useCustomers()
  const customers = list.data?.data.slice(0, SHOWN)
  return (
    <section className="grid grid-cols-1 gap-1.5">
      <h3 className="text-table font-medium text-heading">Recent customers</h3>
      {list.isPending && [1, 2, 3, 4].map((row) => <Skeleton key={row} className="h-12" />)}
      {list.isLoadingError && <LoadFailed form="notice" what="Customers" read={list} />}
      {customers?.length === 0 && (
        <p className="text-table text-muted-text">No customers yet — paste an order message above or hit New.</p>
      )}
      <ul className="divide-y">
        {customers?.map(({ id, name, total_orders, ...more }) => (
          <li key={id}>
            <button
              type="button"
              onClick={() => onChoose(String(id))}
              className="flex w-full items-center justify-between gap-3 rounded-control px-2 py-2 text-left hover:bg-hover"
            >
              <span className="grid min-w-0">
                <span className="truncate font-medium text-heading">{name}</span>
                <span className="text-table text-muted-text tabular-nums">{customerMark(more) || 'No phone'}</span>
              </span>
              {total_orders > 0 && (
                <span className="shrink-0 text-table text-muted-text tabular-nums">
                  {countOf(total_orders, 'order')}
                </span>
              )}
            </button>
          </li>
        ))}
      </ul>
    </section>
  )
}
