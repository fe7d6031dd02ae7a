import { useState } from 'react'
import { type DispatchPreflightRow, type DispatchResult, useDispatchOrders } from '@/data/delivery/dispatch'
import { toast } from '@/lib/toast'
import { tellReasons } from '@/orders/reasons'
import { Dialog } from '@/ui/overlay/dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { CourierAreaPanel } from './courier-area-panel'
import { DispatchReview } from './dispatch-review'
import { FixAddressPanel } from './fix-address-panel'
import { type HandOver, useHandOver } from './hand-over'
import { HandOverWait } from './hand-over-wait'
import { OrderLocationPanel } from './order-location-panel'
import { type FixKind, isRefused, reasonsOf, summaryOf } from './readiness'
import { StayingDialog } from './staying-dialog'
import { useReadiness } from './use-readiness'

interface DispatchDialogProps extends OverlayProps {
  orderIds: number[]
}

interface Fix {
  kind: FixKind
  row: DispatchPreflightRow
}

const FIXES = {
  address: { title: 'Delivery address', Panel: FixAddressPanel },
  location: { title: 'Delivery location', Panel: OrderLocationPanel },
  'courier-area': { title: 'Delivery area', Panel: CourierAreaPanel },
}

/** One batch of orders on its way to the couriers. It is watched to its end, also after the dialog was closed. */
export default function DispatchDialog({ orderIds, open, onOpenChange }: DispatchDialogProps) {
  const [fix, setFix] = useState<Fix>()
  const [sent, setSent] = useState<HandOver & Pick<DispatchResult, 'blocked'>>()
  const close = () => onOpenChange(false)
  const readiness = useReadiness(orderIds, close)
  // It belongs to the batch: the dialog may be closed before the answer is there.
  const dispatch = useDispatchOrders()

  useHandOver(sent, (parcels) => {
    const { blocked = [] } = sent ?? {}
    const summary = summaryOf(parcels, blocked.length)
    const why = tellReasons(reasonsOf(parcels, blocked, readiness.rows))
    if (parcels.every(isRefused)) toast.error(summary, why)
    else toast.success(summary, why)
    setSent(undefined)
    close()
  })

  const follow = ({ dispatched, blocked }: DispatchResult) => {
    if (dispatched.length === 0) {
      toast.error(
        `All ${blocked.length} order(s) were blocked at dispatch time`,
        tellReasons(reasonsOf([], blocked, readiness.rows)),
      )
      return close()
    }
    setSent({
      orderIds: dispatched.map((one) => one.order_id),
      parcelIds: dispatched.map((one) => one.consignment_id),
      blocked,
    })
  }

  if (fix) {
    const { title, Panel } = FIXES[fix.kind]
    const { order_id, order_number, courier_name } = fix.row
    return (
      <Dialog open={open} onOpenChange={onOpenChange}>
        <StayingDialog
          title={`${title} — #${order_number}`}
          description="Complete this and the order rejoins the batch."
          className="max-w-2xl"
        >
          <Panel
            orderId={order_id}
            orderNumber={order_number}
            courierName={courier_name}
            onSaved={() => {
              setFix(undefined)
              readiness.check()
            }}
            onCancel={() => setFix(undefined)}
          />
        </StayingDialog>
      </Dialog>
    )
  }
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <StayingDialog
        title={`Send ${orderIds.length} orders to delivery`}
        description="Review flagged and blocked orders before dispatching."
        className="max-w-5xl"
      >
        {sent ? (
          <HandOverWait onClose={close} />
        ) : (
          <DispatchReview
            readiness={readiness}
            orderIds={orderIds}
            onFix={(kind, row) => setFix({ kind, row })}
            onSend={(order_ids, acknowledge_flagged) =>
              dispatch.mutate({ order_ids, acknowledge_flagged }, { onSuccess: ({ data }) => follow(data) })
            }
            isSending={dispatch.isPending}
            onCancel={close}
          />
        )}
      </StayingDialog>
    </Dialog>
  )
}
