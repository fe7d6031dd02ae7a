/*
 * Lets a customer pay a shop through a link whose token is the only key to it. The GET page offers
 * the shop's methods, each with its id and the asked sum in the address; the POST compares that
 * sum with what the link asks now before it records anything. A manual method takes two POSTs, the
 * second with a transaction number. Orders get their link from paymentPage, which uses an open one
 * again where it can.
 */
import { isOffered } from '@/data/payments/payment-contexts'
import { formatPhone } from '@/ui/format'
import type { PublicCall } from '../core/call'
import { define } from '../core/module'
import { money } from '../core/money'
import { leadTo, page } from '../core/page'
import { invalid, notFound } from '../core/refusal'
import type { Shop } from '../core/world'
import { amountText } from '../engines/books/amount-text'
import { addressOf, askedBy, dueOf, pay, shownPayable, TO_BUYER, whyClosed } from '../engines/books/link-payments'
import type { OrderRecord } from '../records/orders'
import { addLink, paymentLinks } from '../records/payment-links'
import { paymentMethods } from '../records/payment-methods'

/**
 * Searches the links of each shop in turn, because the token is all that the address tells; the
 * shop follows from where the link is found. Both handlers call it first, so an unknown token ends
 * in notFound.
 */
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
  const title = `${amountText(shop, amount)} for ${shownPayable(shop, link).label}`
  const reason = whyClosed(shop, link)
  if (reason) return page({ title, text: TO_BUYER[reason] ?? reason })
  const methods = paymentMethods(shop).where((method) => isOffered(method, 'payment_link'))
  // The sum goes into the address as text, so that payPublic can tell whether the customer saw the
  // same sum that is asked when he presses.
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
  // Worked out afresh on each POST. The query's sum is only compared with it, as exact text, and
  // never used as the sum to pay.
  const amount = askedBy(shop, link)
  // Pressed a second time, or after the sum has changed, it changes nothing: the page says how the link stands.
  if (whyClosed(shop, link) || call.query.text('amount') !== amount) return leadTo(address.pathname)
  const method = paymentMethods(shop).find(call.query.number('method'))
  // The page may be older than the shop's last change.
  if (!isOffered(method, 'payment_link')) throw invalid(`${method.label} is no longer offered. Pay another way.`)
  // Without a number nothing is recorded yet: the customer gets the account to send to and a form.
  // Its address repeats the query, so the next POST has the same method and sum and comes past
  // this step.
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
  // Money text like the sums of links, so that the two can be compared with ===.
  const amount = money(toPay(shop, order))
  // A link is used again only if it is open and asks exactly what is due now. With 300.00 due, one
  // that asks 500.00 is passed over and a new link is added.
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
      // A body that can't be read as a form counts as an empty one, which leads to the same page
      // as a missing number.
      const filled = await call.request.formData().catch(() => new FormData())
      // The body is awaited before this function is returned. payPublic itself awaits nothing, so
      // no other request comes between its checks and the payment.
      return () => payPublic(call, String(filled.get('reference') ?? '').trim())
    },
  },
})
