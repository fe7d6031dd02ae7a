import type { ReactNode } from 'react'
import { useOrder } from '@/data/orders/orders'
import { formatDeliveryAddress, joinKnown, recipientName, recipientPhone } from '@/data/orders/recipient'
import { Button } from '@/ui/base/button'
import { formatPhone } from '@/ui/format'
import { StayingFoot } from './staying-dialog'

interface PlacePanelProps {
  orderId: number
  title: string
  /** Why the place is asked for. */
  text: string
  children: ReactNode
  saveLabel: string
  canSave: boolean
  isSaving: boolean
  onSave: () => void
  onCancel: () => void
}

/** Asks for the one place that keeps an order from its courier. */
export const PlacePanel = ({
  orderId,
  title,
  text,
  children,
  saveLabel,
  canSave,
  isSaving,
  onSave,
  onCancel,
}: PlacePanelProps) => (
  <>
    <div className="grid gap-4 overflow-y-auto px-4 pb-5 md:px-5">
      <div className="grid gap-1">
        <h3 className="font-semibold text-heading">{title}</h3>
        <p className="text-muted-text">{text}</p>
      </div>
      <Destination orderId={orderId} />
      {children}
    </div>
    <StayingFoot>
      <Button variant="ghost" disabled={isSaving} onClick={onCancel}>
        Cancel
      </Button>
      <Button disabled={!canSave} loading={isSaving} onClick={onSave}>
        {saveLabel}
      </Button>
    </StayingFoot>
  </>
)

/** For whom and for which address the place is chosen. */
function Destination({ orderId }: { orderId: number }) {
  const order = useOrder(orderId).data?.data
  if (!order) return null
  const phone = recipientPhone(order)
  return (
    <div className="rounded-control border bg-muted px-3 py-2">
      <p className="font-medium text-heading">
        {joinKnown([recipientName(order), phone && formatPhone(phone)], ' · ')}
      </p>
      <p>{formatDeliveryAddress(order) ?? 'No address'}</p>
    </div>
  )
}
