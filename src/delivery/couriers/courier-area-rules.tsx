import { MapPin, X } from 'lucide-react'
import { providerLabel } from '@/data/delivery/delivery-couriers'
import {
  type CourierLocationMatch,
  useCourierLocationMatches,
  useForgetCourierLocationMatch,
} from '@/data/delivery/dispatch'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { EmptyState } from '@/ui/base/empty-state'
import { useIsMobile } from '@/ui/media-query'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { actionsColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { DataTable } from '@/ui/table/data-table'
import { ListHeading } from '@/ui/table/list-heading'

const columns = (isNarrow: boolean, onRemove: (rule: CourierLocationMatch) => void): Column<CourierLocationMatch>[] => [
  {
    id: 'location',
    accessorFn: (rule) => rule.location.name,
    header: 'Location',
    cell: ({ location, courier_location, provider }) => (
      <>
        <p className="font-semibold text-heading">{location.name || '—'}</p>
        <p className="text-small font-normal text-muted-text">{location.path}</p>
        {isNarrow && (
          <p className="text-small font-normal text-muted-text">
            → {courier_location.name || '—'} · {providerLabel(provider)}
          </p>
        )}
      </>
    ),
  },
  {
    id: 'courier_location',
    accessorFn: (rule) => rule.courier_location.name,
    header: 'Always sent to',
    cell: (rule) => (
      <>
        <p>{rule.courier_location.name || '—'}</p>
        <p className="text-small text-muted-text">{providerLabel(rule.provider)}</p>
      </>
    ),
    meta: { hideInMobileCard: true },
  },
  {
    accessorKey: 'confirmed_count',
    header: 'Confirmed',
    cell: (rule) => <Badge variant="secondary">{rule.confirmed_count}×</Badge>,
    meta: { hideInMobileCard: true },
  },
  actionsColumn((rule) => (
    <Can ability="delivery.couriers.delete">
      {isNarrow ? (
        <Button variant="ghost" size="icon" aria-label="Remove rule" onClick={() => onRemove(rule)}>
          <X aria-hidden />
        </Button>
      ) : (
        <Button variant="ghost" size="sm" onClick={() => onRemove(rule)}>
          <X aria-hidden />
          Remove
        </Button>
      )}
    </Can>
  )),
]

/** The areas of couriers that are remembered for places of the shop. */
export function CourierAreaRulesTable() {
  const read = useCourierLocationMatches()
  const forget = useForgetCourierLocationMatch()
  const { row: rule, show, close, panel } = useOpenRecord<CourierLocationMatch, 'remove'>()
  return (
    <>
      <DataTable
        heading={
          <ListHeading
            title="Delivery area rules"
            description="Couriers like RedX deliver to their own named areas, not whole districts. When you pick one for an order we remember it for that location and stop asking. Where only a district is known, we ask for each order. Remove a rule if it was set by mistake."
          />
        }
        columns={columns(useIsMobile(), (one) => show('remove', one))}
        data={read.data?.data}
        read={read}
        what="Delivery area rules"
        searchPlaceholder="Search locations…"
        exportName="courier-area-rules"
        exportTitle="Courier delivery area rules"
        emptyState={
          <EmptyState
            icon={MapPin}
            title="No delivery area rules yet"
            description="When you pick a courier's delivery area for an order, we remember it for that location and stop asking. Rules you make will show up here."
            className="border-none"
          />
        }
      />
      <ConfirmDialog
        {...panel('remove')}
        title="Remove this rule?"
        description={`Orders to ${rule?.location.name || 'this location'} will ask for a delivery area again instead of going to ${rule?.courier_location.name || 'the remembered area'}. Already-dispatched parcels are not affected.`}
        confirmLabel="Remove"
        loading={forget.isPending}
        onConfirm={() => rule && forget.mutate(rule.id, { onSuccess: close })}
      />
    </>
  )
}
