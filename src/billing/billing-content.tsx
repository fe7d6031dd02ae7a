import { CreditCard, FileText, Wallet } from 'lucide-react'
import { type ReactNode, useRef, useState } from 'react'
import { Separator } from '@/ui/base/separator'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@/ui/base/tabs'
import { PlanCatalogue } from './catalogue/plan-catalogue'
import { usePlanPayment } from './catalogue/plan-payment'
import { PaymentHistoryTable } from './payments/payment-history-table'
import { CurrentPlanCard } from './plan/current-plan-card'
import { AssistantUsageTable } from './wallet/assistant-usage-table'
import { WalletCard } from './wallet/wallet-card'
import { WalletUsageTable } from './wallet/wallet-usage-table'

/** The shop's plan and wallet, what else can be bought, and where its money went. */
export default function BillingContent() {
  const [tab, setTab] = useState('plans')
  const tabs = useRef<HTMLDivElement>(null)
  const payment = usePlanPayment()
  const showPlans = () => {
    setTab('plans')
    tabs.current?.scrollIntoView({ block: 'start' })
  }
  return (
    <div className="grid grid-cols-1 gap-5">
      <div className="grid grid-cols-1 gap-4 lg:grid-cols-[minmax(0,2fr)_minmax(0,1fr)]">
        <CurrentPlanCard onChangePlan={showPlans} />
        <WalletCard />
      </div>
      <Tabs ref={tabs} value={tab} onValueChange={setTab} className="scroll-mt-4">
        <TabsList aria-label="Billing">
          <TabsTrigger value="plans">
            <CreditCard aria-hidden />
            Plans
          </TabsTrigger>
          <TabsTrigger value="usage">
            <Wallet aria-hidden />
            Wallet usage
          </TabsTrigger>
          <TabsTrigger value="payments">
            <FileText aria-hidden />
            Payments
          </TabsTrigger>
        </TabsList>
        <TabsContent value="plans">
          <About>Upgrade, downgrade or renew — changes take effect after payment.</About>
          <PlanCatalogue payment={payment} />
        </TabsContent>
        <TabsContent value="usage">
          <About>What your wallet has been spent on, by addon and channel.</About>
          <WalletUsageTable />
          <Separator className="my-6" />
          <h2 className="text-title-small font-semibold text-heading">AI assistant detail</h2>
          <About>Every assistant turn, what it used and what it cost.</About>
          <AssistantUsageTable />
        </TabsContent>
        <TabsContent value="payments">
          <About>Every subscription payment and wallet top-up.</About>
          <PaymentHistoryTable />
        </TabsContent>
      </Tabs>
    </div>
  )
}

const About = ({ children }: { children: ReactNode }) => <p className="my-3 text-muted-text">{children}</p>
