/*
 * Lists and sums the movements of money in a shop's books, and settles payments by hand that wait
 * for a decision. Both GET routes read through the same filter, so the summary covers exactly the
 * rows that the list pages through. A decision goes through review, which changes the order, the
 * correction or the entry behind the claim first, and marks the claim itself afterwards. A refusal
 * thrown on the way therefore leaves the claim pending.
 */
import type { PaymentRecord } from '@/data/payments/payments'
import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { cents, money, sum } from '../core/money'
import { matches, paged, within } from '../core/query'
import { invalid } from '../core/refusal'
import type { Shop } from '../core/world'
import { amountText, tooMuch } from '../engines/books/amount-text'
import { postTotal } from '../engines/books/book-events'
import { cashPostings, categoryNamed, partyIdOf, partyNamed, referenceOf } from '../engines/books/book-figures'
import { reviewCorrection } from '../engines/books/entry-corrections'
import { payableOf, settleEntry, spendAdvances } from '../engines/books/entry-payments'
import { followClaim } from '../engines/books/link-payments'
import { announcePayment } from '../engines/orders/order-notices'
import { changeOrder, endPaidSale, log } from '../engines/orders/orders'
import { entries } from '../records/books'
import { type ClaimRecord, claims } from '../records/claims'
import { isLost, orders } from '../records/orders'
import { paymentMethods } from '../records/payment-methods'
import { showClaim } from './claims'

/** Every movement of money but the starting cash, once for each method that it went through. */
function filtered({ shop, query }: Call) {
  const [search, direction] = ['search', 'direction'].map(query.text)
  const method = query.number('payment_method_id')
  // A posting paid 300 by one method and 200 by another becomes two rows here. The method filter
  // then keeps or drops each row by itself, while type, date and party are those of the whole
  // posting.
  return cashPostings(shop)
    .flatMap((posting) => posting.splits.map((split) => ({ posting, split })))
    .filter(
      ({ posting, split }) =>
        posting.type !== 'capital' &&
        (!method || split.payment_method_id === method) &&
        within(posting.occurred_on, query.text('date_from'), query.text('date_to')) &&
        matches(
          search,
          referenceOf(posting),
          split.transaction_ref,
          split.method_label,
          posting.note,
          posting.entry?.note,
          partyNamed(shop, partyIdOf(posting))?.name,
          categoryNamed(shop, posting.entry?.category_id)?.name,
        ),
    )
    .map(({ posting, split }): PaymentRecord => {
      // The direction comes from the sign of the posting's cash line, not from the split. It
      // exists only once the record is built, which is why its filter comes after this step.
      const { occurred_on, lines, entry, event } = posting
      return {
        occurred_on,
        direction: (lines.cash ?? 0) > 0 ? 'in' : 'out',
        amount: split.amount,
        method: { label: split.method_label },
        party: partyNamed(shop, partyIdOf(posting)),
        category: categoryNamed(shop, entry?.category_id),
        event,
        reference_number: referenceOf(posting) ?? split.transaction_ref ?? null,
      }
    })
    .filter((payment) => !direction || payment.direction === direction)
}

/** The waiting payment of an order now counts, or is taken off it. What is too much is its buyer's. */
function reviewOrder({ shop, user }: Call, claim: ClaimRecord, isApproved: boolean) {
  // Both refusals below hold for approval only. Rejecting stays possible for a deleted or lost
  // order, and that is the way out which their messages name.
  const order = orders(shop).find(claim.payable.id)
  if (isApproved && order.archived_at) {
    throw invalid(
      `Order ${order.order_number} is deleted. Restore it first, or send the money back and reject this payment.`,
    )
  }
  if (isApproved && isLost(order)) {
    throw invalid(`Order ${order.order_number} was ${order.status}. Send the money back, then reject this payment.`)
  }
  changeOrder(shop, order, (next) => {
    // Approval completes the payment in place and dates it now; rejection takes it out of the
    // list. If no payment has this id, the filter finds nothing to remove and the list stays as it
    // was.
    const payment = next.payments.find((one) => one.id === claim.payment_id)
    if (isApproved && payment) Object.assign(payment, { status: 'completed', paid_at: shop.stamp() })
    else next.payments = next.payments.filter((one) => one !== payment)
  })
  const text = `Payment of ${amountText(shop, claim.amount)} ${isApproved ? 'verified' : 'rejected'}`
  log(shop, order, 'payment_recorded', text, user)
  // Comes after changeOrder, so that it sees the payments as they stand after the decision.
  endPaidSale(shop, order, user)
  if (isApproved) announcePayment(shop, order, claim.amount)
}

