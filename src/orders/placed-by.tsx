import { Globe, User } from 'lucide-react'
import type { OrderRow } from '@/data/orders/orders'
import { Badge } from '@/ui/base/badge'
import { cn } from '@/ui/cn'

interface PlacedByProps {
  order: Pick<OrderRow, 'placed_by' | 'source'>
  className?: string
}

/** Who gets the credit for an order. */
export function PlacedBy({ order, className }: PlacedByProps) {
  const credit = order.placed_by
  if (credit?.name) {
    return (
      <span
        title={credit.overridden ? 'Credit reassigned by a manager' : undefined}
        className={cn('inline-flex max-w-full min-w-0 items-center gap-1.5', className)}
      >
        <User aria-hidden className="size-3.5 shrink-0 text-muted-text" />
        <span className="truncate">{credit.name}</span>
      </span>
    )
  }
  if (order.source === 'storefront') {
    return (
      <Badge variant="outline" className={className}>
        <Globe aria-hidden />
        Customer
      </Badge>
    )
  }
  return <span className={cn('text-muted-text', className)}>—</span>
}
