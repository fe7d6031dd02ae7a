import { LeadTo } from '@/shell/lead-to'

/** Payment methods are kept among the settings. */
export default function PaymentMethodsPage() {
  return <LeadTo href="/dashboard/settings/payments" />
}
