import { keepPreviousData, useQuery, useQueryClient } from '@tanstack/react-query'
import { BOOKS, type CashEventKind } from '@/data/books/accounting'
import { changeRow } from '@/data/change-row'
import { answerOrLook, failedOrLost } from '@/data/lost-answer'
import { type ChangeWords, type List, type One, type Paged, queryString, useChange, WALLET } from '@/data/query'
import { get, patch, post, remove } from '@/lib/api'
import type { PaymentGateway } from './payment-gateways'

export interface PaymentMethodConfig {
  /** Of a manual method: a bank account or a mobile wallet that the payer pays into by hand. */
  sub_type?: 'bank' | 'mfs'
  account_name?: string
  account_number?: string
  branch_name?: string | null
  routing_number?: string | null
  instructions?: string | null
  /** Of a gateway. */
  gateway_slug?: PaymentGateway
  sandbox?: boolean
}

/** A way in which the store takes money, and where it is offered. */
export interface PaymentMethod {
  id: number
  type: 'cash' | 'cod' | 'manual' | 'gateway'
  label: string
  logo_url: string | null
  is_active: boolean
  sort_order: number
  context_pos: boolean
  context_online_order: boolean
  context_payment_link: boolean
  context_income: boolean
  config: PaymentMethodConfig
}

export type PaymentContext = 'pos' | 'online_order' | 'payment_link' | 'income' | 'expense'

export interface PaymentMethodInput extends Omit<PaymentMethod, 'id' | 'logo_url' | 'sort_order' | 'config'> {
  logo_media_id?: number | null
  sort_order?: number
  /** `credentials` only when new values were typed; a secret left blank keeps the stored one. */
  config: PaymentMethodConfig & { credentials?: Record<string, string> }
}

