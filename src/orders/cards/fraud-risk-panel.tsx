import { useState } from 'react'
import { type Order, useRecheckFraud } from '@/data/orders/orders'
import { FraudVerdictBanner } from '@/orders/fraud/fraud-verdict-banner'
import { factsOf, verdictOf } from '@/orders/fraud/verdict'
import { Button } from '@/ui/base/button'
import { formatDate } from '@/ui/format'
import { OnDemand } from '@/ui/overlay/on-demand'

const loadReport = () => import('@/orders/fraud/fraud-report-dialog')

/** What the courier history says about a parcel, once it has been asked. */
export function FraudRiskPanel({ order, className }: { order: Order; className?: string }) {
  const [reading, setReading] = useState(false)
  const recheck = useRecheckFraud(order.id)
  if (order.fulfillment_type !== 'delivery' || !order.fraud_status) return null

  return (
    <FraudVerdictBanner verdictKey={verdictOf(order)} facts={factsOf(order)} className={className}>
      {order.fraud_checked_at && <span className="text-small">Checked {formatDate(order.fraud_checked_at)}</span>}
      {order.fraud_status === 'completed' && (
        <Button variant="outline" size="sm" onClick={() => setReading(true)}>
          View report
        </Button>
      )}
      {!order.archived_at && (
        <Button variant="outline" size="sm" disabled={recheck.isResting} onClick={() => recheck.mutate()}>
          {recheck.isPending ? 'Rechecking…' : 'Recheck'}
        </Button>
      )}
      <OnDemand load={loadReport} open={reading} onOpenChange={setReading} order={order} />
    </FraudVerdictBanner>
  )
}
