/*
 * Shows a shop's couriers as a grid of cards under a title and an add button. One query feeds the
 * cards, and one open-record state decides whether the courier form or the delete question stands
 * open and for which courier. Cards hold no state of their own: they report a press, the list
 * opens the matching overlay with that courier, and the overlay does the rest. The add, edit and
 * delete buttons are each wrapped in a check of their own ability.
 */
import { Pencil, Plus, Trash2, Truck } from 'lucide-react'
import type { ReactNode } from 'react'
import { type Courier, useCouriers, useDeleteCourier } from '@/data/delivery/couriers'
import { providerLabel } from '@/data/delivery/delivery-couriers'
import { Awaited } from '@/ui/base/awaited'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { Card } from '@/ui/base/card'
import { EmptyState } from '@/ui/base/empty-state'
import { LoadFailed } from '@/ui/base/load-failed'
import { formatPhone } from '@/ui/format'
import { useIsMobile } from '@/ui/media-query'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { ActiveBadge } from '@/ui/table/column-kinds'

/**
 * Kept at module level so that each render hands OnDemand the same function; the dynamic import
 * runs only when it is called.
 */
const loadForm = () => import('./courier-form')

interface CourierListProps {
  /**
   * Shares a wrapping row with the add button, so a heading with its own bottom margin would upset
   * the row.
   */
  title: ReactNode
  /** What stands below the couriers. */
  children: ReactNode
}

/** Every courier of the shop, with what can be done about each. */
export function CourierList({ title, children }: CourierListProps) {
  const read = useCouriers()
  // One mutation serves all cards, since only the courier in the delete question can be removed.
  // The question closes on success alone: a refused deletion leaves it open.
  const remove = useDeleteCourier()
  // Adding calls show('edit') without a record, while a card passes its own. The courier may
  // therefore be undefined, which is why the delete text reads courier?.name and the confirm
  // handler checks it before using its id.
  const { row: courier, show, close, panel } = useOpenRecord<Courier, 'edit' | 'delete'>()
  // Stays undefined until data has come, and undefined?.length === 0 is false, so the empty state
  // appears only for a list that was really read and has 0 entries. The children stand outside
  // these cases and follow whichever of them is shown.
  const couriers = read.data?.data
  return (
    <>
      <div className="mb-4 flex flex-wrap items-start justify-between gap-3">
        {title}
        <Can ability="delivery.couriers.create">
          <Button className="max-sm:w-full" onClick={() => show('edit')}>
            <Plus aria-hidden />
            Add a manual courier
          </Button>
        </Can>
      </div>
      <Awaited read={read} className="gap-6">
        {read.isLoadingError && <LoadFailed what="Couriers" read={read} />}
        {couriers?.length === 0 && (
          <EmptyState
            icon={Truck}
            title="No manual couriers yet"
            description="Add your own in-house courier or a local provider you hand parcels to directly. To connect Pathao, Steadfast, RedX or Carrybee, go to Addons."
          />
        )}
        {couriers && couriers.length > 0 && (
          <ul className="grid grid-cols-[repeat(auto-fill,minmax(min(17.5rem,100%),1fr))] gap-3">
            {couriers.map((one) => (
              <li key={one.id}>
                <CourierCard courier={one} onEdit={() => show('edit', one)} onDelete={() => show('delete', one)} />
              </li>
            ))}
          </ul>
        )}
        {children}
      </Awaited>
      <OnDemand load={loadForm} {...panel('edit')} courier={courier} manualOnly />
      <ConfirmDialog
        {...panel('delete')}
        title="Delete this courier?"
        description={`"${courier?.name}" will be removed. This cannot be undone.`}
        confirmLabel="Delete"
        loading={remove.isPending}
        onConfirm={() => courier && remove.mutate(courier.id, { onSuccess: close })}
      />
    </>
  )
}

interface CourierCardProps {
  courier: Courier
  /**
   * Takes no argument: the list has already bound the card's courier into both callbacks.
   */
  onEdit: () => void
  onDelete: () => void
}

/**
 * A courier whose type names a service but whose provider is still null gets no provider badge,
 * yet still gets the connection badge, because that one goes by type.
 */
function CourierCard({ courier, onEdit, onDelete }: CourierCardProps) {
  // On a narrow screen the edit button shrinks to an icon and so needs an aria-label in place of
  // its text; the delete button is an icon at both widths.
  const isNarrow = useIsMobile()
  return (
    <Card className="grid gap-1.5 px-4 py-3">
      <h2 className="truncate text-title-small font-semibold text-heading">{courier.name}</h2>
      <p className="flex flex-wrap gap-1.5">
        {courier.provider && <Badge variant="secondary">{providerLabel(courier.provider)}</Badge>}
        {/* The shop's own riders need no connection. */}
        {courier.type !== 'internal' && (
          <Badge variant={courier.is_connected ? 'success' : 'outline'}>
            {courier.is_connected ? 'Connected' : 'Not connected'}
          </Badge>
        )}
        <ActiveBadge active={courier.is_active} />
      </p>
      <div className="flex items-center gap-1">
        <p className="mr-auto min-w-0 truncate text-muted-text tabular-nums">
          {courier.phone ? formatPhone(courier.phone) : 'No phone'}
        </p>
        <Can ability="delivery.couriers.update">
          {isNarrow ? (
            <Button variant="ghost" size="icon" aria-label="Edit courier" title="Edit" onClick={onEdit}>
              <Pencil aria-hidden />
            </Button>
          ) : (
            <Button variant="ghost" size="sm" onClick={onEdit}>
              Edit
            </Button>
          )}
        </Can>
        <Can ability="delivery.couriers.delete">
          <Button
            variant="ghost"
            size={isNarrow ? 'icon' : 'icon-sm'}
            aria-label="Delete courier"
            title="Delete"
            className="-mr-2 text-destructive"
            onClick={onDelete}
          >
            <Trash2 aria-hidden />
          </Button>
        </Can>
      </div>
    </Card>
  )
}
