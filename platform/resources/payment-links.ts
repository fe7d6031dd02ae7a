import { isOffered } from '@/data/payments/payment-contexts'
import type { PaymentLink, PaymentLinkInput } from '@/data/payments/payments'
import { formatPhone } from '@/ui/format'
import { trail } from '../core/activity'
import type { Call, PublicCall } from '../core/call'
import { groupBy } from '../core/group'
import { define } from '../core/module'
import { cents, money, sum } from '../core/money'
import { leadTo, page } from '../core/page'
import { matches, paged } from '../core/query'
import { invalid, notFound, wrongField } from '../core/refusal'
import * as s from '../core/shape'
import { momentOf } from '../core/shop-time'
import type { Shop } from '../core/world'
import { amountText } from '../engines/books/amount-text'
import { bookedEntry } from '../engines/books/book-figures'
import { payEntry } from '../engines/books/entry-payments'
import { openOf } from '../engines/delivery/courier-cash'
import { tellBuyer } from '../engines/messages/buyer-messages'
import { sendNow } from '../engines/messages/messages'
import { notify } from '../engines/messages/notifications'
import { siteOf } from '../engines/orders/order-answers'
import { type Actor, checkKept, payOrder } from '../engines/orders/orders'
import { entries, entryLabel } from '../records/books'
import { claims, pendingClaims } from '../records/claims'
import { type OrderRecord, orders } from '../records/orders'
import { addLink, type LinkRecord, paymentLinks } from '../records/payment-links'
import { type PaymentMethodRecord, paymentMethods } from '../records/payment-methods'

type Linked = Pick<LinkRecord, 'payable_type' | 'payable_id'>

/** An order and its income are one debt. */
function orderOf(shop: Shop, { payable_type: type, payable_id: id }: Linked) {
  if (type === 'order') return orders(shop).get(id)
  const number = entries(shop, 'income').get(id)?.reference_number
  return number ? orders(shop).first((one) => one.order_number === number) : undefined
}

/** What a link asks to be paid, as it stands now; undefined once it was deleted, or came to nothing. */
function findPayable(shop: Shop, link: Linked) {
  const order = orderOf(shop, link)
  const due = order && openOf(shop, order).open
  if (link.payable_type === 'order') return order && { label: order.order_number, total: order.total, due: due ?? 0 }
  const income = bookedEntry(shop, 'income', link.payable_id)
  if (income?.typed) return { label: entryLabel(income.entry), total: money(income.typed), due: due ?? income.due }
}

