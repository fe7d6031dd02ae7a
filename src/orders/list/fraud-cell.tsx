import type { OrderRow } from '@/data/orders/orders'
import { FraudRiskChip } from '@/orders/fraud/fraud-risk-chip'
import { factsOf, verdictOf } from '@/orders/fraud/verdict'

interface OrderFraudCellProps {
  order: OrderRow
  onOpenReport: () => void
}

/** Only parcels are screened. */
export function OrderFraudCell({ order, onOpenReport }: OrderFraudCellProps) {
  if (order.fulfillment_type !== 'delivery') return null
  if (order.fraud_status !== 'completed') {
    return (
      <span className="text-small text-muted-text">
        {order.fraud_status === 'failed' ? 'Check failed' : 'Not checked'}
      </span>
    )
  }
  return <FraudRiskChip verdictKey={verdictOf(order)} facts={factsOf(order)} onClick={onOpenReport} />
}
