import { LeadTo } from '@/shell/lead-to'

/** Who asks for the books as a whole gets the cash account. */
export default function AccountingPage() {
  return <LeadTo href="/dashboard/accounting/cashbook" />
}
