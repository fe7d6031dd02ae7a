import type { ReactNode } from 'react'
import type { Order } from '@/data/orders/orders'
import { buyerOf, deliveryAddress, joinKnown } from '@/data/orders/recipient'
import { formatPhone } from '@/ui/format'
import { FulfillmentTypeBadge } from '@/ui/status/status-badges'

const shown = (phone?: string | null) => phone && formatPhone(phone)

/** The address as it stands on a parcel, a line each. */
function addressLines(order: Order) {
  if (order.fulfillment_type !== 'delivery') return []
  const { line1, line2, area, city, district, postal_code } = deliveryAddress(order)
  if (!order.recipient_name && !order.recipient_phone && !line1 && !district) return []
  const places = [...new Set([area, city])].filter((place) => place !== district)
  return [
    joinKnown(
      [order.recipient_name ?? order.customer?.name, shown(order.recipient_phone ?? order.customer?.phone)],
      ' · ',
    ),
    line1 && joinKnown([line1, line2]),
    joinKnown(places),
    joinKnown([district, postal_code], ' '),
  ].filter(Boolean)
}

export function CustomerView({ order }: { order: Order }) {
  const buyer = buyerOf(order)
  // Attached to no customer, and named by the parcel alone.
  const isGuest = !order.customer && buyer.name
  const contact = joinKnown([isGuest && 'Walk-in', shown(buyer.phone), buyer.email], ' · ')
  const lines = addressLines(order)
  return (
    <dl className="grid grid-cols-2 gap-3.5">
      <div className="col-span-2">
        <dt className="sr-only">Customer</dt>
        <dd className="font-semibold text-heading">{buyer.name || 'Walk-in'}</dd>
        {contact && <dd className="text-table break-words text-muted-text">{contact}</dd>}
      </div>
      {lines.length > 0 && (
        <Fact label="Delivery address" wide>
          {lines.map((line) => (
            <span key={line} className="block">
              {line}
            </span>
          ))}
        </Fact>
      )}
      <Fact label="Fulfillment type">
        <FulfillmentTypeBadge type={order.fulfillment_type} />
      </Fact>
      <Fact label="Tracking number">{order.tracking_number || '—'}</Fact>
      <Fact label="Notes" wide>
        <span className="whitespace-pre-line">{order.notes || '—'}</span>
      </Fact>
    </dl>
  )
}

const Fact = ({ label, wide, children }: { label: string; wide?: boolean; children: ReactNode }) => (
  <div className={wide ? 'col-span-2 min-w-0' : 'min-w-0'}>
    <dt className="mb-0.5 text-table text-muted-text">{label}</dt>
    <dd className="break-words text-heading">{children}</dd>
  </div>
)
