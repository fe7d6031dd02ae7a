import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { answerOrLook, failedOrLost } from '@/data/lost-answer'
import { type List, type Paged, queryString, useChange } from '@/data/query'
import { findMade, type Unpromised } from '@/data/unpromised'
import { patch, post, remove } from '@/lib/api'
import { BOOKS, type EntryKind, type Named, ROOT, read, readData } from './accounting'
import { hasDue } from './accounting-rules'

/** One part of a payment as it is sent. Parts of 0 are left out. */
export interface PaymentSplit {
  payment_method_id?: number
  amount: number
  /** Both only for manual methods. */
  proof_media_id?: number
  transaction_ref?: string
}

/** One part of a payment as it is stored. */
export interface RecordedSplit {
  payment_method_id: number
  amount: string
  method_label: string
}

/** An income or an expense. */
export interface AccountingEntry {
  id: number
  reference_number: string | null
  /** Of an income. */
  received_on?: string
  /** Of an expense. */
  paid_on?: string
  total: string
  paid: string
  due: string
  status: 'pending' | 'partial' | 'paid'
  note: string | null
  category: Named | null
  party: Named | null
  splits: RecordedSplit[]
  /** A payment by hand waits until somebody has checked it. Meanwhile the entry can't be changed. */
  awaits_approval?: boolean
  can_edit: boolean
  can_delete: boolean
}

/** Both kinds stand together in the log, where `id` is unique only within its type. */
export interface AccountingLogEntry extends AccountingEntry {
  type: EntryKind
  date: string
  created_at: string
}

export interface EntryInput {
  category_id?: number
  total: number
  splits: PaymentSplit[]
  party_id?: number
  note?: string
  /** The date is sent by an update only, each kind under its own name. */
  received_on?: string
  paid_on?: string
}

export interface AccountingLogFilters {
  search?: string
  category_id?: number
  party_id?: number
  date_from?: string
  date_to?: string
  status?: AccountingEntry['status']
  type?: EntryKind
}

export const useIncomes = (page = 1, perPage = 20, search?: string) =>
  useQuery({
    queryKey: ['incomes', page, perPage, search || null],
    queryFn: () => read<Paged<AccountingEntry>>(`incomes${queryString({ page, per_page: perPage, search })}`),
    placeholderData: keepPreviousData,
  })

export const useExpenses = (page = 1, perPage = 20, search?: string) =>
  useQuery({
    queryKey: ['expenses', page, perPage, search || null],
    queryFn: () => read<Paged<AccountingEntry>>(`expenses${queryString({ page, per_page: perPage, search })}`),
    placeholderData: keepPreviousData,
  })

export const useCreateIncome = () =>
  useChange(
    async (entry: EntryInput, request_key) => {
      const answer = await post<Unpromised<AccountingEntry>>(`${ROOT}/incomes`, { ...entry, request_key })
      return findMade(
        answer,
        () => read<List<AccountingEntry>>('incomes'),
        ({ total, party }) => Number(total) === entry.total && party?.id === entry.party_id,
      )
    },
    BOOKS,
    { done: 'Income recorded', failed: 'Failed to record income' },
  )

export const useCreateExpense = () =>
  useChange(
    async (entry: EntryInput, request_key) => {
      const answer = await post<Unpromised<AccountingEntry>>(`${ROOT}/expenses`, { ...entry, request_key })
      return answer?.data ?? null
    },
    BOOKS,
    { done: 'Expense recorded', failed: 'Failed to record expense' },
  )

export interface EntryUpdate extends EntryInput {
  id: number
  /** What was paid when the correction began. It is refused once that has changed, or it would undo a payment. */
  paid_before: number
}

/** A correction with a payment by hand changes nothing until somebody has checked that payment. */
const correctedText = (answer: Unpromised<AccountingEntry>, updated: string) =>
  answer?.data?.awaits_approval ? 'Correction saved. It counts once its payment is approved.' : updated

