import type { ReactNode } from 'react'
import type { OrderPayment } from '@/data/orders/orders'
import { formatDateTime, paymentMethodLabel } from '@/ui/format'
import { Dialog, DialogContent, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { PaymentStatus, paidText } from './payment-status'

export default function PaymentDetailsDialog({ payment, ...dialog }: OverlayProps & { payment?: OrderPayment }) {
  if (!payment) return null
  const rows: [string, ReactNode][] = [
    ['Amount', paidText(payment)],
    ['Method', paymentMethodLabel(payment.method)],
    ['Status', <PaymentStatus key="status" status={payment.status} pending="secondary" />],
    ['Reference', payment.reference || '—'],
    ['Paid at', formatDateTime(payment.paid_at)],
    ['Notes', payment.notes || '—'],
  ]
  return (
    <Dialog {...dialog}>
      <DialogContent className="max-w-sm">
        <DialogHeader>
          <DialogTitle>Payment details</DialogTitle>
        </DialogHeader>
        <dl className="divide-y">
          {rows.map(([label, value]) => (
            <div key={label} className="flex justify-between gap-4 py-2">
              <dt className="text-muted-text">{label}</dt>
              <dd className="min-w-0 text-end break-words text-heading tabular-nums">{value}</dd>
            </div>
          ))}
        </dl>
      </DialogContent>
    </Dialog>
  )
}
