import { useSettings } from '@/data/settings/settings'
import { Alert } from '@/ui/base/alert'

/** Stands in questions that complete an order whose delivery nobody has confirmed: some shops count only that. */
export function CountsOnDeliveryNote() {
  const settings = useSettings().data?.data
  const waiting = [
    settings?.stock_deduction_point === 'order_fulfilled' && 'stock',
    settings?.revenue_recognition_point === 'order_delivered' && 'revenue',
  ].filter(Boolean)
  if (waiting.length === 0) return null
  return (
    <Alert variant="warning">
      Your settings count {waiting.join(' and ')} only once an order is marked delivered. Do that before you complete
      it, unless its courier reports it.
    </Alert>
  )
}
