import { Truck } from 'lucide-react'
import type { ReactElement } from 'react'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { sendToDelivery } from './send-to-delivery'

interface SendToDeliveryButtonProps {
  /** Of the orders. */
  ids: (number | string)[]
  /** Something else runs on them. */
  busy?: boolean
  /** Draws another trigger, such as a menu's entry. */
  renderTrigger?: (open: () => void, busy: boolean) => ReactElement
}

/** Opens the hand-over of some orders to their couriers. */
export function SendToDeliveryButton({ ids, busy = false, renderTrigger }: SendToDeliveryButtonProps) {
  const open = () => void sendToDelivery(ids)
  if (renderTrigger) return renderTrigger(open, busy)
  return (
    // Phones show the first buttons of a bar: what is pressed all day is one of them.
    <Can ability="delivery.create">
      <Button variant="outline" size="sm" className="max-md:-order-1" disabled={busy} onClick={open}>
        <Truck aria-hidden />
        Send to delivery
      </Button>
    </Can>
  )
}
