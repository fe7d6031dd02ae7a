import type { RecordedSplit } from '@/data/books/entries'
import type { PaymentMethod } from '@/data/payments/payment-methods'
import type { ComboboxOption } from '@/ui/picker/options'

/** The heading under which a picker lists each type of method. */
const GROUP_LABELS: Record<PaymentMethod['type'], string> = {
  cash: 'Cash & COD',
  cod: 'Cash & COD',
  manual: 'Manual',
  gateway: 'System Gateway',
}

type Recorded = Pick<RecordedSplit, 'payment_method_id' | 'method_label'>

/** The methods on offer, and first the one that a payment was made by, where it is none of them. */
export function paymentMethodOptions(methods: PaymentMethod[], recorded?: Recorded): ComboboxOption[] {
  const offered = methods.map(({ id, label, type }) => ({ value: String(id), label, group: GROUP_LABELS[type] }))
  if (!recorded || methods.some(({ id }) => id === recorded.payment_method_id)) return offered
  return [{ value: String(recorded.payment_method_id), label: recorded.method_label }, ...offered]
}
