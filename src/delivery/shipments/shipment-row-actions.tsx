import { Ban, Copy, ExternalLink, Eye, Hourglass, PackageCheck, RotateCw, Trash2 } from 'lucide-react'
import type { Consignment } from '@/data/delivery/consignments'
import { canCancelConsignment, isReturnable } from '@/data/delivery/delivery-rules'
import { useCan } from '@/lib/me'
import { Link } from '@/lib/navigation'
import { toast } from '@/lib/toast'
import { sendToDelivery } from '@/orders/dispatch/send-to-delivery'
import { DropdownMenuItem, DropdownMenuSeparator } from '@/ui/base/dropdown-menu'
import { copyText } from '@/ui/copy-text'
import { MoreActions, RowAction, RowActions } from '@/ui/table/row-actions'
import { shipmentAddress } from './shipment-address'

/** What the list can open for one shipment. */
export type ShipmentTask = 'view' | 'give-up' | 'return' | 'cancel' | 'delete'

interface ShipmentRowActionsProps {
  shipment: Consignment
  onTask: (task: ShipmentTask) => void
}

async function copyTrackingCode(code: string) {
  if (await copyText(code)) toast.success('Tracking code copied')
  else toast.error('Could not copy')
}

export function ShipmentRowActions({ shipment, onTask }: ShipmentRowActionsProps) {
  const { id, order_id, status, tracking_code, return_confirmed_at } = shipment
  const can = useCan()
  const mayChange = can('delivery.update')
  return (
    <RowActions>
      <RowAction icon={Eye} label="View" name="shipment" onPress={() => onTask('view')} />
      <MoreActions>
        {tracking_code && (
          <DropdownMenuItem onClick={() => copyTrackingCode(tracking_code)}>
            <Copy aria-hidden />
            Copy tracking code
          </DropdownMenuItem>
        )}
        {status === 'dispatch_failed' && can('delivery.create') && (
          <DropdownMenuItem onClick={() => sendToDelivery([order_id])}>
            <RotateCw aria-hidden />
            Retry dispatch
          </DropdownMenuItem>
        )}
        {status === 'claimed' && mayChange && (
          <DropdownMenuItem onClick={() => onTask('give-up')}>
            <Hourglass aria-hidden />
            Give up waiting
          </DropdownMenuItem>
        )}
        {isReturnable(status) && !return_confirmed_at && mayChange && (
          <DropdownMenuItem onClick={() => onTask('return')}>
            <PackageCheck aria-hidden />
            Confirm return received
          </DropdownMenuItem>
        )}
        {canCancelConsignment(status) && can('delivery.delete') && (
          <DropdownMenuItem variant="destructive" onClick={() => onTask('cancel')}>
            <Ban aria-hidden />
            Cancel consignment
          </DropdownMenuItem>
        )}
        {mayChange && (
          <DropdownMenuItem variant="destructive" onClick={() => onTask('delete')}>
            <Trash2 aria-hidden />
            Delete shipment
          </DropdownMenuItem>
        )}
        <DropdownMenuSeparator />
        <DropdownMenuItem asChild>
          <Link href={shipmentAddress(id)}>
            <ExternalLink aria-hidden />
            Open full page
          </Link>
        </DropdownMenuItem>
      </MoreActions>
    </RowActions>
  )
}
