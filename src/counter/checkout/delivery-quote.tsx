import { LoadFailed } from '@/ui/base/load-failed'
import { Money } from '@/ui/figures/money'
import type { ShippingQuote } from './use-delivery'

/** What the delivery costs, or why it can't be sent. */
export function DeliveryQuote({ quote, isLoading, failed }: ShippingQuote) {
  if (isLoading) return <p className="pl-6 text-table text-muted-text">Calculating shipping…</p>
  if (failed) {
    return <LoadFailed form="notice" what="The delivery charge" read={failed} />
  }
  if (!quote) {
    return (
      <p role="alert" className="text-table text-destructive">
        No shipping zone covers this location — pick a different one before placing the order.
      </p>
    )
  }
  return (
    <p className="flex justify-between gap-4 pl-6 text-table text-muted-text">
      {[quote.zone, quote.method].filter(Boolean).join(' · ')}
      <Money value={quote.cost} className="font-medium text-heading" />
    </p>
  )
}
