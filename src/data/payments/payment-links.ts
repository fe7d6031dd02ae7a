/*
 * Reads payment links and their summary, and creates, sends, cancels or settles them. The reads
 * have keys that begin with "payment-links", so a change that names this prefix refreshes lists
 * and summary alike. Sending also refreshes the wallet, and marking as paid the wider RECEIVED
 * set, because money is recorded then. Where a request key is sent, it comes from useChange as the
 * second argument.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { type ChangeWords, type One, type Paged, queryString, useChange, WALLET } from '@/data/query'
import { get, post } from '@/lib/api'
import type { PaymentGateway } from './payment-gateways'
import { RECEIVED } from './payments'

/** A request to pay that the customer opens on a public page. */
export interface PaymentLink {
  id: number
  /**
   * The total of the order or income itself; the link's own amount is a separate field.
   */
  payable: { type: string; label: string; total: string }
  payable_type: 'order' | 'income'
  amount: string
  /** Null leaves the way of paying to the payer. */
  gateway: PaymentGateway | 'manual' | null
  customer_phone: string | null
  customer_email: string | null
  status: 'pending' | 'sent' | 'awaiting_verification' | 'paid' | 'cancelled' | 'expired'
  is_expired: boolean
  public_url: string
  created_at: string
  expires_at: string | null
  sent_at: string | null
  paid_at: string | null
}

export interface PaymentLinkSummary {
  total: number
  open: number
  /** An amount; the others are counts. */
  outstanding: string
  paid: number
  awaiting_verification: number
}

export interface PaymentLinkInput {
  payable_type: PaymentLink['payable_type']
  payable_id: number
  amount: number
  customer_phone?: string
  customer_email?: string
}

export interface PaymentLinkFilters {
  search?: string
  status?: PaymentLink['status']
  /**
   * Null is left out of the type, so links that leave the way of paying open cannot be filtered
   * for by it.
   */
  gateway?: NonNullable<PaymentLink['gateway']>
  payable_type?: PaymentLink['payable_type']
  payable_id?: number
  page?: number
  per_page?: number
}

const LINKS = '/v1/accounting/payment-links'

/**
 * The filters are part of the key: each combination, page included, has its own cache entry, and
 * the previous one stays on screen while the next loads.
 */
export const usePaymentLinks = (filters: PaymentLinkFilters = {}) =>
  useQuery({
    queryKey: ['payment-links', filters],
    // Reading the signal lets the query library abort a request that is no longer wanted, as when
    // the search text changes while typing.
    queryFn: ({ signal }) => get<Paged<PaymentLink>>(`${LINKS}${queryString(filters)}`, signal),
    // The links of one order never stand in for those of another.
    placeholderData: filters.payable_id ? undefined : keepPreviousData,
  })

export const usePaymentLinksSummary = (filters: PaymentLinkFilters = {}) =>
  useQuery({
    queryKey: ['payment-links', 'summary', filters],
    queryFn: () => get<PaymentLinkSummary>(`${LINKS}/summary${queryString(filters)}`),
    placeholderData: keepPreviousData,
  })

/**
 * Empty contact fields are passed as undefined, so a blank form field does not arrive as an empty
 * text. Callers may replace the words, but then have to give both themselves, as the default is
 * not merged in.
 */
export const useCreatePaymentLink = (
  words: ChangeWords<PaymentLinkInput, One<PaymentLink>> = {
    done: 'Payment link created',
    failed: 'Failed to create payment link',
  },
) =>
  useChange(
    ({ customer_phone, customer_email, ...link }: PaymentLinkInput, request_key) =>
      post<One<PaymentLink>>(LINKS, {
        ...link,
        customer_phone: customer_phone || undefined,
        customer_email: customer_email || undefined,
        request_key,
      }),
    [['payment-links']],
    words,
  )

/** Sends the link to the customer. */
export const useSendPaymentLink = (
  words: ChangeWords<number, unknown> = { done: 'Payment link sent', failed: 'Failed to send link' },
) =>
  useChange(
    (id: number, request_key) => post(`${LINKS}/${id}/send`, { request_key }),
    [['payment-links'], WALLET],
    words,
  )

/**
 * Goes without a request key and refreshes only the links, as no money moves.
 */
export const useCancelPaymentLink = () =>
  useChange((id: number) => post(`${LINKS}/${id}/cancel`), [['payment-links']], {
    done: 'Payment link cancelled',
    failed: 'Failed to cancel link',
  })

/** Records that the link was paid outside the gateway. */
export const useMarkPaidManual = () =>
  useChange(
    ({ id, body }: { id: number; body: { reference: string | null; paid_on: string | null } }, request_key) =>
      post(`${LINKS}/${id}/mark-paid`, {
        reference: body.reference || null,
        paid_on: body.paid_on || null,
        request_key,
      }),
    RECEIVED,
    { done: 'Marked as paid', failed: 'Failed to mark as paid' },
  )
