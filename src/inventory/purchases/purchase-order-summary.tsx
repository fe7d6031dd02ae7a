import type { PurchaseOrder, PurchaseOrderItem } from '@/data/inventory/purchase-orders'
import { Link } from '@/lib/navigation'
import { Money } from '@/ui/figures/money'
import { SumLine, TotalLine } from '@/ui/figures/sum-line'
import { formatDate } from '@/ui/format'
import { TableBody, TableCell, TableHead, TableHeader, TableRow } from '@/ui/table/table'
import { PurchaseOrderPaymentBadge, PurchaseOrderStatusBadge } from './purchase-order-badges'
import { SheetTable } from './sheet-table'

/** Everything about an order, from its state to its notes. */
export const PurchaseOrderSummary = ({ order }: { order: PurchaseOrder }) => (
  <>
    <div className="flex gap-1.5">
      <PurchaseOrderStatusBadge status={order.status} />
      <PurchaseOrderPaymentBadge status={order.payment_status} />
    </div>
    <dl className="grid grid-cols-2 gap-x-4 gap-y-3">
      <Fact label="Supplier" value={order.supplier_name} />
      <Fact label="Warehouse" value={order.warehouse_name} />
      <Fact label="Order date" value={formatDate(order.order_date)} />
      <Fact label="Expected date" value={formatDate(order.expected_date)} />
    </dl>
    {order.receive_progress !== null && <ReceiveProgress {...order} progress={order.receive_progress} />}
    <Lines items={order.items} />
    <Totals order={order} />
    {order.received_quantity > 0 && (
      <p className="text-table text-muted-text">
        What was received can't be changed here.{' '}
        <Link
          href="/dashboard/help?topic=purchases.correct"
          className="text-primary underline-offset-[3px] hover:underline"
        >
          How to correct a mistake
        </Link>
      </p>
    )}
    {order.notes && (
      <div>
        <h3 className="text-small text-muted-text">Notes</h3>
        <p className="wrap-anywhere whitespace-pre-line text-heading">{order.notes}</p>
      </div>
    )}
  </>
)

const Fact = ({ label, value }: { label: string; value: string | null }) => (
  <div className="min-w-0">
    <dt className="text-small text-muted-text">{label}</dt>
    <dd className="wrap-anywhere text-heading">{value || '—'}</dd>
  </div>
)

interface ReceiveProgressProps {
  received_quantity: number
  ordered_quantity: number
  /** In percent. */
  progress: number
}

const ReceiveProgress = ({ received_quantity, ordered_quantity, progress }: ReceiveProgressProps) => (
  <div className="grid gap-1.5">
    <div className="flex justify-between gap-3 text-table">
      <span className="text-muted-text">Received</span>
      <span className="font-medium text-heading tabular-nums">
        {`${received_quantity ?? 0} / ${ordered_quantity ?? 0} (${progress}%)`}
      </span>
    </div>
    <div className="h-1.5 overflow-hidden rounded-full bg-secondary">
      <div className="h-full rounded-full bg-primary" style={{ width: `${Math.min(100, progress)}%` }} />
    </div>
  </div>
)

const Lines = ({ items }: { items: PurchaseOrderItem[] }) => (
  <SheetTable className="max-md:[&_:is(th,td)]:px-1.5">
    <TableHeader>
      <TableRow>
        <TableHead>Product</TableHead>
        {['Qty', 'Recv.', 'Unit cost', 'Total'].map((head) => (
          <TableHead key={head} className="text-end">
            {head}
          </TableHead>
        ))}
      </TableRow>
    </TableHeader>
    <TableBody>
      {items.map((item) => (
        <TableRow key={item.id}>
          <TableCell>
            <p className="min-w-24 font-medium text-pretty text-heading">
              {item.product_name || `#${item.product_id}`}
            </p>
            <p className="text-small text-muted-text">
              {[item.lot_number && `Lot ${item.lot_number}`, item.expiry_date && `Exp ${formatDate(item.expiry_date)}`]
                .filter(Boolean)
                .join(' · ')}
            </p>
          </TableCell>
          <TableCell className="text-end tabular-nums">{item.quantity}</TableCell>
          <TableCell className="text-end tabular-nums">{item.received_quantity}</TableCell>
          <TableCell className="text-end">
            <Money value={item.unit_cost} />
          </TableCell>
          <TableCell className="text-end">
            <Money value={item.total} className="font-semibold text-heading" />
          </TableCell>
        </TableRow>
      ))}
    </TableBody>
  </SheetTable>
)

const Totals = ({ order }: { order: PurchaseOrder }) => (
  <div className="-mt-1 ml-auto w-full max-w-68 text-heading">
    <SumLine label="Subtotal">
      <Money value={order.subtotal} />
    </SumLine>
    <SumLine label="Discount">
      {'- '}
      <Money value={order.discount} />
    </SumLine>
    <SumLine label="Tax">
      {'+ '}
      <Money value={order.tax} />
    </SumLine>
    <SumLine label="Shipping">
      {'+ '}
      <Money value={order.shipping} />
    </SumLine>
    <TotalLine label="Total" className="mt-1 mb-1.5 py-1.5 text-title-small">
      <Money value={order.total} />
    </TotalLine>
    {Number(order.returned) > 0 && (
      <SumLine label="Returned">
        {'- '}
        <Money value={order.returned} />
      </SumLine>
    )}
    <SumLine label="Paid">
      <Money value={order.paid} className="text-success" />
    </SumLine>
    <SumLine
      label={order.status === 'partially_received' && Number(order.due) > 0 ? 'Due if the rest comes' : 'Due'}
      className="font-semibold"
    >
      <Money value={order.due} className={Number(order.due) > 0 ? 'text-destructive' : undefined} />
    </SumLine>
  </div>
)
