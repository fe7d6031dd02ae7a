import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { get, patch, post, put, remove } from '@/lib/api'
import { isOwed } from './accounting-rules'
import { latest, useLatest } from './latest'
import { FRAME, type List, type One, type Paged, queryString, useChange } from './query'
import type { ChartData, HealthMetric, PerformanceMetric, Period } from './reports-figures'
import { findMade, type Unpromised } from './unpromised'

export type EntryKind = 'income' | 'expense'

export type CashEventKind =
  'sale' | 'expense' | 'collection' | 'bill_payment' | 'refund' | 'capital' | 'purchase_receipt' | 'restock' | 'cogs'

export type PartyType = 'employee' | 'vendor' | 'supplier' | 'customer' | 'courier' | 'other' | 'manual'

interface Named {
  id: number
  name: string
}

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

/** Whom the store is owed by, or owes. */
export interface Party {
  id: number
  /** Of customers and suppliers that are shown beside the store's own parties. */
  party_id?: number
  name: string
  type: PartyType
  phone: string | null
  /** What the party owes the store. */
  due: string
  /** What the store owes the party. */
  owe: string
  /** Absent or "party" for the store's own parties, which can be edited. */
  source?: string
}

export interface PartyInput {
  name: string
  type: PartyType
  phone?: string
}

export interface SettleInput {
  partyId: number
  direction: 'in' | 'out'
  amount: number
  payment_method_id?: number
  paid_on?: string
  note?: string
}

export interface AccountingCategory extends Named {
  kind: EntryKind
}

/** One row of the cash book. */
export interface CashEvent {
  id: number
  date: string
  created_at: string
  direction: 'in' | 'out'
  amount: string
  event: CashEventKind
  /** Null for an entry typed by hand. */
  reference_number: string | null
  category: Named | null
  party: Named | null
  method: string | null
  note: string | null
  /** The income or expense behind the row; its own date may lie before the row's. */
  entry: { id: number; type: EntryKind; total: string; date?: string } | null
  splits: RecordedSplit[]
}

export interface CashbookFigures {
  total_balance: string
  net_working_capital: string
  total_receivable: string
  total_payable: string
  /** Inside the receivable, not beside it. */
  cod_receivable: string
  today_cash_in: string
  today_cash_out: string
  today_profit: string
  total_cash_in: string
  total_cash_out: string
  today_product_profit: string
  opening_balance: string
  closing_balance: string
  inventory_value: string
}

export interface Cashbook {
  cards: CashbookFigures
  ledger: CashEvent[]
}

export interface CashbookFilters {
  direction?: 'in' | 'out'
  category_id?: number
  party_id?: number
  method?: string
  date_from?: string
  date_to?: string
  search?: string
}

export interface DailyClose {
  counted_amount: string
  variance: string
  computed_closing_balance: string
}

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

export interface AccountingLogFilters {
  search?: string
  category_id?: number
  party_id?: number
  date_from?: string
  date_to?: string
  status?: AccountingEntry['status']
  type?: EntryKind
}

/** The books as of a period: ratios, changes and what is still on its way. */
export interface AccountingDashboard {
  period: Period
  health: Record<'net_margin' | 'gross_margin' | 'expense_ratio' | 'collection_rate' | 'dso' | 'runway', HealthMetric>
  performance: Record<'income' | 'expense' | 'net_profit' | 'collected' | 'orders', PerformanceMetric>
  future_revenue: {
    recognition_point: string
    order_book: {
      total: ValueAndCount
      stages: Record<'not_shipped' | 'in_transit' | 'delivered', ValueAndCount>
      overdue: ValueAndCount
    }
    invoiced: { due: string; with_courier: string }
  }
  position: Record<
    'total_balance' | 'total_receivable' | 'total_payable' | 'inventory_value' | 'net_working_capital',
    string
  >
  charts: Record<'trend' | 'aging' | 'method_balances' | 'income_by_category' | 'expense_by_category', ChartData>
  receivables: OutstandingEntry[]
  payables: OutstandingEntry[]
}

interface ValueAndCount {
  value: string
  count: number
}

export interface OutstandingEntry
  extends Pick<AccountingEntry, 'id' | 'reference_number' | 'note' | 'status' | 'awaits_approval'> {
  date: string
  /** The category's name. */
  category: string | null
  party: { name: string } | null
  days_outstanding: number
  total: string
  due: string
}

/** Every list that an entry, its payments or a settlement may change. */
export const BOOKS = [
  ['incomes'],
  ['expenses'],
  ['parties'],
  ['categories'],
  ['cashbook'],
  ['accounting-log'],
  ['transactions'],
  ['summary'],
  ['accounting-dashboard'],
  ['payments'],
  ['manual-payment-claims'],
  ...FRAME,
]

const ROOT = '/v1/accounting'

const read = <T>(path: string, signal?: AbortSignal) => get<T>(`${ROOT}/${path}`, signal)
const readData = async <T>(path: string, signal?: AbortSignal) => (await read<One<T>>(path, signal)).data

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
      remove(`${ROOT}/${type === 'income' ? 'incomes' : 'expenses'}/${id}`),
    BOOKS,
    { done: 'Entry deleted', failed: 'Could not delete this entry' },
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

/** The store's own parties; `browse` adds its customers and suppliers. */
export const useParties = ({
  browse = false,
  page,
  perPage = 200,
}: {
  browse?: boolean
  page?: number
  perPage?: number
} = {}) =>
  useQuery({
    queryKey: ['parties', { browse, page, perPage }],
    queryFn: () =>
      read<Paged<Party>>(`parties${queryString({ include_customers_suppliers: browse, page, per_page: perPage })}`),
  })

