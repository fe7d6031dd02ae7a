import type { CartInput, SaleInput, TenderInput } from '@/data/counter/counter'
import { toLineInputs } from '@/data/counter/counter-cart'
import type { PosSession } from '@/data/counter/registers'
import type { Customer } from '@/data/customers/customers'
import type { PaymentMethod } from '@/data/payments/payment-methods'
import { toMoney, toNumber } from '@/lib/money'
import { exactLines, settle } from '@/payments/payment-lines'
import type { CartFigures } from '../cart/figures'
import { deliveryFields, deliveryOf, orderNotes } from './delivery'
import type { Sale } from './sale'
import { followTotal, hasCome, type TenderLine } from './tenders'

/** What a sale is sent with, besides what the cashier entered. */
export interface SaleContext {
  figures: CartFigures
  customer?: Customer
  session: PosSession | null
  warehouse: { id?: number }
}

/** A cart as it is put aside. */
export function cartBody(sale: Sale, { figures, customer, session, warehouse }: SaleContext): CartInput {
  const delivery = deliveryOf(sale, customer)
  return {
    items: toLineInputs(sale.lines),
    order_type: 'retail',
    fulfillment_type: sale.fulfillment,
    channel: sale.channel,
    discount: figures.manualDiscount,
    tax: figures.totals.tax,
    tax_is_manual: sale.isTaxManual && !figures.taxLocked,
    shipping: figures.totals.shipping,
    warehouse_id: warehouse.id,
    register_id: session?.register_id,
    pos_session_id: session?.id,
    coupon_code: sale.coupon?.valid ? sale.coupon.coupon?.code : undefined,
    notes: orderNotes(delivery, sale) || undefined,
    customer: sale.customer ? { id: Number(sale.customer) } : undefined,
    ...(sale.fulfillment === 'delivery' && deliveryFields(delivery, customer)),
  }
}

const paymentOf = (tender: TenderLine, methods: PaymentMethod[]): TenderInput => ({
  method: methods.find(({ id }) => String(id) === tender.payment_method_id)?.label ?? 'Cash',
  payment_method_id: tender.payment_method_id ? Number(tender.payment_method_id) : undefined,
  amount: toMoney(tender.amount),
  reference: tender.reference || undefined,
  proof_media_id: tender.proof?.id,
  transaction_ref: tender.transaction_ref || undefined,
})

export function saleBody(sale: Sale, context: SaleContext, methods: PaymentMethod[]): SaleInput {
  const { total } = context.figures.totals
  const tenders = exactLines(total, followTotal(sale.tenders, total, methods))
  const isOnCredit = sale.remainderMode === 'credit' && settle(total, tenders).difference < 0
  return {
    ...cartBody(sale, context),
    status: 'pending',
    instant_dispatch: (sale.fulfillment === 'delivery' && sale.instantDispatch) || undefined,
    payments: tenders.filter(({ amount }) => toNumber(amount) > 0).map((tender) => paymentOf(tender, methods)),
    due_date: (isOnCredit && sale.dueDate) || undefined,
  }
}

/** The payments with which a checkout opens: all of it now at the counter, nothing before a delivery. What has come stays. */
export function openingTenders(
  { fulfillment, tenders }: Pick<Sale, 'fulfillment' | 'tenders'>,
  total: number,
  methods: PaymentMethod[],
  storedMethod: string | null,
): Pick<Sale, 'tenders' | 'remainderMode'> {
  const isDelivery = fulfillment === 'delivery'
  // The device may prefer one that the shop no longer takes. What is paid now must not pass for a debt.
  const method =
    methods.find(({ id }) => String(id) === storedMethod) ??
    methods.find(({ type }) => type === 'cash') ??
    methods.find(({ type }) => type !== 'cod')
  const amount = isDelivery ? { amount: '' } : { amount: toMoney(total), follows_total: true }
  const first = method ? [{ payment_method_id: String(method.id), reference: '', ...amount }] : []
  const come = tenders.filter((tender) => hasCome(tender, methods))
  return {
    tenders: come.length > 0 ? come : first,
    remainderMode: isDelivery ? 'cod' : 'credit',
  }
}
