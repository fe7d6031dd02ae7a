/*
 * Offers the filters of the payments list: direction, method and a range of days. It keeps no
 * filter state, but draws what the parent hands in and reports each change back. An unset filter
 * is undefined there, so each control's own value for "no choice" is translated on the way out.
 */
import { usePaymentMethods } from '@/data/payments/payment-methods'
import type { PaymentFilters } from '@/data/payments/payments'
import { Field } from '@/ui/base/field'
import { Segments } from '@/ui/base/segments'
import { DatePicker } from '@/ui/date/date-picker'
import { Combobox } from '@/ui/picker/combobox'

/**
 * The value 'all' exists only for this control, as a segment needs a value; it is reported as
 * undefined, never as 'all'.
 */
const DIRECTIONS: { value: 'all' | 'in' | 'out'; label: string }[] = [
  { value: 'all', label: 'All' },
  { value: 'in', label: 'Received' },
  { value: 'out', label: 'Paid out' },
]

interface PaymentFilterPanelProps {
  filters: PaymentFilters
  /**
   * Gets just the key that changed, so the parent must merge it: clearing the method sends {
   * payment_method_id: undefined } and says nothing of the dates.
   */
  onChange: (changes: PaymentFilters) => void
}

export function PaymentFilterPanel({ filters, onChange }: PaymentFilterPanelProps) {
  // Ids are numbers in the filters but strings in the combobox: 7 goes in as '7' and comes back
  // through Number.
  const methods = usePaymentMethods(undefined, true)
  return (
    <div className="grid gap-4">
      <Segments
        label="Direction"
        options={DIRECTIONS}
        value={filters.direction ?? 'all'}
        onChange={(direction) => onChange({ direction: direction === 'all' ? undefined : direction })}
      />
      <Field label="Method">
        <Combobox
          options={(methods.data?.data ?? []).map(({ id, label }) => ({ value: String(id), label }))}
          value={String(filters.payment_method_id ?? '')}
          onChange={(id) => onChange({ payment_method_id: id ? Number(id) : undefined })}
          read={methods}
          placeholder="Any method"
        />
      </Field>
      <div className="grid grid-cols-2 gap-4">
        <Field label="From">
          <DatePicker
            value={filters.date_from}
            onChange={(day) => onChange({ date_from: day || undefined })}
            placeholder="Any date"
          />
        </Field>
        <Field label="To">
          <DatePicker
            value={filters.date_to}
            onChange={(day) => onChange({ date_to: day || undefined })}
            placeholder="Any date"
          />
        </Field>
      </div>
    </div>
  )
}
