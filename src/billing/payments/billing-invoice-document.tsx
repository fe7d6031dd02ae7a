import type { ReactNode } from 'react'
import type { BillingPayment } from '@/data/billing/billing'
import { titleize } from '@/data/orders/order-wording'
import type { StoreSettings } from '@/data/settings/settings-defaults'
import type { PlatformBranding } from '@/data/shell/branding'
import { PrintDoc, PrintLine } from '@/printing/documents/print-doc'
import { printType } from '@/printing/layout/print-type'
import { cn } from '@/ui/cn'
import { formatDate, formatDateTime, formatPhone } from '@/ui/format'
import { billingInvoiceNumber, paidAmount } from './payment-words'

/** The platform's own face, whatever the shop prints its invoices in. */
const TYPE = printType(undefined, 'invoice')

interface BillingInvoiceDocumentProps {
  payment: BillingPayment
  store?: Pick<StoreSettings, 'store_title' | 'name' | 'store_address' | 'store_phone' | 'store_email'>
  platform?: PlatformBranding
}

/** What the shop paid to the platform; once it is paid, its receipt. */
export function BillingInvoiceDocument({ payment, store, platform }: BillingInvoiceDocumentProps) {
  const issuer = platform?.name ?? 'Marquelo'
  const isPaid = payment.status === 'paid'
  const amount = paidAmount(payment)
  return (
    <PrintDoc type={TYPE} fontSize="10pt" className="grid gap-[2em] leading-[1.45]">
      <header className="flex items-start justify-between gap-4 border-b-2 border-current pb-[1.2em]">
        {platform?.light_logo_url ? (
          <img src={platform.light_logo_url} alt={issuer} className="h-[2.4em] max-w-[14em] object-contain" />
        ) : (
          <p className="text-[1.5em] font-bold uppercase">{issuer}</p>
        )}
        <div className="text-right">
          <p className="text-[1.3em] font-bold tracking-[0.14em] uppercase">Invoice</p>
          <p>{billingInvoiceNumber(payment)}</p>
          <p className="quiet">{formatDate(payment.paid_at ?? payment.created_at)}</p>
        </div>
      </header>
      <div className="flex items-start justify-between gap-6">
        <div className="min-w-0 wrap-anywhere">
          <Caption>Billed to</Caption>
          <p className="text-[1.1em] font-semibold">{store?.store_title || store?.name || 'Store'}</p>
          {store?.store_address && <p className="whitespace-pre-line">{store.store_address}</p>}
          {store?.store_phone && <p>{formatPhone(store.store_phone)}</p>}
          {store?.store_email && <p>{store.store_email}</p>}
        </div>
        <div className="shrink-0 text-right">
          <Caption>Status</Caption>
          <p className={cn('font-semibold', isPaid ? 'text-success-strong' : 'text-destructive-strong')}>
            {titleize(payment.status)}
          </p>
        </div>
      </div>
      <div>
        <table className="w-full">
          <thead>
            <tr className="border-b border-current text-left">
              <th className="py-[0.5em] font-semibold">Description</th>
              <th className="py-[0.5em] text-right font-semibold">Amount</th>
            </tr>
          </thead>
          <tbody>
            <tr className="border-b border-current/25 align-baseline">
              <td className="py-[0.7em] pr-4 wrap-anywhere">
                {payment.description}{' '}
                <span className="quiet text-[0.85em]">
                  ({payment.type === 'subscription' ? 'Subscription' : 'Wallet top-up'})
                </span>
              </td>
              <td className="py-[0.7em] text-right whitespace-nowrap">{amount}</td>
            </tr>
          </tbody>
        </table>
        <div className="mt-[0.8em] ml-auto grid w-[16em] max-w-full gap-[0.4em]">
          <PrintLine label="Subtotal">{amount}</PrintLine>
          <PrintLine label="Total" className="border-t border-current pt-[0.4em] text-[1.15em] font-bold">
            {amount}
          </PrintLine>
        </div>
      </div>
      <section>
        <Caption>Payment details</Caption>
        <dl className="grid grid-cols-[auto_minmax(0,1fr)] gap-x-[1.5em] gap-y-[0.2em]">
          <Fact label="Method">{payment.gateway ? titleize(payment.gateway) : '—'}</Fact>
          <Fact label="Paid on">{formatDateTime(payment.paid_at)}</Fact>
          <Fact label="Transaction ID">
            {payment.tran_id ? <span className="font-mono break-all">{payment.tran_id}</span> : '—'}
          </Fact>
        </dl>
      </section>
      <footer className="border-t border-current/25 pt-[1.2em] text-center">
        <p>
          {isPaid
            ? 'Paid in full — this document is your receipt.'
            : 'This invoice is not settled yet. It becomes a receipt once the payment is confirmed.'}
        </p>
        <p className="quiet text-[0.85em]">Issued by {issuer}</p>
      </footer>
    </PrintDoc>
  )
}

const Caption = ({ children }: { children: ReactNode }) => (
  <p className="quiet mb-[0.2em] text-[0.85em] font-semibold">{children}</p>
)

const Fact = ({ label, children }: { label: string; children: ReactNode }) => (
  <>
    <dt className="quiet">{label}</dt>
    <dd>{children}</dd>
  </>
)
