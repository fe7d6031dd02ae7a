import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { CartLine } from '@/data/counter/counter-cart'
import type { FulfillmentType } from '@/data/orders/order-status'
import { type PaymentMethod, usePaymentMethods } from '@/data/payments/payment-methods'
import { toast } from '@/lib/toast'
import { Field } from '@/ui/base/field'
import { Textarea } from '@/ui/base/textarea'
import { useDebouncedValue } from '@/ui/debounced-value'
import { formatExactCurrency } from '@/ui/format'
import { useMediaQuery } from '@/ui/media-query'
import { BARCODE_FOR_AMOUNT } from '@/ui/scan/barcode'
import { WaitingCodes } from '../cart/waiting-codes'
import { openingTenders } from '../sale/sale-body'
import { defaultMethod, followTotal } from '../sale/tenders'
import type { Scans } from '../scan/use-scans'
import { Balance } from './balance'
import { CheckoutBill, type CheckoutBillProps } from './checkout-bill'
import { CheckoutFooter } from './checkout-footer'
import { CheckoutHeader, type CheckoutHeaderProps } from './checkout-header'
import { CustomerCard, type CustomerCardProps } from './customer-card'
import { OrderChannel, type OrderChannelProps } from './order-channel'
import { PaymentPanel } from './payment-panel'
import { PaymentSection } from './payment-section'
import { PlaceButton, SaleButton } from './place-button'
import type { Settlement } from './settlement'
import { firstOf, isBarcodeFor, remainderOf, shownTenders } from './tender-changes'
import { useDelivery } from './use-delivery'

/** The shop's payment methods. Where they came after the checkout was asked for, it gets its first payment only now. */
function useMethods({ fulfillment, totals, payments, onPaymentsChange }: Settlement) {
  const { data, isLoading } = usePaymentMethods('pos')
  const methods = data?.data
  const isLate = useRef(payments.length === 0)
  const begin = useEffectEvent((arrived: PaymentMethod[]) => {
    onPaymentsChange(openingTenders({ fulfillment, tenders: [] }, totals.total, arrived, defaultMethod()).tenders)
  })
  useEffect(() => {
    if (!isLate.current || !methods) return
    isLate.current = false
    begin(methods)
  }, [methods])
  return { methods: methods ?? [], isLoading }
}

