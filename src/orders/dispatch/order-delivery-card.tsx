import { useQueryClient } from '@tanstack/react-query'
import { Send, Truck } from 'lucide-react'
import { useState } from 'react'
import { useConsignments } from '@/data/delivery/consignments'
import { flagReason, isUnderway } from '@/data/delivery/delivery-rules'
import {
  type DispatchPreflightRow,
  type DispatchResult,
  useAssignCourier,
  useDispatchOrders,
  usePreflightDispatch,
} from '@/data/delivery/dispatch'
import { isPaidTwice } from '@/data/orders/order-figures'
import { isSendable } from '@/data/orders/order-status'
import { type Order, SALES, useLatestOrders } from '@/data/orders/orders'
import { reload, rest } from '@/data/query'
import { CourierCombobox } from '@/delivery/couriers/courier-combobox'
import { shipmentAddress } from '@/delivery/shipments/shipment-address'
import { toast } from '@/lib/toast'
import { sayWhileWaiting } from '@/lib/waiting'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { Card, CardContent, CardHeader, CardTitle } from '@/ui/base/card'
import { TextLink } from '@/ui/base/text-link'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { DispatchProblems } from './dispatch-problems'
import { type HandOver, useHandOver } from './hand-over'
import { isBlocked, isFlagged, isRefused } from './readiness'
import { isKept } from './use-readiness'

interface OrderDeliveryCardProps {
  order: Order
  /** Its items or its address are being changed: the parcel would go out with the old ones. */
  unsaved: boolean
}

/** Gives one order to its courier, from the order's own page. */
export const OrderDeliveryCard = (props: OrderDeliveryCardProps) =>
  props.order.fulfillment_type === 'delivery' ? <DeliveryCard {...props} /> : null

function DeliveryCard({ order, unsaved }: OrderDeliveryCardProps) {
  const [blocked, setBlocked] = useState<DispatchPreflightRow>()
  const flagged = useOpenRecord<DispatchPreflightRow, 'send'>()
  const [sent, setSent] = useState<HandOver>()
  const [isWarning, setWarning] = useState(false)
  const assign = useAssignCourier(order.id)
  const preflight = usePreflightDispatch()
  const dispatch = useDispatchOrders()
  const latest = useLatestOrders([order.id])
  const cache = useQueryClient()

  useHandOver(sent, ([parcel]) => {
    setSent(undefined)
    if (isRefused(parcel)) toast.error(parcel.dispatch_error ?? 'Dispatch failed')
    else toast.success(parcel.tracking_code ? `Dispatched — tracking ${parcel.tracking_code}` : 'Dispatched')
  })

  const check = (onReady: (row: DispatchPreflightRow) => void) =>
    preflight.mutate([order.id], {
      onSuccess: ({ data: [row] }) => {
        setBlocked(isBlocked(row) ? row : undefined)
        if (!isBlocked(row)) onReady(row)
      },
    })
  const recheck = () => check(() => toast.success('Ready to dispatch'))

  const follow = ({ dispatched: [first], blocked: [refusal] }: DispatchResult) => {
    if (refusal || !first) toast.error(refusal?.reason || 'Dispatch failed')
    else setSent({ orderIds: [order.id], parcelIds: [first.consignment_id] })
  }
  const send = (acknowledge_flagged: boolean) =>
    dispatch.mutate(
      { order_ids: [order.id], acknowledge_flagged },
      {
        onSuccess: ({ data }) => follow(data),
        onSettled: flagged.close,
      },
    )
  const start = () =>
    check(async (row) => {
      const { data, isSuccess, error } = await sayWhileWaiting(() => latest.refetch())
      if (!isSuccess && isKept(error)) return
      const now = data?.orders[0]
      if (now && isPaidTwice(now) && !isPaidTwice(order)) {
        // Now the page says so, too.
        void reload(cache, SALES)
        toast.warning(
          'A payment has come in meanwhile, and awaits verification. Look at it before you send the parcel.',
        )
        setWarning(true)
        await rest()
        setWarning(false)
      } else if (isFlagged(row)) flagged.show('send', row)
      else send(false)
    })

  // Another choice would not reach whoever has the parcel.
  const parcel = useConsignments([order.id]).data?.data[0]
  const isTaken = parcel !== undefined && isUnderway(parcel.status)
  const isDeleted = Boolean(order.archived_at)
  const isBusy = preflight.isPending || latest.isFetching || isWarning || dispatch.isResting || sent !== undefined
  const isUnsent =
    !isTaken &&
    !['cancelled', 'refunded'].includes(order.status) &&
    isSendable(order.fulfillment_status) &&
    (!order.tracking_number || order.fulfillment_status === 'unfulfilled')
  return (
    <Card>
      <CardHeader className="justify-start gap-2">
        <Truck aria-hidden className="size-4 text-heading" />
        <CardTitle>Delivery</CardTitle>
      </CardHeader>
      <CardContent className="grid gap-3">
        <CourierCombobox
          aria-label="Courier"
          value={order.courier_id}
          disabled={isDeleted || assign.isPending || isBusy || isTaken}
          onChange={(id) => assign.mutate(id, { onSuccess: () => blocked && recheck() })}
        />
        {blocked && (
          <DispatchProblems row={blocked} orderId={order.id} isChecking={preflight.isPending} onCheck={recheck} />
        )}
        {isUnsent && !isDeleted && (
          <Can ability="delivery.create">
            <Button loading={isBusy} disabled={assign.isPending || unsaved} onClick={start}>
              {!isBusy && <Send aria-hidden />}
              Dispatch to courier
            </Button>
            {unsaved && <p className="text-small text-muted-text">Save or cancel your changes to this order first.</p>}
            {isPaidTwice(order) && (
              <p className="text-small text-warning-strong">
                A payment awaits verification. If the parcel leaves before that, the courier collects the same money
                again.
              </p>
            )}
          </Can>
        )}
        {order.tracking_number && (
          <p className="text-table text-muted-text">
            Tracking: <span className="font-medium text-heading">{order.tracking_number}</span>
          </p>
        )}
        {parcel && isTaken && (
          <p className="text-small text-muted-text">
            The parcel is with this courier. For another one, cancel its{' '}
            <TextLink href={shipmentAddress(parcel.id)}>shipment</TextLink> first.
          </p>
        )}
      </CardContent>
      <ConfirmDialog
        {...flagged.panel('send')}
        title="This order is flagged"
        description={flagged.row && flagReason(flagged.row)}
        confirmLabel="Dispatch anyway"
        loading={dispatch.isPending}
        onConfirm={() => send(true)}
      />
    </Card>
  )
}
