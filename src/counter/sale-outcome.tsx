import type { ComponentProps } from 'react'
import { unpaidOf } from '@/data/orders/order-figures'
import { buyerOf } from '@/data/orders/recipient'
import { formatExactCurrency } from '@/ui/format'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { OnDemand, type OverlayProps } from '@/ui/overlay/on-demand'
import type SaleCompleteDialog from './after-sale/sale-complete-dialog'
import { usePreload } from './preload'
import type { Placing } from './sale/use-placing'

const loadComplete = () => import('./after-sale/sale-complete-dialog')

/** What follows a sale: the receipt, then the question about money beyond the total. */
export function SaleOutcome({ placing }: { placing: Placing }) {
  const { placed, closePlaced } = placing
  const { row: extra, panel } = placing.extra
  usePreload(loadComplete, placing.isOpen)
  return (
    <>
      <OnDemand<OverlayProps & ComponentProps<typeof SaleCompleteDialog>>
        load={loadComplete}
        open={placed !== null}
        onOpenChange={closePlaced}
        receipt={placed?.receipt ?? null}
        asked={placed?.asked}
        unsent={placed?.unsent}
        orderId={placed?.order.id}
        customerName={placed && buyerOf(placed.order).name}
        customerPhone={placed && buyerOf(placed.order).phone}
        paymentLinkUrl={placed?.linkUrl}
        onGeneratePaymentLink={placed && unpaidOf(placed.order) > 0 ? placing.sendLinkFromReceipt : undefined}
        onNewSale={closePlaced}
      />
      <ConfirmDialog
        {...panel('keep')}
        open={panel('keep').open && placed === null}
        title="Extra amount tendered"
        description={
          extra &&
          `${formatExactCurrency(extra.amount)} more was tendered than order ${extra.order.order_number}'s total. Keep it and log it as income, or return it as change?`
        }
        confirmLabel="Keep it — log as income"
        variant="default"
        loading={placing.isKeeping}
        onConfirm={() => extra && placing.keepExtra(extra)}
      />
    </>
  )
}
