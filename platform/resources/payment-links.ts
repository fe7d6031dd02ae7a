/*
 * Makes, lists, sends, cancels and settles links that ask for the money of an order or an income.
 * The link record keeps the amount it was made for, while `show` works out what it asks for now,
 * so a link follows payments made by other ways. Sending moves a pending link to sent, and marking
 * it as paid books a payment through the books engine. The list and the summary share one filter,
 * so their figures cover the same links.
 */
import type { PaymentLink, PaymentLinkInput } from '@/data/payments/payment-links'
import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { groupBy } from '../core/group'
import { define } from '../core/module'
import { cents, money, sum } from '../core/money'
import { matches, paged } from '../core/query'
import { invalid, notFound, wrongField } from '../core/refusal'
import * as s from '../core/shape'
import { momentOf } from '../core/shop-time'
import type { Shop } from '../core/world'
import { amountText } from '../engines/books/amount-text'
import { addressOf, askedBy, checkOpen, findPayable, isOver, pay, shownPayable } from '../engines/books/link-payments'
import { sendNow } from '../engines/messages/messages'
import { notify } from '../engines/messages/notifications'
import { checkKept } from '../engines/orders/orders'
import { orders } from '../records/orders'
import { addLink, type LinkRecord, paymentLinks } from '../records/payment-links'
import { paymentMethods } from '../records/payment-methods'

/**
 * Leaves out the token and the internal ids, and works out amount, payable and expiry anew each
 * time. A link made for 1800 shows 500 once 1300 has been paid directly.
 */
function show(call: Call, link: LinkRecord): PaymentLink {
  const { shop } = call
  const { token: _, claim_id: __, payable_id: ___, ...shown } = link
  return {
    ...shown,
    amount: askedBy(shop, link),
    payable: shownPayable(shop, link),
    is_expired: isOver(shop, link),
    public_url: addressOf(call, link),
  }
}

/**
 * A filter that is absent or empty lets all links pass, and those given must all hold. The search
 * looks at the payable's label and the customer's phone and email.
 */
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
        (!search || matches(search, shownPayable(shop, link).label, link.customer_phone, link.customer_email)),
    )
}

/** What links may still bring in. Several for one order or income are one debt, which may have been paid otherwise. */
const outstandingOf = (shop: Shop, open: LinkRecord[]) =>
  sum(
    groupBy(open, (link) => `${link.payable_type} ${link.payable_id}`).map(([, links]) =>
      Math.min(sum(links.map((link) => link.amount)), findPayable(shop, links[0])?.due ?? 0),
    ),
  )

/**
 * The statuses in which a link may still bring in money. Expiry is not among the statuses here, so
 * the summary asks `isOver` as well.
 */
const OPEN: PaymentLink['status'][] = ['pending', 'sent', 'awaiting_verification']

const subject = ({ id }: LinkRecord) => ({ type: 'payment_link', id })

/** Whoever works on orders asks for their money as well. All other links belong to those who look after payments. */
function checkRight({ can, need }: Call, type: string | undefined, action: 'view' | 'create' | 'update') {
  // Viewing order links takes the right to see sales; creating and updating both take the right to
  // change orders. Without a type, as in an unfiltered list, the payments right is needed, because
  // the result may mix orders and incomes.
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
  // The right depends on the kind of payable, so the body has to be read first.
  checkRight(call, payable_type, 'create')
  // Written as a negation so that an amount that is not a number is refused along with zero and
  // negative ones.
  if (!(cents(amount) > 0)) throw wrongField('amount', 'Enter an amount greater than 0.')
  // The id is stored as a number because the list filter compares it with `===`.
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

function send(call: Call) {
  const { shop, user } = call
  const link = paymentLinks(shop).find(call.id)
  checkRight(call, link.payable_type, 'update')
  checkOpen(shop, link)
  const to = { sms: link.customer_phone, email: link.customer_email }
  // An empty phone number or address counts as none.
  if (!to.sms && !to.email) throw invalid('This link has neither a phone number nor an email address to go to.')
  const message = { action: 'payment_link.requested', to, values: { payment_url: addressOf(call, link) } } as const
  // One channel is used: with both a phone number and an email address, only the SMS goes out. If
  // sending throws, status and time below stay as they were.
  sendNow(shop, message, [to.sms ? 'sms' : 'email'], user.name)
  // Only a pending link moves on. One that awaits verification keeps its status when it is sent
  // again, though `sent_at` is renewed.
  if (link.status === 'pending') link.status = 'sent'
  link.sent_at = shop.stamp()
  return { data: show(call, link) }
}

export default define({
  routes: {
    'GET /v1/accounting/payment-links': (call) => {
      // The right is judged by the filter asked for. That suffices, since `payable_type=order`
      // also limits the result to order links.
      checkRight(call, call.query.text('payable_type'), 'view')
      const { data, meta } = paged(filtered(call), call.query)
      return { data: data.map((link) => show(call, link)), meta }
    },
    'GET /v1/accounting/payment-links/summary': (call) => {
      const found = filtered(call)
      // Two open links of 500 for one income with 700 due add 700 to `outstanding`, not 1000, but
      // count as two in `open`.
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
      // The trail gets the record itself as the earlier state, so it has to be written before the
      // status changes.
      trail(call, 'updated', subject(link), link, { status: 'cancelled' })
      link.status = 'cancelled'
      return { data: show(call, link) }
    },
    'POST /v1/accounting/payment-links/{id}/mark-paid': (call) => {
      const { shop, user, id } = call
      const { reference, paid_on } = call.read(paidBody)
      const link = paymentLinks(shop).find(id)
      // The request names no method, so a link marked by hand is booked under the shop's cash
      // method.
      const cash = paymentMethods(shop).first((method) => method.type === 'cash')
      if (!cash) throw notFound('This payment method')
      // Comes before the trail, so that a payment that is refused leaves no entry saying it was
      // paid.
      pay(shop, link, cash, user, { reference, at: momentOf(shop, paid_on) })
      trail(call, 'updated', subject(link), {}, { status: 'paid', reference })
      return { data: show(call, link) }
    },
  },
})
