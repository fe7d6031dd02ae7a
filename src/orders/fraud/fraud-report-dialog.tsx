import type { CourierHistory, FraudReport, OrderRow } from '@/data/orders/orders'
import { formatDeliveryAddress } from '@/data/orders/recipient'
import { countOf } from '@/lib/count-of'
import { FigureCell, FigureRow } from '@/orders/cards/figure-cell'
import { formatDate, formatPhone } from '@/ui/format'
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { CourierLogo } from './courier-logo'
import { DeliveryDonut } from './delivery-donut'
import { FraudVerdictBanner } from './fraud-verdict-banner'
import { factsOf, successRate, verdictOf } from './verdict'

/** Everything that the courier services know about an order's phone number. */
export default function FraudReportDialog({ order, ...dialog }: OverlayProps & { order: OrderRow }) {
  const facts = factsOf(order)
  const success = order.fraud_success_count ?? 0
  return (
    <Dialog {...dialog}>
      <DialogContent className="max-w-2xl">
        <DialogHeader>
          <DialogTitle>Fraud check report</DialogTitle>
          <DialogDescription>
            {order.fraud_checked_at ? `Checked ${formatDate(order.fraud_checked_at)}` : 'Not yet checked'}
          </DialogDescription>
        </DialogHeader>
        <FraudVerdictBanner verdictKey={verdictOf(order)} facts={facts} />
        <FiledReports reports={order.fraud_reports ?? []} />
        <Recipient order={order} />
        <FigureRow className="rounded-card border max-sm:*:basis-2/5">
          <FigureCell label="Total orders">{facts.total}</FigureCell>
          <FigureCell label="Successful" tone="in">
            {success}
          </FigureCell>
          <FigureCell label="Cancelled" tone="due">
            {facts.cancel}
          </FigureCell>
          <FigureCell label="Success rate">{successRate(success, facts.total)}%</FigureCell>
        </FigureRow>
        <div className="grid items-center gap-4 sm:grid-cols-2">
          <Couriers order={order} />
          {facts.total > 0 && <DeliveryDonut success={success} cancel={facts.cancel} />}
        </div>
      </DialogContent>
    </Dialog>
  )
}

function FiledReports({ reports }: { reports: FraudReport[] }) {
  if (reports.length === 0) return null
  return (
    <section className="grid gap-2 rounded-card border border-destructive/45 p-3">
      <h3 className="font-semibold text-destructive">
        {countOf(reports.length, 'fraud report')} filed against this number
      </h3>
      {reports.map((report) => (
        <article key={report.id} className="rounded-control bg-muted p-3 text-table">
          <header className="flex flex-wrap items-center gap-2">
            <CourierLogo src={report.courier_logo} />
            {report.courier_name && <span className="font-medium text-heading">{report.courier_name}</span>}
            {report.name && <span>reported {report.name}</span>}
            {report.created_at && <span className="ml-auto text-muted-text">{formatDate(report.created_at)}</span>}
          </header>
          {report.details && <p className="mt-1.5 whitespace-pre-line">{report.details}</p>}
        </article>
      ))}
    </section>
  )
}

function Recipient({ order }: { order: OrderRow }) {
  const { customer } = order
  const phone = order.recipient_phone ?? customer?.phone
  const person = [order.recipient_name ?? customer?.name, phone && formatPhone(phone), customer?.email]
  const address = formatDeliveryAddress(order)
  const known = person.filter(Boolean)
  if (known.length === 0 && !address) return null
  return (
    <dl className="grid gap-3 sm:grid-cols-2 [&_dt]:text-table [&_dt]:text-muted-text">
      <div className="min-w-0">
        <dt>Customer</dt>
        {known.map((line) => (
          <dd key={line} className="break-words text-heading first-of-type:font-medium">
            {line}
          </dd>
        ))}
      </div>
      <div className="min-w-0">
        <dt>Delivery address</dt>
        <dd className="text-heading">{address || '—'}</dd>
      </div>
    </dl>
  )
}

/** A failed look-up answers with an error in place of the couriers. */
const couriersOf = ({ fraud_breakdown }: OrderRow): [string, CourierHistory][] =>
  !fraud_breakdown || 'error' in fraud_breakdown ? [] : Object.entries(fraud_breakdown)

const Couriers = ({ order }: { order: OrderRow }) => (
  <table className="w-full text-table tabular-nums [&_td]:py-2 [&_td]:text-end [&_th]:py-2 [&_th]:text-end [&_th]:font-medium">
    <thead className="border-b border-border-strong text-small text-muted-text">
      <tr>
        <th className="text-start!">Courier</th>
        <th>Total</th>
        <th>Success</th>
        <th>Cancel</th>
      </tr>
    </thead>
    <tbody className="divide-y">
      {couriersOf(order).map(([key, courier]) => (
        <tr key={key}>
          <th scope="row" className="flex items-center gap-2 text-start! text-heading">
            <CourierLogo src={courier.logo} />
            {courier.name}
          </th>
          <td>{courier.total}</td>
          <td className="text-success-strong">{courier.success}</td>
          <td className="text-destructive">{courier.cancel}</td>
        </tr>
      ))}
    </tbody>
    <tfoot className="border-t border-border-strong font-semibold text-heading">
      <tr>
        <th scope="row" className="text-start!">
          Total
        </th>
        <td>{order.fraud_total_count ?? 0}</td>
        <td>{order.fraud_success_count ?? 0}</td>
        <td>{order.fraud_cancel_count ?? 0}</td>
      </tr>
    </tfoot>
  </table>
)
