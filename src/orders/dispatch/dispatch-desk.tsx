import { useEffect, useState } from 'react'
import { OnDemand } from '@/ui/overlay/on-demand'
import { SEND_TO_DELIVERY, type SendToDelivery } from './send-to-delivery'

const loadDialog = () => import('./dispatch-dialog')

interface Batch {
  id: string
  orderIds: number[]
  isOpen: boolean
}

/**
 * The batches on their way to the couriers, each with a dialog of its own. They belong to the frame: the list's
 * selection, and the page itself, may be gone before the last courier has answered.
 */
export function DispatchDesk() {
  const [batches, setBatches] = useState<Batch[]>([])
  useEffect(() => {
    const open = ({ detail: orderIds }: SendToDelivery) =>
      setBatches((before) => [...before, { id: crypto.randomUUID(), orderIds, isOpen: true }])
    window.addEventListener(SEND_TO_DELIVERY, open as EventListener)
    return () => window.removeEventListener(SEND_TO_DELIVERY, open as EventListener)
  }, [])
  const show = (id: string, isOpen: boolean) =>
    setBatches((before) => before.map((batch) => (batch.id === id ? { ...batch, isOpen } : batch)))
  return batches.map(({ id, orderIds, isOpen }) => (
    <OnDemand key={id} load={loadDialog} orderIds={orderIds} open={isOpen} onOpenChange={(open) => show(id, open)} />
  ))
}