/** Goods are scanned into an open checkout, too. After a break in the line they arrive when nobody expects them any more. */
function useTellAdded({ lines, totals }: Pick<CheckoutProps, 'lines' | 'totals'>) {
  const known = useRef(lines)
  const tellAdded = useEffectEvent(() => {
    const before = new Map(known.current.map(({ key, quantity }) => [key, quantity]))
    const added = lines.filter(({ key, quantity }) => quantity > (before.get(key) ?? 0))
    known.current = lines
    if (added.length === 0) return
    toast.info(`Added: ${added.map(({ name }) => name).join(', ')}`, {
      id: 'added',
      description: `The total is now ${formatExactCurrency(totals.total)}.`,
    })
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: the lines alone call for it
  useEffect(() => tellAdded(), [lines])
}

/** The sale in progress as the page keeps it, and how each part of it is changed. */
export interface CheckoutProps
  extends CheckoutHeaderProps,
    OrderChannelProps,
    CustomerCardProps,
    CheckoutBillProps,
    Settlement {
  fulfillment: FulfillmentType
  lines: CartLine[]
  /** The order's remark. */
  notes: string
  onNotesChange: (notes: string) => void
  /** The sale is being stored: nothing about it can change meanwhile. */
  pending: boolean
  /** The total may still change by itself: a coupon or the customer's discount is being read. */
  settling: boolean
  scans: Scans
  onPlace: () => void
  /** Places the sale, then sends a payment link for the rest. */
  onPlaceAndLink: () => void
  /** Lets the customer complete the order by a link. */
  onOrderLink: () => void
}

export function Checkout({ onDiscard, ...props }: CheckoutProps & { onDiscard: () => void }) {
  const { fulfillment, pending, totals, remainderMode } = props
  useTellAdded(props)
  const [isPaying, setPaying] = useState(false)
  const isWide = useMediaQuery('(min-width: 64rem)')
  const { shipping, missing } = useDelivery(props)
  const { methods, isLoading } = useMethods(props)
  const sale = { ...props, payments: followTotal(props.payments, totals.total, methods) }
  const { remaining, change } = remainderOf(totals.total, sale.payments)

  /** Another kind of sale is paid in another way. */
  const switchTo = (chosen: FulfillmentType) => {
    const [{ payment_method_id }] = shownTenders(sale.payments)
    const method = payment_method_id || firstOf(methods.filter(({ type }) => type !== 'cod'))
    const chosenSale = { fulfillment: chosen, tenders: sale.payments }
    const opening = openingTenders(chosenSale, totals.total, methods, method)
    props.onFulfillmentChange(chosen)
    props.onPaymentsChange(opening.tenders)
    if (opening.remainderMode) props.onRemainderModeChange(opening.remainderMode)
  }

  // Who presses it while goods are on their way has not seen yet what they cost.
  const isSettling = useDebouncedValue(props.lines, 1000) !== props.lines || props.settling
  const sendsLink = remaining > 0 && remainderMode === 'link'
  const free = totals.discount > 0 ? 'The discount leaves nothing to pay' : 'There is nothing to pay for'
  const isBarcode = sale.payments.some((tender) => isBarcodeFor(totals.total, tender))
  const reason = missing ?? (totals.total <= 0 ? free : isBarcode ? BARCODE_FOR_AMOUNT : undefined)
  const leading = {
    fulfillment,
    // Without a method nothing would be paid.
    disabled: pending || isLoading || reason !== undefined,
    title: reason,
  }
  const place = (linkLabel: string) => (
    <PlaceButton
      {...leading}
      {...(isSettling && { disabled: true, title: 'The total is still being worked out' })}
      loading={pending}
      linkLabel={sendsLink ? linkLabel : undefined}
      onClick={sendsLink ? props.onPlaceAndLink : props.onPlace}
    />
  )
  const bill = <CheckoutBill {...sale} />
  return (
    <>
      <CheckoutHeader {...props} onFulfillmentChange={switchTo} />
      <WaitingCodes {...props.scans} />
      <div inert={pending} className="grid min-h-0 flex-1 lg:grid-cols-[1.55fr_1fr]">
        <div className="flex min-h-0 flex-col gap-5 overflow-y-auto overscroll-contain p-3 md:px-5 md:py-3.5">
          <OrderChannel {...props} />
          <CustomerCard {...props} shipping={shipping} />
          <Field label="Order remark">
            <Textarea
              id="pos-remark"
              rows={2}
              placeholder="Any special handling instructions…"
              value={props.notes}
              onChange={(event) => props.onNotesChange(event.target.value)}
            />
          </Field>
          {!isWide && bill}
        </div>
        {isWide && (
          <div className="flex min-h-0 flex-col gap-3 overflow-y-auto overscroll-contain border-l px-5 py-3.5">
            <PaymentSection form="column" {...sale} />
            <div className="mt-auto">{bill}</div>
          </div>
        )}
      </div>
      <CheckoutFooter
        balance={<Balance {...{ remaining, change }} mode={isWide ? remainderMode : null} />}
        onDiscard={onDiscard}
        onOrderLink={props.onOrderLink}
        pending={pending}
        isEmpty={props.lines.length === 0}
        reason={pending ? undefined : reason}
      >
        {isWide ? (
          place('Place & send link')
        ) : (
          <SaleButton {...leading} onClick={() => setPaying(true)}>
            Payment
          </SaleButton>
        )}
      </CheckoutFooter>
      <PaymentPanel
        open={isPaying && !isWide}
        onOpenChange={setPaying}
        busy={pending}
        total={totals.total}
        balance={<Balance {...{ remaining, change }} />}
        place={place('Place & link')}
      >
        <div className="mb-3 overflow-hidden rounded-control empty:hidden">
          <WaitingCodes {...props.scans} />
        </div>
        <PaymentSection form="panel" {...sale} />
      </PaymentPanel>
    </>
  )
}