function payableOf(shop: Shop, link: LinkRecord): PaymentLink['payable'] {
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

const dueOf = (shop: Shop, link: Linked) => cents((findPayable(shop, link)?.due ?? 0) - awaitedFor(shop, link))

/** What it asks for: never more than is still due. What was paid by it stays. */
const askedBy = (shop: Shop, link: LinkRecord) =>
  whyClosed(shop, link) ? link.amount : money(Math.min(cents(link.amount), dueOf(shop, link)))

const isOver = (shop: Shop, { status, expires_at }: LinkRecord) =>
  status !== 'paid' && expires_at !== null && new Date(expires_at) <= shop.now()

const addressOf = (call: PublicCall, { token }: LinkRecord) => `${siteOf(call)}/api/v1/public/payment-links/${token}`

function show(call: Call, link: LinkRecord): PaymentLink {
  const { shop } = call
  const { token: _, claim_id: __, payable_id: ___, ...shown } = link
  return {
    ...shown,
    amount: askedBy(shop, link),
    payable: payableOf(shop, link),
    is_expired: isOver(shop, link),
    public_url: addressOf(call, link),
  }
}

function filtered({ shop, query }: Call) {
  const [search, status, gateway, type] = ['search', 'status', 'gateway', 'payable_type'].map(query.text)
  const payable = query.number('payable_id')
  return paymentLinks(shop)
    .newest()
    .filter(
      (link) =>
        (!status || link.status === status) &&
        (!gateway || link.gateway === gateway) &&
        (!type || link.payable_type === type) &&
        (!payable || link.payable_id === payable) &&
        (!search || matches(search, payableOf(shop, link).label, link.customer_phone, link.customer_email)),
    )
}

/** What links may still bring in. Several for one order or income are one debt, which may have been paid otherwise. */
const outstandingOf = (shop: Shop, open: LinkRecord[]) =>
  sum(
    groupBy(open, (link) => `${link.payable_type} ${link.payable_id}`).map(([, links]) =>
      Math.min(sum(links.map((link) => link.amount)), findPayable(shop, links[0])?.due ?? 0),
    ),
  )

const OPEN: PaymentLink['status'][] = ['pending', 'sent', 'awaiting_verification']

const subject = ({ id }: LinkRecord) => ({ type: 'payment_link', id })

/** Whoever works on orders asks for their money as well. All other links belong to those who look after payments. */
function checkRight({ can, need }: Call, type: string | undefined, action: 'view' | 'create' | 'update') {
  const ofOrders = action === 'view' ? 'sales.view' : 'sales.orders.update'
  if (type !== 'order' || !can(ofOrders)) need(`accounting.payments.${action}`)
}

const linkBody = s.body<PaymentLinkInput>({
  payable_type: s.oneOf(['order', 'income']),
  payable_id: s.id,
  amount: s.amount,
  customer_phone: s.maybe(s.text),
  customer_email: s.maybe(s.text),
})

const paidBody = s.body({ reference: s.maybe(s.text), paid_on: s.maybe(s.day) })

function create(call: Call) {
  const { shop } = call
  const { payable_type, payable_id, amount, customer_phone, customer_email } = call.read(linkBody)
  checkRight(call, payable_type, 'create')
  if (!(cents(amount) > 0)) throw wrongField('amount', 'Enter an amount greater than 0.')
  const link = { payable_type, payable_id: Number(payable_id), amount: money(amount) }
  if (payable_type === 'order') checkKept(orders(shop).find(link.payable_id))
  const payable = findPayable(shop, link)
  if (!payable) throw notFound(`This ${payable_type}`)
  const { label, total } = payable
  const made = addLink(shop, {
    ...link,
    payable: { label, total },
    customer_phone: customer_phone ?? null,
    customer_email: customer_email ?? null,
  })
  trail(call, 'created', subject(made), {}, { amount: made.amount, payable: label })
  const text = `Payment link requested — ${amountText(shop, made.amount)} for ${label}`
  notify(shop, 'payment_link.requested', text, { type: 'payment_link', id: made.id })
  return { data: show(call, made) }
}

const WAITS = 'A payment for this awaits approval.'
const COLLECTED = 'Its courier has collected the money already.'
const SETTLED = 'Nothing is owed for this any more.'

/** What its buyer reads instead: he has done his part. */
const TO_BUYER: Record<string, string> = {
  [WAITS]: 'Thank you. The shop is checking your payment.',
  [COLLECTED]: 'Thank you. Paid to the courier.',
  [SETTLED]: 'Thank you. Nothing is owed any more.',
}

/** Why a link can no longer be paid; null while it can. */
function whyClosed(shop: Shop, link: LinkRecord) {
  if (link.status === 'paid') return 'This payment link has already been paid.'
  if (link.status === 'cancelled') return 'This payment link has been cancelled.'
  if (link.status === 'awaiting_verification') return WAITS
  if (link.status === 'expired' || isOver(shop, link)) return 'This payment link has expired.'
  if (dueOf(shop, link) > 0) return null
  if (awaitedFor(shop, link) > 0) return WAITS
  const order = orderOf(shop, link)
  return order && openOf(shop, order).held > 0 ? COLLECTED : SETTLED
}

function checkOpen(shop: Shop, link: LinkRecord) {
  const reason = whyClosed(shop, link)
  if (reason) throw invalid(reason)
}

function send(call: Call) {
  const { shop, user } = call
  const link = paymentLinks(shop).find(call.id)
  checkRight(call, link.payable_type, 'update')
  checkOpen(shop, link)
  const to = { sms: link.customer_phone, email: link.customer_email }
  if (!to.sms && !to.email) throw invalid('This link has neither a phone number nor an email address to go to.')
  const message = { action: 'payment_link.requested', to, values: { payment_url: addressOf(call, link) } } as const
  sendNow(shop, message, [to.sms ? 'sms' : 'email'], user.name)
  if (link.status === 'pending') link.status = 'sent'
  link.sent_at = shop.stamp()
  return { data: show(call, link) }
}

function settled(shop: Shop, link: LinkRecord, at = shop.stamp()) {
  Object.assign(link, { status: 'paid', paid_at: at })
  const text = `Payment link paid — ${amountText(shop, link.amount)} for ${payableOf(shop, link).label}`
  notify(shop, 'payment_link.paid', text, { type: 'payment_link', id: link.id })
}

interface Receipt {
  reference?: string | null
  /** When the money came, if not now. */
  at?: string
}

/** Books what came in by a link. A payment by hand waits until somebody has checked it. */
function pay(shop: Shop, link: LinkRecord, method: PaymentMethodRecord, by: Actor, more: Receipt = {}) {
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

function findPublic({ world, params }: PublicCall) {
  for (const shop of world.shops.values()) {
    const link = paymentLinks(shop).first((one) => one.token === params.token)
    if (link) return { shop, link }
  }
  throw notFound('This payment link')
}

/** The page on which a customer pays. */
function publicPage(call: PublicCall) {
  const { shop, link } = findPublic(call)
  const amount = askedBy(shop, link)
  const title = `${amountText(shop, amount)} for ${payableOf(shop, link).label}`
  const reason = whyClosed(shop, link)
  if (reason) return page({ title, text: TO_BUYER[reason] ?? reason })
  const methods = paymentMethods(shop).where((method) => isOffered(method, 'payment_link'))
  const actions = methods.map(({ id, label }) => ({
    label: `Pay by ${label}`,
    address: `?method=${id}&amount=${amount}`,
  }))
  const text = actions.length > 0 ? 'Choose how you pay. No money moves here.' : 'Please call the shop to pay.'
  return page({ title, text, actions })
}

/** Takes a payment of the sum that its page has shown. What was sent by hand is known by its transaction number. */
function payPublic(call: PublicCall, reference: string) {
  const { shop, link } = findPublic(call)
  const address = new URL(call.request.url)
  const amount = askedBy(shop, link)
  // Pressed a second time, or after the sum has changed, it changes nothing: the page says how the link stands.
  if (whyClosed(shop, link) || call.query.text('amount') !== amount) return leadTo(address.pathname)
  const method = paymentMethods(shop).find(call.query.number('method'))
  // The page may be older than the shop's last change.
  if (!isOffered(method, 'payment_link')) throw invalid(`${method.label} is no longer offered. Pay another way.`)
  if (method.type === 'manual' && !reference) {
    const { sub_type, account_name, account_number = '', branch_name, routing_number, instructions } = method.config
    const number = sub_type === 'mfs' ? formatPhone(account_number) : account_number
    return page({
      title: `Send ${amountText(shop, amount)} by ${method.label}`,
      text: [account_name, number, branch_name, routing_number, instructions].filter(Boolean).join('\n'),
      fields: [{ name: 'reference', label: 'Transaction number' }],
      actions: [{ label: 'I have sent it', address: address.search }],
    })
  }
  pay(shop, link, method, null, { reference: reference || null })
  return leadTo(address.pathname)
}

const linkedTo = ({ id }: OrderRecord) => ({ payable_type: 'order', payable_id: id }) as const

/** What an order's buyer can still pay by a link. */
export const toPay = (shop: Shop, order: OrderRecord) => (order.status === 'draft' ? 0 : dueOf(shop, linkedTo(order)))

/** The page on which he pays it. */
export function paymentPage(call: PublicCall, shop: Shop, order: OrderRecord) {
  const amount = money(toPay(shop, order))
  const open = paymentLinks(shop).first(
    (link) =>
      link.payable_id === order.id &&
      link.payable_type === 'order' &&
      !whyClosed(shop, link) &&
      askedBy(shop, link) === amount,
  )
  const payable = { label: order.order_number, total: order.total }
  return addressOf(call, open ?? addLink(shop, { ...linkedTo(order), payable, amount }))
}

export default define({
  open: {
    'GET /v1/public/payment-links/{token}': publicPage,
    'POST /v1/public/payment-links/{token}': async (call) => {
      const filled = await call.request.formData().catch(() => new FormData())
      return () => payPublic(call, String(filled.get('reference') ?? '').trim())
    },
  },
  routes: {
    'GET /v1/accounting/payment-links': (call) => {
      checkRight(call, call.query.text('payable_type'), 'view')
      const { data, meta } = paged(filtered(call), call.query)
      return { data: data.map((link) => show(call, link)), meta }
    },
    'GET /v1/accounting/payment-links/summary': (call) => {
      const found = filtered(call)
      const open = found.filter((link) => OPEN.includes(link.status) && !isOver(call.shop, link))
      return {
        total: found.length,
        open: open.length,
        outstanding: money(outstandingOf(call.shop, open)),
        paid: found.filter((link) => link.status === 'paid').length,
        awaiting_verification: found.filter((link) => link.status === 'awaiting_verification').length,
      }
    },
    'POST /v1/accounting/payment-links': create,
    'POST /v1/accounting/payment-links/{id}/send': send,
    'POST /v1/accounting/payment-links/{id}/cancel': (call) => {
      const link = paymentLinks(call.shop).find(call.id)
      if (link.status === 'paid') throw invalid('A paid link cannot be cancelled.')
      trail(call, 'updated', subject(link), link, { status: 'cancelled' })
      link.status = 'cancelled'
      return { data: show(call, link) }
    },
    'POST /v1/accounting/payment-links/{id}/mark-paid': (call) => {
      const { shop, user, id } = call
      const { reference, paid_on } = call.read(paidBody)
      const link = paymentLinks(shop).find(id)
      const cash = paymentMethods(shop).first((method) => method.type === 'cash')
      if (!cash) throw notFound('This payment method')
      pay(shop, link, cash, user, { reference, at: momentOf(shop, paid_on) })
      trail(call, 'updated', subject(link), {}, { status: 'paid', reference })
      return { data: show(call, link) }
    },
  },
})
