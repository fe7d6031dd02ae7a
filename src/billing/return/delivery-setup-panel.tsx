import { MapPin, Pencil, Plus, Truck } from 'lucide-react'
import { type ShippingZone, useShippingZones } from '@/data/delivery/zones'
import { errorText } from '@/lib/api'
import { countOf } from '@/lib/count-of'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { EmptyState } from '@/ui/base/empty-state'
import { Skeleton } from '@/ui/base/skeleton'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'

const loadForm = () => import('@/delivery/zones/shipping-zone-form')

/** Where the store delivers so far, and the way on once that is somewhere. */
export function DeliverySetupPanel({ onContinue }: { onContinue: () => void }) {
  const read = useShippingZones()
  const { row: zone, show, panel } = useOpenRecord<ShippingZone, 'edit'>()
  const zones = read.data?.data
  return (
    <>
      {zones ? (
        <Zones zones={zones} onEdit={(one) => show('edit', one)} />
      ) : read.isLoadingError ? (
        <div role="alert" className="grid justify-items-start gap-3">
          <p className="text-destructive">
            {errorText(read.error, "Couldn't load your shipping zones. Check your connection and try again.")}
          </p>
          <Button variant="outline" size="sm" loading={read.isFetching} onClick={() => read.refetch()}>
            Try again
          </Button>
        </div>
      ) : (
        <div aria-busy className="grid gap-2">
          <Skeleton className="h-14" />
          <Skeleton className="h-14" />
        </div>
      )}
      <Button className="w-full" disabled={!zones?.length} onClick={onContinue}>
        <Truck aria-hidden />
        Continue to Dashboard
      </Button>
      <OnDemand load={loadForm} {...panel('edit')} zone={zone} />
    </>
  )
}

function Zones({ zones, onEdit }: { zones: ShippingZone[]; onEdit: (zone?: ShippingZone) => void }) {
  if (zones.length === 0) {
    return (
      <EmptyState
        icon={MapPin}
        title="No shipping zones yet"
        description="Customers can't check out until at least one zone covers their address."
        action={
          <Button variant="outline" onClick={() => onEdit()}>
            <Plus aria-hidden />
            Add a shipping zone
          </Button>
        }
        className="py-8"
      />
    )
  }
  return (
    <div className="grid gap-2">
      {zones.map((zone) => (
        <div key={zone.id} className="flex items-center gap-3 rounded-control border px-3 py-2">
          <div className="grid min-w-0 flex-1 gap-1">
            <p className="truncate font-semibold text-heading">{zone.name}</p>
            <p className="text-small text-muted-text">{countOf(zone.locations.length, 'location')}</p>
            {zone.methods.length > 0 && (
              <div className="flex flex-wrap gap-1">
                {zone.methods.map(({ id, name, cost, is_active }) => (
                  <Badge key={id} variant={is_active ? 'default' : 'secondary'}>{`${name} ৳${cost}`}</Badge>
                ))}
              </div>
            )}
          </div>
          <Button variant="ghost" size="icon" aria-label={`Edit ${zone.name}`} onClick={() => onEdit(zone)}>
            <Pencil aria-hidden />
          </Button>
        </div>
      ))}
      <Button variant="outline" onClick={() => onEdit()}>
        Add another zone
      </Button>
    </div>
  )
}
