import { OPENING } from '@/data/books/accounting'
import type { AccountingLogEntry } from '@/data/books/entries'
import { round2, sumMoney } from '@/lib/money'
import { cn } from '@/ui/cn'
import { Money } from '@/ui/figures/money'
import { DayHeader } from './day-header'

interface LogDayHeaderProps {
  day: string
  entries: AccountingLogEntry[]
}

/** What the entries of a day come to, without what still waits for approval, or was refused. */
export function LogDayHeader({ day, entries }: LogDayHeaderProps) {
  const earned = entries.filter((entry) => entry.reference_number !== OPENING)
  const totalOf = (type: AccountingLogEntry['type']) =>
    sumMoney(earned.filter((entry) => entry.type === type).flatMap(({ paid, due }) => [paid, due]))
  const [income, expense] = [totalOf('income'), totalOf('expense')]
  const due = sumMoney(entries.map((entry) => entry.due))
  return (
    <DayHeader day={day} net={round2(income - expense)} netLabel="Net">
      <dl className="gap-x-4 text-small max-sm:tiles-2 sm:flex sm:flex-wrap">
        <Sum label="Income" value={income} className="text-success" />
        <Sum label="Expense" value={expense} className="text-destructive" />
        <Sum label="Paid" value={sumMoney(entries.map(({ paid }) => paid))} className="text-heading" />
        <Sum label="Due" value={due} className={due > 0 ? 'text-destructive-strong' : 'text-heading'} />
      </dl>
    </DayHeader>
  )
}

const Sum = ({ label, value, className }: { label: string; value: number; className: string }) => (
  <div className="flex justify-between gap-1">
    <dt className="text-muted-text">{label}</dt>
    <dd>
      <Money value={value} className={cn('font-medium', className)} />
    </dd>
  </div>
)