/** The waiting payment of an income or an expense now counts, from this day on. */
function approveEntry(shop: Shop, { payable, ...claim }: ClaimRecord) {
  // Orders never get here from review. The check narrows the type to the kinds of entry that the
  // books keep.
  if (payable.type === 'order') return
  const { amount, transaction_ref, proof_media_id } = claim
  const entry = entries(shop, payable.type).find(payable.id)
  // An unbilled entry has no total to pay against yet, so the claimed amount is posted as its
  // total, on the entry's own date and with nothing paid. The settlement below then pays it.
  if (claim.is_unbilled) postTotal(shop, entry, { total: amount, paid: [], on: entry.date })
  // Without a party, nobody would owe what is too much.
  else if (!entry.party_id) checkDue(shop, claim, payableOf(shop, entry))
  // Both kinds end here: the total is posted or the due checked first, then the money is settled
  // with the method, number and proof that the claim carries.
  const method = paymentMethods(shop).find(claim.payment_method_id)
  settleEntry(shop, entry, { method, amount, transaction_ref, proof_media_id })
}

/**
 * The due is in cents, so the amount is converted before they are compared. With 45.00 due, 45.00
 * passes and 45.01 is refused.
 */
function checkDue(shop: Shop, { amount }: Pick<ClaimRecord, 'amount'>, due: number) {
  if (cents(amount) > due) throw invalid(`${tooMuch(shop, due)} Reject this payment, or take back another one first.`)
}

/** A payment by hand is reviewed once. */
function review(call: Call, status: 'approved' | 'rejected') {
  const { shop, id, body } = call
  const claim = claims(shop).find(id)
  // Stands before every change, so that a second press can't count the same money twice.
  if (claim.status !== 'pending') throw invalid(`This payment has already been ${claim.status}.`)
  const isApproved = status === 'approved'
  // The order of the cases matters: a claim on an entry may belong to a correction, and that must
  // be asked before the plain case. A correction hears of a rejection too, while a plain entry is
  // left alone by one.
  if (claim.payable.type === 'order') reviewOrder(call, claim, isApproved)
  else if (claim.correction_id) reviewCorrection(shop, claim, isApproved)
  else if (isApproved) approveEntry(shop, claim)
  followClaim(shop, id, isApproved)
  const changes = { status, reviewed_at: shop.stamp(), review_note: body.note ?? null }
  // Written before the claim is changed, while it still holds the old values to set against the
  // new ones.
  trail(call, 'updated', { type: 'manual_payment', id, label: claim.payable.label }, claim, changes)
  const reviewed = claims(shop).change(id, changes)
  const { type, id: entry_id } = claim.payable
  // Runs after the claim has its new status, and after a rejection too. The entry is read with get
  // and ?., so one that is gone gives no party instead of an error.
  if (type === 'expense') spendAdvances(shop, entries(shop, type).get(entry_id)?.party_id)
  return { data: showClaim(call, reviewed) }
}

export default define({
  routes: {
    'GET /v1/accounting/payments': (call) => paged(filtered(call), call.query),
    'GET /v1/accounting/payments/summary': (call) => {
      // Not paged, so the totals cover all that was found. If the query asks for one direction,
      // the other has no rows to add up.
      const found = filtered(call)
      const total = (direction: string) =>
        money(sum(found.filter((payment) => payment.direction === direction).map((payment) => payment.amount)))
      return { in: total('in'), out: total('out'), count: found.length }
    },
    'POST /v1/accounting/manual-claims/{id}/approve': (call) => review(call, 'approved'),
    'POST /v1/accounting/manual-claims/{id}/reject': (call) => review(call, 'rejected'),
  },
})
