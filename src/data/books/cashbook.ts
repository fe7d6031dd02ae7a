/*
 * Reads the cash book, the starting cash and today's close, and records the latter two. Each write
 * names the query keys that it touches, and these are prefixes of the keys that the reading hooks
 * use. The reading of today's close serves twice: for its own hook, and to look up whether a close
 * was stored.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { answerOrLook, failedOrLost } from '@/data/lost-answer'
import { type One, queryString, useChange } from '@/data/query'
import { post } from '@/lib/api'
import { type CashEventKind, type EntryKind, type Named, ROOT, readData } from './accounting'
import type { RecordedSplit } from './entries'

/** One row of the cash book. */
export interface CashEvent {
  id: number
  date: string
  created_at: string
  direction: 'in' | 'out'
  /**
   * Amounts are decimal texts. Convert them before comparing: as text, "9.00" sorts after "10.00".
   */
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

/**
 * The filters are part of the key, so each combination is cached on its own. Rows of the previous
 * filters stay visible until the new ones arrive.
 */
export const useCashbook = (filters: CashbookFilters = {}) =>
  useQuery({
    queryKey: ['cashbook', filters],
    // Asked at every key: an answer to an older search is not waited for.
    queryFn: ({ signal }) => readData<Cashbook>(`cashbook${queryString(filters)}`, signal),
    placeholderData: keepPreviousData,
  })

export const useOpeningCash = () =>
  useQuery({ queryKey: ['opening-cash'], queryFn: () => readData<{ is_set: boolean }>('opening-cash') })

/**
 * An empty date is passed as undefined rather than as an empty text. The starting cash has a key
 * of its own that BOOKS lacks, so the keys are listed here.
 */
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

const readToday = () => readData<{ is_closed: boolean; close: DailyClose | null }>('daily-close/today')

export const useDailyCloseToday = () => useQuery({ queryKey: ['daily-close', 'today'], queryFn: readToday })

export const useRecordDailyClose = () =>
  useChange(
    async ({ counted_amount, note }: { counted_amount: number; note?: string }, request_key) => {
      const body = { counted_amount, note: note || undefined, request_key }
      // Unwrapped here, so that the answer and the look-up below both yield a bare DailyClose.
      const answer = post<One<DailyClose>>(`${ROOT}/daily-close`, body).then(({ data }) => data)
      // The look-up reads today's state again. If no close is stored, its null becomes false,
      // which keeps "nothing found" apart from a found close.
      return answerOrLook(answer, async () => (await readToday()).close ?? false)
    },
    [['daily-close'], ['cashbook']],
    { done: "Today's books are closed", failed: failedOrLost("Could not close today's books") },
  )
