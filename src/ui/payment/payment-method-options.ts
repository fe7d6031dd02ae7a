import type { PaymentMethod } from '@/data/payments'
import type { ComboboxOption } from '@/ui/picker/options'

/** The heading under which a picker lists each type of method. */
export const GROUP_LABELS: Record<string, string> = {
  cash: 'Cash & COD',
  cod: 'Cash & COD',
  manual: 'Manual',
  gateway: 'System Gateway',
}

export const paymentMethodOptions = (methods: PaymentMethod[]): ComboboxOption[] =>
  methods.map(({ id, label, type }) => ({ value: String(id), label, group: GROUP_LABELS[type] }))