/** One of the store's own parties as it is stored by now. */
export const useLatestParty = (party?: Party) =>
  useLatest(['parties'], party, (row) => latest(`${ROOT}/parties`, row, { per_page: 200 }))

export const useCreateParty = () =>
  useChange(
    (party: PartyInput, request_key) => post<One<Party>>(`${ROOT}/parties`, { ...party, request_key }),
    [['parties']],
    { done: 'Party created', failed: 'Failed to save party' },
  )

export const useUpdateParty = () =>
  useChange(({ id, body }: { id: number; body: PartyInput }) => put(`${ROOT}/parties/${id}`, body), [['parties']], {
    done: 'Party updated',
    failed: 'Failed to save party',
  })

export const useDeleteParty = () =>
  useChange((id: number) => remove(`${ROOT}/parties/${id}`), [['parties']], {
    done: 'Party deleted',
    failed: 'Failed to delete',
  })

/** Records a payment to or from a party against its balance. */
export const useSettleParty = () =>
  useChange(
    ({ partyId, direction, amount, payment_method_id, paid_on, note }: SettleInput, request_key) =>
      post<One<{ message?: string }>>(`${ROOT}/parties/${partyId}/settle`, {
        direction,
        amount,
        payment_method_id: payment_method_id || undefined,
        paid_on: paid_on || undefined,
        note: note || undefined,
        request_key,
      }),
    BOOKS,
    {
      done: ({ data }) => data.message || 'Settlement recorded successfully',
      failed: 'Failed to record settlement',
    },
  )

export const useCategories = (kind?: EntryKind) =>
  useQuery({
    queryKey: ['categories', kind],
    queryFn: () => read<List<AccountingCategory>>(`categories${queryString({ kind })}`),
  })

type CategoryInput = Omit<AccountingCategory, 'id'>

export const useCreateCategory = () =>
  useChange(
    (category: CategoryInput, request_key) =>
      post<One<AccountingCategory>>(`${ROOT}/categories`, { ...category, request_key }),
    [['categories']],
    { done: 'Category created', failed: 'Failed to save category' },
  )

export const useUpdateCategory = () =>
  useChange(
    ({ id, body }: { id: number; body: CategoryInput }) => put(`${ROOT}/categories/${id}`, body),
    [['categories']],
    { done: 'Category updated', failed: 'Failed to save category' },
  )

export const useDeleteCategory = () =>
  useChange((id: number) => remove(`${ROOT}/categories/${id}`), [['categories']], {
    done: 'Category deleted',
    failed: 'Failed to delete',
  })

export const useCashbook = (filters: CashbookFilters = {}) =>
  useQuery({
    queryKey: ['cashbook', filters],
    // Asked at every key: an answer to an older search is not waited for.
    queryFn: ({ signal }) => readData<Cashbook>(`cashbook${queryString(filters)}`, signal),
    placeholderData: keepPreviousData,
  })

export const useOpeningCash = () =>
  useQuery({ queryKey: ['opening-cash'], queryFn: () => readData<{ is_set: boolean }>('opening-cash') })

export const useSetOpeningCash = () =>
  useChange(
    ({ amount, occurred_on }: { amount: number; occurred_on?: string }, request_key) =>
      post<One<{ is_set: boolean }>>(`${ROOT}/opening-cash`, {
        amount,
        occurred_on: occurred_on || undefined,
        request_key,
      }),
    [['opening-cash'], ['cashbook'], ['transactions'], ['accounting-dashboard']],
    { done: 'Starting cash saved', failed: 'Could not save starting cash' },
  )

export const useDailyCloseToday = () =>
  useQuery({
    queryKey: ['daily-close', 'today'],
    queryFn: () => readData<{ is_closed: boolean; close: DailyClose | null }>('daily-close/today'),
  })

export const useRecordDailyClose = () =>
  useChange(
    async ({ counted_amount, note }: { counted_amount: number; note?: string }, request_key) => {
      const body = { counted_amount, note: note || undefined, request_key }
      return (await post<One<DailyClose>>(`${ROOT}/daily-close`, body)).data
    },
    [['daily-close'], ['cashbook']],
    { done: "Today's books are closed", failed: "Could not close today's books" },
  )

/** The journal. */
export const useTransactions = (filters: TransactionFilters = {}) =>
  useQuery({
    queryKey: ['transactions', filters],
    queryFn: ({ signal }) => read<Paged<LedgerTransaction>>(`transactions${queryString(filters)}`, signal),
    placeholderData: keepPreviousData,
  })

export const useTransaction = (id: number | null) =>
  useQuery({
    queryKey: ['transaction', id],
    queryFn: () => readData<LedgerTransaction>(`transactions/${id}`),
    enabled: id !== null,
  })

export const useAccountingLog = (filters: AccountingLogFilters = {}) =>
  useQuery({
    queryKey: ['accounting-log', filters],
    queryFn: ({ signal }) => read<List<AccountingLogEntry>>(`log${queryString(filters)}`, signal),
    placeholderData: keepPreviousData,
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
    .filter(isOwed)
    .sort((a, b) => b.date.localeCompare(a.date))
}

/** Every income or expense that can be paid, read anew each time that somebody is `asking`. */
export const useEntriesDue = (type: EntryKind, asking: boolean) =>
  useQuery({ queryKey: ['accounting-log', 'due', type], queryFn: () => stillDue(type), enabled: asking })

export const useAccountingDashboard = ({ from, to }: { from?: string; to?: string } = {}) =>
  useQuery({
    queryKey: ['accounting-dashboard', from ?? null, to ?? null],
    queryFn: () => readData<AccountingDashboard>(`dashboard${queryString({ from, to })}`),
    placeholderData: keepPreviousData,
  })
