import { ArrowRight, CreditCard } from 'lucide-react'
import { Link } from '@/lib/navigation'
import { Alert, AlertDescription, AlertTitle } from '@/ui/base/alert'
import { Button } from '@/ui/base/button'

/** Stands where a payment method would be chosen, while the store has none to offer there. */
export const PaymentMethodSetupGate = ({ className }: { className?: string }) => (
  <Alert role="status" variant="info" className={className}>
    <CreditCard aria-hidden />
    <AlertTitle className="whitespace-normal">No payment methods set up yet</AlertTitle>
    <AlertDescription>Add one to start recording payments.</AlertDescription>
    <Button asChild variant="link" size="sm" className="mt-2 justify-self-start">
      <Link href="/dashboard/settings/payments">
        Payment settings
        <ArrowRight aria-hidden />
      </Link>
    </Button>
  </Alert>
)
