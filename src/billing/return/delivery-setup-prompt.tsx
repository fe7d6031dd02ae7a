import { useState } from 'react'
import { useShippingZones } from '@/data/delivery/zones'
import { useCan } from '@/lib/me'
import { navigate } from '@/lib/navigation'
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import { DeliverySetupPanel } from './delivery-setup-panel'

/** Lets nobody sell from a store that delivers nowhere. Only a member who may add a zone can leave it, so only he gets it. */
export function DeliverySetupPrompt() {
  const zones = useShippingZones()
  const can = useCan()
  // It stays once there is a zone: the next ones, and their charges, are added here too.
  const [isNeeded, setNeeded] = useState(false)
  const isLacking = zones.data ? zones.data.data.length === 0 : zones.isError
  if (isLacking && !isNeeded) setNeeded(true)
  return (
    <Dialog open={isNeeded && can('delivery.zones.create')}>
      <DialogContent hideClose>
        <DialogHeader className="pr-(--pad)">
          <DialogTitle>Set up delivery</DialogTitle>
          <DialogDescription>
            Add at least one shipping zone before you start selling from this store.
          </DialogDescription>
        </DialogHeader>
        <DeliverySetupPanel onContinue={() => navigate('/dashboard')} />
      </DialogContent>
    </Dialog>
  )
}
