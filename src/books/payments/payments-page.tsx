/*
 * Puts payments, payment links and claims for approval on one page with tabs. The address picks
 * the tab at first; after that the tab is plain local state. The button in the header opens the
 * sheet for recording a payment, whichever tab is shown.
 */
import { ClipboardCheck, Link2, Plus, Wallet } from 'lucide-react'
import { useState } from 'react'
import { useNavCounts } from '@/data/insights/reports'
import { usePath } from '@/lib/navigation'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { PageHeader } from '@/ui/base/page-header'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@/ui/base/tabs'
import { OnDemand } from '@/ui/overlay/on-demand'
import { ClaimApprovals } from './claim-approvals'
import { PaymentLinks } from './payment-links'
import { Payments } from './payments'

/**
 * A dynamic import, so the sheet's code can be split off and fetched through OnDemand instead of
 * with the page. Standing outside the component, it stays the same function between renders.
 */
const loadRecord = () => import('./record-payment-sheet')

/** The addresses that notifications open lead to one of the tabs. */
const TAB_OF: Record<string, string> = {
  '/dashboard/accounting/payment-links': 'links',
  '/dashboard/accounting/manual-claims': 'approvals',
}

/** What came in and went out, what customers were asked for, and what waits for somebody's approval. */
export default function PaymentsPage() {
  const path = usePath()
  // The address counts only on the first render: choosing a tab does not change it, and a new
  // address while the page stays mounted does not change the tab. Addresses not in TAB_OF start on
  // payments.
  const [tab, setTab] = useState(TAB_OF[path] ?? 'payments')
  const [isRecording, setRecording] = useState(false)
  // Taken as 0 until the counts are there, so no empty badge appears. The badge sits on the tab's
  // trigger and can be seen from the other tabs too.
  const waiting = useNavCounts().data?.manual_claims ?? 0
  return (
    <>
      <PageHeader
        title="Payments"
        description="Everything money-related in one place: what you've collected, what you've asked for, and what's waiting on your approval."
        breadcrumbs={[{ label: 'Cashbook', href: '/dashboard/accounting/cashbook' }, { label: 'Payments' }]}
        actions={
          <Button onClick={() => setRecording(true)}>
            <Plus aria-hidden />
            Record payment
          </Button>
        }
      />
      <Tabs value={tab} onValueChange={setTab} className="grid grid-cols-1 gap-4">
        <TabsList aria-label="Payments view" className="justify-self-start">
          <TabsTrigger value="payments">
            <Wallet aria-hidden />
            Payments
          </TabsTrigger>
          <TabsTrigger value="links">
            <Link2 aria-hidden />
            Links
          </TabsTrigger>
          <TabsTrigger value="approvals">
            <ClipboardCheck aria-hidden />
            Approvals
            {waiting > 0 && <Badge variant="warning">{waiting}</Badge>}
          </TabsTrigger>
        </TabsList>
        <TabsContent value="payments">
          <Payments />
        </TabsContent>
        <TabsContent value="links">
          <PaymentLinks />
        </TabsContent>
        <TabsContent value="approvals">
          <ClaimApprovals />
        </TabsContent>
      </Tabs>
      <OnDemand load={loadRecord} open={isRecording} onOpenChange={setRecording} />
    </>
  )
}
