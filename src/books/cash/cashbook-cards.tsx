import { ChevronDown } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import type { CashbookFigures } from '@/data/books/cashbook'
import { Card } from '@/ui/base/card'
import { LoadFailed } from '@/ui/base/load-failed'
import type { PartRead } from '@/ui/base/part-read'
import { cn } from '@/ui/cn'
import { SectionLabel } from '@/ui/figures/section-label'
import { CashbookFigure, type CashbookFigureProps } from './cashbook-figure'

interface FigureOf extends Omit<CashbookFigureProps, 'value' | 'isLoading'> {
  field: keyof CashbookFigures
}

const BALANCE: FigureOf[] = [
  {
    label: 'Money in hand',
    field: 'total_balance',
    help: 'Opening balance plus every payment method (cash, bKash, bank, etc.) — cash in minus cash out.',
  },
  {
    label: 'Net working capital',
    field: 'net_working_capital',
    tone: 'signed',
    note: '(Money in hand + receivables + inventory) − payables',
    help: "What the business is worth once stock and dues are counted. Receivables already include money still with the courier, so COD isn't added twice.",
  },
]

const OUTSTANDING: FigureOf[] = [
  { label: 'Total receivable', field: 'total_receivable', tone: 'warning' },
  {
    label: 'Total payable',
    field: 'total_payable',
    tone: 'destructive',
    help: 'Recorded when goods are received from a supplier, not when the purchase order is placed.',
  },
  {
    label: 'With courier (COD)',
    field: 'cod_receivable',
    tone: 'info',
    href: '/dashboard/accounting/courier-cod',
    help: 'Collected from the customer but not yet remitted by the courier — it becomes cash in hand once they settle. Part of Total receivable, not extra to it. Tap to see the parcels and record a payout.',
  },
]

const TODAY: FigureOf[] = [
  {
    label: "Today's cash in",
    field: 'today_cash_in',
    tone: 'success',
    help: 'Money actually collected today — not the billed sale amount, so a partly-paid sale only counts what was received.',
  },
  {
    label: "Today's cash out",
    field: 'today_cash_out',
    tone: 'destructive',
    help: 'Money actually paid out today — a bill recorded but not yet settled sits in Total payable instead.',
  },
  {
    label: "Today's profit",
    field: 'today_profit',
    tone: 'signed',
    help: "Today's billed income minus today's billed expenses — counts the full amounts, paid or not.",
  },
]

const ALL_TIME: FigureOf[] = [
  { label: 'Total cash in', field: 'total_cash_in' },
  { label: 'Total cash out', field: 'total_cash_out' },
  { label: "Today's product profit", field: 'today_product_profit' },
  { label: 'Opening balance', field: 'opening_balance' },
  {
    label: 'Closing balance',
    field: 'closing_balance',
    help: 'Cash alone, without bKash or the bank: what you count in the evening.',
  },
  {
    label: 'Total inventory value',
    field: 'inventory_value',
    help: 'Stock on hand valued at cost — quantity available × cost price, across every product.',
  },
]

interface CashbookCardsProps {
  cards: CashbookFigures | undefined
  read: PartRead
}

/** How much the business has, is owed and owes. */
export function CashbookCards({ cards, read }: CashbookCardsProps) {
  if (!cards && read.isLoadingError) {
    return <LoadFailed form="notice" what="The balances" read={read} />
  }
  return (
    <>
      <Figures of={BALANCE} cards={cards} className="md:flex" />
      <div className="grid gap-4 xl:grid-cols-2 xl:gap-3">
        <section>
          <SectionLabel>Outstanding</SectionLabel>
          <Figures of={OUTSTANDING} cards={cards} />
        </section>
        <section>
          <SectionLabel>Today</SectionLabel>
          <Figures of={TODAY} cards={cards} />
        </section>
      </div>
      <AllTimeFigures>
        <Figures of={ALL_TIME} cards={cards} size="small" className="md:grid md:grid-cols-3 xl:grid-cols-6" />
      </AllTimeFigures>
    </>
  )
}

interface FiguresProps {
  of: FigureOf[]
  cards: CashbookFigures | undefined
  size?: 'small'
  className?: string
}

const Figures = ({ of, cards, size, className = 'md:flex md:flex-wrap' }: FiguresProps) => (
  <Card className="overflow-hidden">
    <div className={cn('max-md:tiles-2', className)}>
      {of.map(({ field, ...figure }) => (
        <CashbookFigure key={field} {...figure} size={size} value={cards?.[field]} isLoading={!cards} />
      ))}
    </div>
  </Card>
)

/** Folded on phones, where it would push the day's work out of sight. */
function AllTimeFigures({ children }: { children: ReactNode }) {
  const [isOpen, setIsOpen] = useState(false)
  return (
    <section>
      <div className="max-md:hidden">
        <SectionLabel>All time</SectionLabel>
      </div>
      <button
        type="button"
        aria-expanded={isOpen}
        onClick={() => setIsOpen(!isOpen)}
        className="flex h-control w-full items-center justify-between rounded-card border px-4 text-label font-semibold tracking-[0.06em] text-muted-text uppercase md:hidden"
      >
        All time
        <ChevronDown aria-hidden className={cn('size-4', isOpen && 'rotate-180')} />
      </button>
      <div className={cn('max-md:mt-2', !isOpen && 'max-md:hidden')}>{children}</div>
    </section>
  )
}