/** A request to pay that the customer opens on a public page. */
export interface PaymentLink {
  id: number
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

/** One movement of money, in or out. */
export interface PaymentRecord {
  occurred_on: string
  direction: 'in' | 'out'
  amount: string
  method: { label: string }
  party: { name: string } | null
  category: { name: string } | null
  event: CashEventKind
  reference_number: string | null
}

export interface PaymentsSummary {
  in: string
  out: string
  count: number
}

/** A payment by a manual method, which counts nowhere until it is approved. */
export interface ManualPaymentClaim {
  id: number
  payable: { label: string }
  context: 'pos' | 'income' | 'expense' | 'order_payment' | 'payment_link'
  status: 'pending' | 'approved' | 'rejected'
  amount: string
  payment_method: { label: string }
  transaction_ref: string | null
  proof_url: string | null
  proof_mime: string | null
  created_at: string
  reviewed_at: string | null
  review_note: string | null
}

export interface PaymentLinkFilters {
  search?: string
  status?: PaymentLink['status']
  gateway?: NonNullable<PaymentLink['gateway']>
  payable_type?: PaymentLink['payable_type']
  payable_id?: number
  page?: number
  per_page?: number
}

export interface PaymentFilters {
  search?: string
  direction?: 'in' | 'out'
  payment_method_id?: number
  date_from?: string
  date_to?: string
  page?: number
  per_page?: number
}

const METHODS = '/v1/accounting/payment-methods'
const LINKS = '/v1/accounting/payment-links'
const CLAIMS = '/v1/accounting/manual-claims'

/** What changes when money from outside is recorded: the books, and the order or the link that it was for. */
const RECEIVED = [...BOOKS, ['payment-links'], ['orders']]

const methodsKey = (context: PaymentContext | undefined, all: boolean) => ['payment-methods', context ?? null, all]

/** The methods offered in a context, or every method, inactive ones too, with `all`. */
export const usePaymentMethods = (context?: PaymentContext, all = false) =>
  useQuery({
    queryKey: methodsKey(context, all),
    queryFn: () => get<List<PaymentMethod>>(`${METHODS}${queryString(all ? { all } : { context })}`),
  })

const METHODS_READ = [['payment-methods']]

// What is sent may hold the credentials of a gateway.

export const useCreatePaymentMethod = (words: ChangeWords<PaymentMethodInput, One<PaymentMethod>> = {}) =>
  useChange(
    (body: PaymentMethodInput, request_key) => post<One<PaymentMethod>>(METHODS, { ...body, request_key }),
    METHODS_READ,
    { ...words, secret: true },
  )

export interface PaymentMethodChange {
  id: number
  body: Partial<PaymentMethodInput>
}

export function useUpdatePaymentMethod(words: ChangeWords<PaymentMethodChange, unknown> = {}) {
  const cache = useQueryClient()
  return useChange(
    async ({ id, body }: PaymentMethodChange) => {
      await patch(`${METHODS}/${id}`, body)
      // Not the settings of a gateway: what was typed there is secret.
      const { config, logo_media_id, ...seen } = body
      changeRow(cache, methodsKey(undefined, true), (row: PaymentMethod) => row.id === id, seen)
    },
    METHODS_READ,
    { ...words, secret: true },
  )
}

interface PaymentMethodMove {
  method: PaymentMethod
  direction: 'up' | 'down'
  /** What has to be stored, in turn. */
  places: Pick<PaymentMethod, 'id' | 'sort_order'>[]
}

export const useMovePaymentMethod = () =>
  useChange(
    async ({ places }: PaymentMethodMove) => {
      for (const { id, sort_order } of places) await patch(`${METHODS}/${id}`, { sort_order })
    },
    METHODS_READ,
    {
      done: (_, { method, direction }) => `${method.label} moved ${direction}`,
      failed: 'Failed to reorder payment methods',
    },
  )

/** Takes it out of use. What was paid through it keeps its name. */
export const useDeletePaymentMethod = (words?: ChangeWords<PaymentMethod, unknown>) =>
  useChange(({ id }: PaymentMethod) => remove(`${METHODS}/${id}`), METHODS_READ, {
    done: (_, { label }) => `${label} deactivated`,
    failed: 'Failed to deactivate payment method',
    ...words,
  })

export const useRevealGatewayCredentials = () =>
  useChange(
    (id: number) => post<One<{ credentials: Record<string, string> }>>(`${METHODS}/${id}/reveal-credentials`),
    [],
    { failed: 'Failed to reveal credentials', secret: true },
  )

export const usePaymentLinks = (filters: PaymentLinkFilters = {}) =>
  useQuery({
    queryKey: ['payment-links', filters],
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

export const usePayments = (filters: PaymentFilters = {}) =>
  useQuery({
    queryKey: ['payments', filters],
    queryFn: () => get<Paged<PaymentRecord>>(`/v1/accounting/payments${queryString(filters)}`),
    placeholderData: keepPreviousData,
  })

export const usePaymentsSummary = (filters: PaymentFilters = {}) =>
  useQuery({
    queryKey: ['payments', 'summary', filters],
    queryFn: () => get<PaymentsSummary>(`/v1/accounting/payments/summary${queryString(filters)}`),
    placeholderData: keepPreviousData,
  })

const getClaims = (status: ManualPaymentClaim['status']) => get<List<ManualPaymentClaim>>(`${CLAIMS}?status=${status}`)

export const useManualPaymentClaims = (status: ManualPaymentClaim['status'] = 'pending') =>
  useQuery({ queryKey: ['manual-payment-claims', status], queryFn: () => getClaims(status) })

/** A claim is reviewed only once. Where the answer gets lost, the reviewed ones tell whether it was. */
const review = (claimId: number, answer: Promise<unknown>, status: ManualPaymentClaim['status']) =>
  answerOrLook(answer, async () => (await getClaims(status)).data.some(({ id }) => id === claimId) && null)

export const useApproveManualPaymentClaim = () =>
  useChange((id: number) => review(id, post(`${CLAIMS}/${id}/approve`), 'approved'), RECEIVED, {
    done: 'Claim approved — the payment has been posted.',
    failed: failedOrLost('Failed to approve claim'),
  })

export const useRejectManualPaymentClaim = () =>
  useChange(
    ({ id, note }: { id: number; note?: string }) =>
      review(id, post(`${CLAIMS}/${id}/reject`, { note: note || undefined }), 'rejected'),
    RECEIVED,
    { done: 'Claim rejected', failed: failedOrLost('Failed to reject claim') },
  )
