import { CreditCard } from 'lucide-react'
import { PageHeader } from '@/ui/base/page-header'
import BillingContent from './billing-content'
import { ReturnedPayer } from './return/returned-payer'

/** Where the shop pays the platform. */
export default function BillingPage() {
  return (
    <>
      <PageHeader
        title="Billing & wallet"
        description="Your plan, Marquelo wallet and payment history."
        shortActions
        actions={
          <span className="flex h-7 items-center gap-1.5 rounded-full border px-3 text-small text-muted-text max-sm:hidden">
            <CreditCard aria-hidden className="size-3.5" />
            Payments secured by EPS
          </span>
        }
      />
      <BillingContent />
      <ReturnedPayer />
    </>
  )
}
