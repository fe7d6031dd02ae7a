/*
 * Shows the orders that are held for verification, one page at a time, and lets a user release or
 * reject each. A button in a row opens the dialog for that verdict, and confirming it starts the
 * mutation for the order. The dialog for a rejection is worded from the order's payments and from
 * whether customers are told of cancellations. Where the list brings an assessment for an order,
 * its row can be expanded.
 */
import { Clock } from 'lucide-react'
import { usePendingVerifications, useRejectHeldOrder, useReleaseHeldOrder } from '@/data/fraud/fraud'
import { unverifiedOf } from '@/data/orders/order-figures'
import type { Order } from '@/data/orders/orders'
import { joinKnown } from '@/data/orders/recipient'
import { useIsTold } from '@/data/settings/notification-templates'
import { AssessmentBreakdown } from '@/fraud/score/assessment-breakdown'
import { toNumber } from '@/lib/money'
import { Alert } from '@/ui/base/alert'
import { EmptyState } from '@/ui/base/empty-state'
import { PageHeader } from '@/ui/base/page-header'
import { formatExactCurrency } from '@/ui/format'
import { useIsMobile } from '@/ui/media-query'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { DataTable } from '@/ui/table/data-table'
import { useTablePagination } from '@/ui/table/pagination'
import { heldOrderColumns, type Verdict } from './held-order-columns'

export default function FraudPendingPage() {
  const { apiPage, pageSize, manual } = useTablePagination()
  // Fetches one page from the server. The table gets the page's metadata, and its search covers
  // the rows of this page alone.
  const list = usePendingVerifications({ page: apiPage, per_page: pageSize })
  // Both dialogs share this order, and the verdict decides which of them is open.
  const { row: order, show, close, panel } = useOpenRecord<Order, Verdict>()
  // For either verdict the dialog closes on success alone. After a failure it stays open with its
  // order, so the user can try again or cancel.
  const release = useReleaseHeldOrder()
  const reject = useRejectHeldOrder()
  // Decides whether the dialog may promise that the customer gets a message.
  const isTold = useIsTold('order.cancelled')
  // Zero for both while no dialog is open, since the texts below are built on each render.
  const [paid, waiting] = order ? [toNumber(order.paid), unverifiedOf(order)] : [0, 0]
  // Each sentence appears only for an amount above zero. With 500 paid and nothing waiting, the
  // first stands alone; with neither, the dialog says that nothing was paid.
  const back = joinKnown(
    [
      paid > 0 && `${formatExactCurrency(paid)} were paid: give them back afterwards, by "Refund" on the order's page.`,
      waiting > 0 &&
        `${formatExactCurrency(waiting)} await verification: if they have arrived, send them back, and reject them under Approvals.`,
    ],
    ' ',
  )
  // Either mutation counts, and the result goes to the columns, which hold the buttons for both
  // verdicts.
  const isResting = release.isResting || reject.isResting

  // Assessments come beside the orders, keyed by order id. The result is undefined while the list
  // is loading or when an order has none, and such a row can't be expanded.
  const assessmentOf = ({ id }: Order) => list.data?.assessments[id]
  // Used for the expanded row of the wide table and of the mobile one, so both show the same.
  const breakdown = (order: Order) => {
    const assessment = assessmentOf(order)
    return assessment && <AssessmentBreakdown assessment={assessment} />
  }
  return (
    <>
      <PageHeader
        title="Pending"
        description="Orders held because verification could not complete. Nothing is deducted or posted until you release one."
      />
      <Alert variant="info" role="note" className="mb-4" icon={Clock}>
        These customers were not turned away — their order is parked, not placed. Releasing one deducts stock and posts
        the sale exactly as a normal order; rejecting one cancels it.
      </Alert>
      <DataTable
        columns={heldOrderColumns({ isNarrow: useIsMobile(), assessmentOf, isResting, onJudge: show })}
        data={list.data?.data}
        read={list}
        what="Held orders"
        selectable={false}
        searchPlaceholder="Search this page…"
        manualPagination={manual(list.data?.meta)}
        exportName="held-orders"
        exportTitle="Held orders"
        getRowCanExpand={(order) => assessmentOf(order) !== undefined}
        renderSubRow={(order) => <div className="pl-14">{breakdown(order)}</div>}
        renderMobileSubRow={breakdown}
        emptyState={
          <EmptyState
            icon={Clock}
            title="Nothing waiting on you"
            description="Orders appear here only when a customer could not finish SMS verification. An empty list means every checkout resolved on its own."
            className="border-none"
          />
        }
      />
      <ConfirmDialog
        {...panel('release')}
        title="Release this order?"
        description={`${order?.order_number} becomes a real order: stock is deducted, the sale is posted to your accounts, the customer is notified, and its courier is booked if you have automated that. This cannot be undone from here.`}
        confirmLabel="Release order"
        variant="default"
        loading={release.isPending}
        onConfirm={() => order && release.mutate(order, { onSuccess: close })}
      />
      <ConfirmDialog
        {...panel('reject')}
        title="Reject this order?"
        description={`${order?.order_number} will be cancelled${isTold ? ', and the customer gets a message' : ''}. No stock moves. ${back || 'Nothing was paid.'}`}
        confirmLabel="Reject order"
        loading={reject.isPending}
        onConfirm={() => order && reject.mutate(order, { onSuccess: close })}
      />
    </>
  )
}
