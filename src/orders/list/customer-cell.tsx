import type { OrderRow } from '@/data/orders/orders'
import { displayName, displayPhone, formatDeliveryAddress, hasRecipient } from '@/data/orders/recipient'
import { cn } from '@/ui/cn'
import { formatPhone } from '@/ui/format'

export function OrderCustomerCell({ order }: { order: OrderRow }) {
  const phone = displayPhone(order)
  const address = order.fulfillment_type === 'delivery' ? formatDeliveryAddress(order) : null
  return (
    <div className="grid w-31 gap-px max-md:w-full @min-[88rem]:w-36 @min-[96rem]:w-52">
      <span className={cn('truncate font-medium', hasRecipient(order) ? 'text-heading' : 'text-muted-text')}>
        {displayName(order)}
      </span>
      {phone && <span className="whitespace-nowrap tabular-nums">{formatPhone(phone)}</span>}
      {address && (
        <span title={address} className="truncate text-small text-muted-text">
          {address}
        </span>
      )}
    </div>
  )
}