export const useUpdateIncome = () =>
  useChange(
    ({ id, ...entry }: EntryUpdate, request_key) =>
      patch<Unpromised<AccountingEntry>>(`${ROOT}/incomes/${id}`, { ...entry, request_key }),
    BOOKS,
    { done: (answer) => correctedText(answer, 'Income updated'), failed: 'Failed to record income' },
  )

export const useUpdateExpense = () =>
  useChange(
    ({ id, ...entry }: EntryUpdate, request_key) =>
      patch<Unpromised<AccountingEntry>>(`${ROOT}/expenses/${id}`, { ...entry, request_key }),
    BOOKS,
    { done: (answer) => correctedText(answer, 'Expense updated'), failed: 'Failed to record expense' },
  )

export const useDeleteCashEntry = () =>
  useChange(
    ({ type, id }: { type: EntryKind; id: number }) =>
      answerOrLook(remove(`${ROOT}/${type === 'income' ? 'incomes' : 'expenses'}/${id}`), async () => {
        const { data } = await read<List<AccountingLogEntry>>(`log${queryString({ type })}`)
        return !data.some((entry) => entry.id === id) && null
      }),
    BOOKS,
    { done: 'Entry deleted', failed: failedOrLost('Could not delete this entry') },
  )

interface EntryPayment {
  id: number
  body: { splits: PaymentSplit[] }
}

const PAYMENT_WORDS = { done: 'Payment recorded', failed: 'Failed to record payment' }

/** Pays off part or all of what is due. */
export const useRecordIncomePayment = () =>
  useChange(
    ({ id, body }: EntryPayment, request_key) => post(`${ROOT}/incomes/${id}/payments`, { ...body, request_key }),
    BOOKS,
    PAYMENT_WORDS,
  )

export const useRecordExpensePayment = () =>
  useChange(
    ({ id, body }: EntryPayment, request_key) => post(`${ROOT}/expenses/${id}/payments`, { ...body, request_key }),
    BOOKS,
    PAYMENT_WORDS,
  )

export const useIncomeSummary = () =>
  useQuery({
    queryKey: ['summary', 'income'],
    queryFn: () =>
      readData<{ total_income: string; collected: string; receivable: string; records: number }>(
        'summary?scope=income',
      ),
  })

export const useExpenseSummary = () =>
  useQuery({
    queryKey: ['summary', 'expense'],
    queryFn: () =>
      readData<{ total_expense: string; paid: string; payable: string; records: number }>('summary?scope=expense'),
  })

export const useAccountingLog = (filters: AccountingLogFilters = {}) =>
  useQuery({
    queryKey: ['accounting-log', filters],
    queryFn: ({ signal }) => read<List<AccountingLogEntry>>(`log${queryString(filters)}`, signal),
    placeholderData: keepPreviousData,
    // It is the shop's whole history. What is changed here reads it anew at once.
    staleTime: 60_000,
  })

/** The entries of one kind on one day. They are read only when a correction asks for them, which begins with the newest. */
export const useEntriesOfDay = (type: EntryKind, day = '') =>
  useQuery({
    queryKey: ['accounting-log', 'day', type, day],
    queryFn: () => read<List<AccountingLogEntry>>(`log${queryString({ date_from: day, date_to: day, type })}`),
    enabled: false,
  })

const stillDue = async (type: EntryKind) => {
  const found = await Promise.all(
    ['pending', 'partial'].map((status) => read<List<AccountingLogEntry>>(`log${queryString({ status, type })}`)),
  )
  return found
    .flatMap(({ data }) => data)
    .filter(hasDue)
    .sort((a, b) => b.date.localeCompare(a.date))
}

/** Every income or expense that can be paid, read anew each time that somebody is `asking`. */
export const useEntriesDue = (type: EntryKind, asking: boolean) =>
  useQuery({ queryKey: ['accounting-log', 'due', type], queryFn: () => stillDue(type), enabled: asking })
