import type { Consignment } from '@/data/delivery/consignments'
import { isReturnable, isUnderway } from '@/data/delivery/delivery-rules'
import type { OrderRow } from '@/data/orders/orders'
import { isHandedOver } from '@/orders/order-facts'
import { Can } from '@/ui/base/can'
import { TextLink } from '@/ui/base/text-link'

interface HandedOverNoteProps {
  order: OrderRow
  /** The shipment by which the goods can still be received back. */
  parcel?: Consignment
}

/** Says of an order that is given up how its goods come back into stock. */
export const HandedOverNote = ({ order, parcel }: HandedOverNoteProps) =>
  isHandedOver(order) && (
    <p className="text-table text-muted-text">
      The goods are not put back into stock.{' '}
      {parcel && (isReturnable(parcel.status) || isUnderway(parcel.status)) ? (
        <>
          Once you have them again, press “Confirm return received” in their row under{' '}
          <TextLink href="/dashboard/shipments">Shipments</TextLink>.
        </>
      ) : (
        <Can ability="inventory.update" fallback="The next count finds them.">
          Once you have them again, add them with “Adjust stock”, without “Record in accounts”, or they are booked as
          bought once more.
        </Can>
      )}
    </p>
  )
