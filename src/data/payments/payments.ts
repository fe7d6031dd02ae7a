import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { BOOKS, type CashEventKind } from '@/data/books/accounting'
import { type Paged, queryString } from '@/data/query'
import { get } from '@/lib/api'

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

export interface PaymentFilters {
  search?: string
  direction?: 'in' | 'out'
  payment_method_id?: number
  date_from?: string
  date_to?: string
  page?: number
  per_page?: number
}

/** What changes when money from outside is recorded: the books, and the order or the link that it was for. */
export const RECEIVED = [...BOOKS, ['payment-links'], ['orders']]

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
