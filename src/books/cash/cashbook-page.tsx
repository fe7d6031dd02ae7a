import { ArrowDownLeft, ArrowUpRight } from 'lucide-react'
import { useState } from 'react'
import type { EntryKind } from '@/data/books/accounting'
import { type CashbookFilters, useCashbook, useOpeningCash } from '@/data/books/cashbook'
import { isForbidden } from '@/lib/api'
import { Awaited } from '@/ui/base/awaited'
import { Button } from '@/ui/base/button'
import { LoadFailed } from '@/ui/base/load-failed'
import { PageHeader } from '@/ui/base/page-header'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@/ui/base/tabs'
import { PageFoot } from '@/ui/form/page-foot'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { EntrySheet } from '../entries/entry-sheet'
import { AccountingLogTab } from './accounting-log-tab'
import { CashFlowTab } from './cash-flow-tab'
import { CashbookCards } from './cashbook-cards'
import { DailyClosePanel } from './daily-close-panel'
import { OpeningCashPrompt } from './opening-cash-prompt'

/** The store's cash account: what there is, what moved, and the day's close. */
export default function CashbookPage() {
  // Without filters, so that the balances stand still while the movements are narrowed.
  const read = useCashbook()
  const cards = read.data?.cards
  const [flow, setFlow] = useState<CashbookFilters>({})
  const { show, panel } = useOpenRecord<never, EntryKind>()
  // Whether it is asked for decides where everything below stands.
  const opening = useOpeningCash()
  const head = <PageHeader title="Account" description="Unified view of all financial transactions" />
  // All parts of the page take the same right: whoever lacks it is told so once.
  if (read.isLoadingError && isForbidden(read.error)) {
    return (
      <>
        {head}
        <LoadFailed what="The cash book" read={read} />
      </>
    )
  }
  return (
    <>
      {head}
      <Awaited read={opening}>
        <OpeningCashPrompt />
        <CashbookCards cards={cards} read={read} />
        <DailyClosePanel closing={cards?.closing_balance} />
        <Tabs defaultValue="log" className="min-w-0">
          <TabsList className="mb-3">
            <TabsTrigger value="log">Log</TabsTrigger>
            <TabsTrigger value="cashflow">Cash Flow</TabsTrigger>
          </TabsList>
          <TabsContent value="log">
            <AccountingLogTab onCashIn={() => show('income')} />
          </TabsContent>
          <TabsContent value="cashflow">
            <CashFlowTab filters={flow} onFiltersChange={setFlow} />
          </TabsContent>
        </Tabs>
      </Awaited>
      <PageFoot className="mt-4 justify-end *:flex-1 md:*:max-w-40">
        <Button className="bg-success text-success-foreground enabled:hover:bg-success" onClick={() => show('income')}>
          <ArrowDownLeft aria-hidden />
          Cash in
        </Button>
        <Button variant="destructive" onClick={() => show('expense')}>
          <ArrowUpRight aria-hidden />
          Cash out
        </Button>
      </PageFoot>
      <EntrySheet kind="income" {...panel('income')} />
      <EntrySheet kind="expense" {...panel('expense')} />
    </>
  )
}
