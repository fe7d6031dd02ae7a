import type { PaymentLink } from '@/data/payments/payment-links'
import type { PublicCall } from '../../core/call'
import { cents, money, sum } from '../../core/money'
import { invalid } from '../../core/refusal'
import type { Shop } from '../../core/world'
import { entries, entryLabel } from '../../records/books'
import { claims, pendingClaims } from '../../records/claims'
import { orders } from '../../records/orders'
import { type LinkRecord, paymentLinks } from '../../records/payment-links'
import type { PaymentMethodRecord } from '../../records/payment-methods'
import { openOf } from '../delivery/courier-cash'
import { tellBuyer } from '../messages/buyer-messages'
import { notify } from '../messages/notifications'
import { siteOf } from '../orders/order-answers'
import { type Actor, payOrder } from '../orders/orders'
import { amountText } from './amount-text'
import { bookedEntry } from './book-figures'
import { payEntry } from './entry-payments'

export type Linked = Pick<LinkRecord, 'payable_type' | 'payable_id'>

/** An order and its income are one debt. */
function orderOf(shop: Shop, { payable_type: type, payable_id: id }: Linked) {
  if (type === 'order') return orders(shop).get(id)
  const number = entries(shop, 'income').get(id)?.reference_number
  return number ? orders(shop).first((one) => one.order_number === number) : undefined
}

/** What a link asks to be paid, as it stands now; undefined once it was deleted, or came to nothing. */
export function findPayable(shop: Shop, link: Linked) {
  const order = orderOf(shop, link)
  const due = order && openOf(shop, order).open
  if (link.payable_type === 'order') return order && { label: order.order_number, total: order.total, due: due ?? 0 }
  const income = bookedEntry(shop, 'income', link.payable_id)
  if (income?.typed) return { label: entryLabel(income.entry), total: money(income.typed), due: due ?? income.due }
}

export function shownPayable(shop: Shop, link: LinkRecord): PaymentLink['payable'] {
  const { label, total } = findPayable(shop, link) ?? link.payable
  return { type: link.payable_type, label, total }
}

/** What the customer has paid by hand and nobody has checked yet. He isn't asked for it again. */
function awaitedFor(shop: Shop, link: Linked) {
  const { payable_type, payable_id } = link
  const order = orderOf(shop, link)?.order_number
  const found = pendingClaims(shop).filter(
    ({ payable: { type, id, label }, correction_id }) =>
      !correction_id && ((type === payable_type && id === payable_id) || (type === 'order' && label === order)),
  )
  return sum(found.map(({ amount }) => amount))
}

export const dueOf = (shop: Shop, link: Linked) => cents((findPayable(shop, link)?.due ?? 0) - awaitedFor(shop, link))

/** What it asks for: never more than is still due. What was paid by it stays. */
export const askedBy = (shop: Shop, link: LinkRecord) =>
  whyClosed(shop, link) ? link.amount : money(Math.min(cents(link.amount), dueOf(shop, link)))

export const isOver = (shop: Shop, { status, expires_at }: LinkRecord) =>
  status !== 'paid' && expires_at !== null && new Date(expires_at) <= shop.now()

export const addressOf = (call: PublicCall, { token }: LinkRecord) =>
  `${siteOf(call)}/api/v1/public/payment-links/${token}`

const WAITS = 'A payment for this awaits approval.'
const COLLECTED = 'Its courier has collected the money already.'
const SETTLED = 'Nothing is owed for this any more.'

/** What its buyer reads instead: he has done his part. */
export const TO_BUYER: Record<string, string> = {
  [WAITS]: 'Thank you. The shop is checking your payment.',
  [COLLECTED]: 'Thank you. Paid to the courier.',
  [SETTLED]: 'Thank you. Nothing is owed any more.',
}

/** Why a link can no longer be paid; null while it can. */
export function whyClosed(shop: Shop, link: LinkRecord) {
  if (link.status === 'paid') return 'This payment link has already been paid.'
  if (link.status === 'cancelled') return 'This payment link has been cancelled.'
  if (link.status === 'awaiting_verification') return WAITS
  if (link.status === 'expired' || isOver(shop, link)) return 'This payment link has expired.'
  if (dueOf(shop, link) > 0) return null
  if (awaitedFor(shop, link) > 0) return WAITS
  const order = orderOf(shop, link)
  return order && openOf(shop, order).held > 0 ? COLLECTED : SETTLED
}

export function checkOpen(shop: Shop, link: LinkRecord) {
  const reason = whyClosed(shop, link)
  if (reason) throw invalid(reason)
}

function settled(shop: Shop, link: LinkRecord, at = shop.stamp()) {
  Object.assign(link, { status: 'paid', paid_at: at })
  const text = `Payment link paid — ${amountText(shop, link.amount)} for ${shownPayable(shop, link).label}`
  notify(shop, 'payment_link.paid', text, { type: 'payment_link', id: link.id })
}

interface Receipt {
  reference?: string | null
  /** When the money came, if not now. */
  at?: string
}

/** Books what came in by a link. A payment by hand waits until somebody has checked it. */
export function pay(shop: Shop, link: LinkRecord, method: PaymentMethodRecord, by: Actor, more: Receipt = {}) {
  checkOpen(shop, link)
  const { payable_type, payable_id: id } = link
  const amount = askedBy(shop, link)
  link.amount = amount
  const isManual = method.type === 'manual'
  if (payable_type === 'order') {
    const order = orders(shop).find(id)
    payOrder(shop, order, { payment_method_id: method.id, amount, ...more }, by)
    if (!isManual) tellBuyer(shop, order, 'payment.received', { amount })
  } else {
    payEntry(
      shop,
      entries(shop, 'income').find(id),
      { method, amount, at: more.at, transaction_ref: more.reference },
      by,
    )
  }
  const [claim] = isManual ? claims(shop).newest() : []
  if (claim) {
    claim.context = 'payment_link'
    Object.assign(link, { status: 'awaiting_verification', claim_id: claim.id })
  } else settled(shop, link, more.at)
}

/** What became of a payment by hand decides about its link. */
export function followClaim(shop: Shop, claimId: number, isApproved: boolean) {
  const link = paymentLinks(shop).first((one) => one.claim_id === claimId)
  if (!link) return
  if (isApproved) settled(shop, link)
  // Meanwhile it may have been cancelled.
  else if (link.status === 'awaiting_verification')
    Object.assign(link, { status: link.sent_at ? 'sent' : 'pending', claim_id: null })
}
