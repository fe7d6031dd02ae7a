/*
 * Shows how much credit a customer uses and lists their orders. One query result feeds both the
 * count with the total spent in the heading and the list below, while the credit figures come from
 * the caller. The list is drawn just for a customer with a phone; others get a hint to add one.
 */
import { Receipt } from 'lucide-react'
import type { Customer, CustomerDetail } from '@/data/customers/customers'
import { titleize } from '@/data/orders/order-wording'
import { useCustomerOrders } from '@/data/orders/orders'
import { toNumber } from '@/lib/money'
import { LoadFailed } from '@/ui/base/load-failed'
import { Money } from '@/ui/figures/money'
import { formatDate } from '@/ui/format'

interface OrderHistoryProps {
  customer: Customer
  /**
   * A null `effective_credit_limit` means no limit, and the balance is then shown only when it is
   * above zero. A limit of 0 is still a limit, so it takes the "used of" wording.
   */
  credit: CustomerDetail['meta']
}

/** What the customer has bought, and how much of the credit ("Baki") is used. */
export function OrderHistory({ customer, credit }: OrderHistoryProps) {
  // Called for a customer without a phone too, since a hook may not sit behind a condition; the
  // check on the phone further down only picks what is drawn.
  const history = useCustomerOrders(customer.id, customer.phone)
  return (
    <section className="grid grid-cols-1 gap-2">
      <div className="flex flex-wrap items-baseline justify-between gap-x-3">
        <h3 className="text-title-small font-semibold text-heading">Order history</h3>
        {history.data && (
          <p className="text-table">
            {history.data.orderCount.toLocaleString()} orders · <Money value={history.data.lifetimeValue} /> spent
          </p>
        )}
      </div>
      <p className="text-table text-muted-text">
        Baki limit:{' '}
        {credit.effective_credit_limit === null ? (
          <>
            Unlimited
            {toNumber(credit.outstanding_balance) > 0 && (
              <>
                {' · '}owes <Money value={credit.outstanding_balance} />
              </>
            )}
          </>
        ) : (
          <>
            <Money value={credit.outstanding_balance} /> used of <Money value={credit.effective_credit_limit} />
          </>
        )}
      </p>
      {customer.phone ? (
        <Orders history={history} />
      ) : (
        <p className="text-table text-muted-text">Add a phone number to look up this customer’s orders.</p>
      )}
    </section>
  )
}

/**
 * Takes the whole query result instead of the orders, because it has to tell failed, loading,
 * empty and filled apart.
 */
function Orders({ history }: { history: ReturnType<typeof useCustomerOrders> }) {
  // Must come before the check for data: a first load that failed has none either, and would read
  // "Loading…" for good.
  if (history.isLoadingError) {
    return <LoadFailed form="notice" what="The orders" read={history} />
  }
  if (!history.data) return <p className="text-table text-muted-text">Loading…</p>
  // Reached only with data present, so an empty list here is an answer and not a wait.
  if (history.data.orders.length === 0) return <p className="text-table text-muted-text">No orders yet.</p>
  return (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: the keyboard can scroll only what it reaches
    <ul tabIndex={0} aria-label="Orders" className="max-h-72 divide-y overflow-y-auto">
      {history.data.orders.map(({ id, order_number, status, created_at, total }) => (
        <li key={id} className="flex items-center gap-2.5 py-2 text-table">
          <Receipt aria-hidden className="size-4 shrink-0 text-muted-text" />
          <span className="grid min-w-0 flex-1">
            <span className="truncate font-medium text-heading">{order_number}</span>
            <span className="text-small text-muted-text">
              {titleize(status)} · {formatDate(created_at)}
            </span>
          </span>
          <Money value={total} className="shrink-0 font-medium text-heading" />
        </li>
      ))}
    </ul>
  )
}
