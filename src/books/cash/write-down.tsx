import type { EntryKind } from '@/data/books/accounting'
import type { CashEvent } from '@/data/books/cashbook'
import { useSettings } from '@/data/settings/settings'
import { toNumber } from '@/lib/money'
import { today } from '@/ui/date/days'
import { formatExactCurrency } from '@/ui/format'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { EntrySheet } from '../entries/entry-sheet'

const directionOf = (difference: number) => (difference < 0 ? 'out' : 'in')

/** What a difference is booked with: a month later nobody remembers what it was. */
const NOTE = 'Difference at the cash count'

/** Whether somebody has booked this difference today, by hand. */
export const isWrittenDown = (ledger: CashEvent[], difference: number) =>
  ledger.some(
    ({ date, note, direction, amount }) =>
      date.startsWith(today()) &&
      note?.startsWith(NOTE) &&
      direction === directionOf(difference) &&
      toNumber(amount) === Math.abs(difference),
  )

/** The way to book what a count differs by. Each day begins with what the books say, not with what was counted. */
export function WriteDown({ difference, isDone = false }: { difference: number; isDone?: boolean }) {
  const { show, panel } = useOpenRecord<never, EntryKind>()
  const startsAfresh = useSettings().data?.data.daily_opening_balance_mode === 'fixed'
  const amount = Math.abs(difference)
  const isDue = difference !== 0 && !isDone && !startsAfresh
  return (
    <>
      {isDue && (
        <p className="mt-1">
          Write {formatExactCurrency(amount)} down as{' '}
          <button
            type="button"
            className="relative touch-target font-semibold underline"
            onClick={() => show(difference < 0 ? 'expense' : 'income')}
          >
            Cash {directionOf(difference)}
          </button>
          , or it shows again tomorrow.
        </p>
      )}
      <EntrySheet kind="income" {...panel('income')} {...{ amount, note: NOTE }} />
      <EntrySheet kind="expense" {...panel('expense')} {...{ amount, note: NOTE }} />
    </>
  )
}
