import { ArrowRight, CreditCard } from 'lucide-react'
import { useState } from 'react'
import type { PaymentMethod } from '@/data/payments/payment-methods'
import { Link } from '@/lib/navigation'
import { Alert } from '@/ui/base/alert'
import { Button } from '@/ui/base/button'
import { OnDemand } from '@/ui/overlay/on-demand'

const loadForm = () => import('@/settings/payments/payment-method-form')

interface PaymentMethodSetupGateProps {
  onCreated: (method: PaymentMethod) => void
  className?: string
}

/** Stands where a payment method would be chosen, while the store has none to offer there. */
export function PaymentMethodSetupGate({ onCreated, className }: PaymentMethodSetupGateProps) {
  const [adding, setAdding] = useState(false)
  return (
    <Alert role="status" variant="info" className={className} icon={CreditCard} title="No payment methods set up yet">
      Add one to start recording payments.
      <div className="mt-2 flex flex-wrap items-center gap-x-4 gap-y-2">
        <Button size="sm" onClick={() => setAdding(true)}>
          Quick setup
        </Button>
        <Button asChild variant="link" size="sm">
          <Link href="/dashboard/settings/payments">
            Payment settings
            <ArrowRight aria-hidden />
          </Link>
        </Button>
      </div>
      <OnDemand load={loadForm} open={adding} onOpenChange={setAdding} type="manual" onCreated={onCreated} />
    </Alert>
  )
}
