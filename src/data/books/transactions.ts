/*
 * Reads the journal, either a filtered page of transactions or a single one by its id. Both give
 * the same shape, in which the debit and credit lines come along as details, so a row of the list
 * needs no second request for them.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { type Paged, queryString } from '@/data/query'
import { type CashEventKind, type EntryKind, type Named, read, readData } from './accounting'

export interface LedgerLine {
  id: number
  /** The account's name in lower snake case. */
  account: string
  debit: string
  credit: string
}

export interface LedgerTransaction {
  id: number
  occurred_on: string
  type: EntryKind | 'cogs' | 'cogs_reversal' | 'income_reversal' | 'inventory_receipt' | 'capital'
  event: CashEventKind | null
  category: Named | null
  party: Named | null
  amount: string
  reference_number: string | null
  details: LedgerLine[]
  /** The payment methods through which money moved. */
  splits: { method_label: string; amount: string }[]
}

export interface TransactionFilters {
  search?: string
  type?: string
  category_id?: number
  party_id?: number
  date_from?: string
  date_to?: string
  page?: number
}

/** The journal. */
export const useTransactions = (filters: TransactionFilters = {}) =>
  useQuery({
    queryKey: ['transactions', filters],
    // The signal lets a request be aborted once its filters are no longer the current ones.
    queryFn: ({ signal }) => read<Paged<LedgerTransaction>>(`transactions${queryString(filters)}`, signal),
    placeholderData: keepPreviousData,
  })

/**
 * With a null id the query stays disabled, so a view can call this hook before anything is chosen.
 */
export const useTransaction = (id: number | null) =>
  useQuery({
    queryKey: ['transaction', id],
    queryFn: () => readData<LedgerTransaction>(`transactions/${id}`),
    enabled: id !== null,
  })
