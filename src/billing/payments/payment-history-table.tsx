import { Download, FileText } from 'lucide-react'
import { type BillingPayment, usePayments } from '@/data/billing/billing'
import { titleize } from '@/data/orders/order-wording'
import { Badge, type BadgeVariant } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { formatDate } from '@/ui/format'
import { useIsMobile } from '@/ui/media-query'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { Absent, onlyWide, textColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { DataTable } from '@/ui/table/data-table'
import { useTablePagination } from '@/ui/table/pagination'
import { RowActions } from '@/ui/table/row-actions'
import { RowHead } from '@/ui/table/row-head'
import { paidAmount } from './payment-words'

const loadInvoice = () => import('./billing-invoice-dialog')

const STATUS: Record<BillingPayment['status'], BadgeVariant> = {
  paid: 'success',
  failed: 'destructive',
  pending: 'warning',
}

type ShowInvoice = (how: 'view' | 'print', payment: BillingPayment) => void

/** What the shop has paid to the platform, or tried to, with an invoice for each. */
export function PaymentHistoryTable() {
  const { apiPage, manual } = useTablePagination()
  const payments = usePayments(apiPage)
  const meta = payments.data?.meta
  const isNarrow = useIsMobile()
  const { row: payment, show, panel } = useOpenRecord<BillingPayment, 'view' | 'print'>()
  return (
    <>
      <DataTable
        columns={paymentColumns(isNarrow, show)}
        data={payments.data?.data}
        read={payments}
        what="Your payments"
        searchable={false}
        selectable={false}
        exportName="payment-history"
        manualPagination={{ ...manual(meta), pageSize: meta?.per_page ?? 20, pageSizeOptions: false }}
      />
      <OnDemand load={loadInvoice} {...panel('view')} payment={payment} />
      <OnDemand load={loadInvoice} {...panel('print')} payment={payment} autoPrint />
    </>
  )
}

const paymentColumns = (isNarrow: boolean, show: ShowInvoice): Column<BillingPayment>[] => [
  {
    id: 'date',
    accessorFn: ({ paid_at, created_at }) => formatDate(paid_at ?? created_at),
    header: 'Date',
    cell: (payment) => {
      const date = formatDate(payment.paid_at ?? payment.created_at)
      if (!isNarrow) return date
      return (
        <RowHead title={payment.description} mark={<Amount payment={payment} />}>
          {date}
        </RowHead>
      )
    },
  },
  {
    id: 'type',
    accessorFn: ({ type }) => (type === 'subscription' ? 'Subscription' : 'Wallet'),
    header: 'Type',
    cell: ({ type }) =>
      type === 'subscription' ? <Badge variant="info">Subscription</Badge> : <Badge variant="secondary">Wallet</Badge>,
  },
  textColumn('description', 'Description', onlyWide),
  {
    accessorKey: 'amount',
    header: 'Amount',
    align: 'right',
    isAmount: true,
    cell: (payment) => <Amount payment={payment} />,
    ...onlyWide,
  },
  {
    accessorKey: 'status',
    header: 'Status',
    cell: ({ status }) => <Badge variant={STATUS[status] ?? 'secondary'}>{titleize(status)}</Badge>,
  },
  {
    accessorKey: 'gateway',
    header: 'Gateway',
    cell: ({ gateway }) => (gateway ? titleize(gateway) : <Absent />),
  },
  {
    accessorKey: 'tran_id',
    header: 'Transaction ID',
    className: 'min-w-38 whitespace-normal',
    cell: ({ tran_id }) => (tran_id ? <code className="font-mono text-small break-all">{tran_id}</code> : <Absent />),
  },
  {
    id: 'actions',
    header: 'Invoice',
    enableHiding: false,
    cell: (payment) => (
      <RowActions>
        {isNarrow ? (
          <Button variant="ghost" size="icon" aria-label="View invoice" onClick={() => show('view', payment)}>
            <FileText aria-hidden />
          </Button>
        ) : (
          <Button variant="outline" size="sm" onClick={() => show('view', payment)}>
            <FileText aria-hidden />
            Invoice
          </Button>
        )}
        <Button
          variant="ghost"
          size={isNarrow ? 'icon' : 'icon-sm'}
          aria-label="Download invoice"
          onClick={() => show('print', payment)}
        >
          <Download aria-hidden />
        </Button>
      </RowActions>
    ),
  },
]

const Amount = ({ payment }: { payment: BillingPayment }) => (
  <b className="font-semibold whitespace-nowrap text-heading tabular-nums">{paidAmount(payment)}</b>
)
