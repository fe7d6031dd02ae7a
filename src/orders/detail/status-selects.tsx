/*
 * Offers the order's two statuses as selects and opens a question for the chosen change. Picking a
 * value only fills the local state; the dialog sends the update, and the selects keep reading from
 * the order.
 */
import { useState } from 'react'
import { useConsignments } from '@/data/delivery/consignments'
import type { Order } from '@/data/orders/orders'
import { useCan } from '@/lib/me'
import { fulfillmentOptions, statusOptions } from '@/orders/dialogs/status-options'
import { isClosed } from '@/orders/order-facts'
import { Field } from '@/ui/base/field'
import { OnDemand } from '@/ui/overlay/on-demand'
import { OptionSelect } from '@/ui/picker/option-select'
import type { StatusChange } from './status-change-dialog'

/**
 * The type import above is erased when compiled, so the dialog is reached through this dynamic
 * import alone.
 */
const loadDialog = () => import('./status-change-dialog')

/** Move the order on, one status at a time. Both show what is stored until a change has gone through. */
export function StatusSelects({ order, loss }: { order: Order; loss?: string }) {
  // Kept apart from asking: closing the dialog leaves the change in place, so its text doesn't
  // vanish with it.
  const [change, setChange] = useState<StatusChange>()
  const [asking, setAsking] = useState(false)
  const parcel = useConsignments([order.id]).data?.data[0]
  // The hook stands left of the || on purpose; on the right it would be skipped whenever the order
  // is closed, which breaks the rule that hooks run in every render.
  const isFixed = !useCan()('sales.orders.update') || isClosed(order)
  // Nobody reports for the shop's own riders.
  const isWithCourier = Boolean(parcel?.provider)

  const ask = (next: StatusChange) => {
    setChange(next)
    setAsking(true)
  }
  // A missing fulfillment status counts as 'unfulfilled' both in the shown value and in the
  // comparison, so picking that again asks nothing. The loss is passed on for 'completed' alone.
  return (
    <div className="grid max-w-124 grid-cols-2 gap-3 sm:gap-4">
      <Field label="Status">
        <OptionSelect
          options={statusOptions(order.status)}
          value={order.status}
          disabled={isFixed}
          onChange={(value) => value !== order.status && ask({ field: 'status', value })}
        />
      </Field>
      <Field label="Fulfillment" hint={isWithCourier && 'Managed by the courier — see the delivery timeline below.'}>
        <OptionSelect
          options={fulfillmentOptions(order.fulfillment_status, order.fulfillment_type)}
          value={order.fulfillment_status ?? 'unfulfilled'}
          disabled={isFixed || isWithCourier}
          onChange={(value) =>
            value !== (order.fulfillment_status ?? 'unfulfilled') && ask({ field: 'fulfillment_status', value })
          }
        />
      </Field>
      {change && (
        <OnDemand
          load={loadDialog}
          open={asking}
          onOpenChange={setAsking}
          order={order}
          change={change}
          loss={change.value === 'completed' ? loss : undefined}
        />
      )}
    </div>
  )
}
