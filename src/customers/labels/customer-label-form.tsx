import * as z from 'zod/mini'
import {
  type CustomerLabel,
  type CustomerLabelInput,
  useCustomerLabels,
  useSaveCustomerLabel,
} from '@/data/customers/customer-labels'
import { toNumber } from '@/lib/money'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { SwitchField } from '@/ui/base/switch-field'
import { DateTimePicker } from '@/ui/date/date-time-picker'
import { amountText } from '@/ui/field-texts'
import { rowOf } from '@/ui/form/latest-row'
import { useRecordForm } from '@/ui/form/record-form'
import { ColorInput } from '@/ui/input/color-input'
import { MoneyInput } from '@/ui/input/money-input'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { OptionSelect } from '@/ui/picker/option-select'
import { CustomerLabelChip } from './customer-label-chips'

interface CustomerLabelFormProps extends OverlayProps {
  /** Absent for a new one. */
  label?: CustomerLabel | null
  onCreated?: (label: CustomerLabel) => void
}

type DiscountType = 'none' | 'percent' | 'fixed'

const TYPES: { value: DiscountType; label: string }[] = [
  { value: 'none', label: 'No discount — grouping only' },
  { value: 'percent', label: 'Percentage off' },
  { value: 'fixed', label: 'Fixed amount off' },
]

const start = (label?: CustomerLabel) => ({
  name: label?.name ?? '',
  color: label?.color ?? '#2563eb',
  discount_type: (label?.discount_type ?? 'none') as DiscountType,
  discount_value: amountText(label?.discount_value),
  min_order: amountText(label?.min_order),
  max_discount: amountText(label?.max_discount),
  // The shop's own time, without a zone: it goes back as it came.
  starts_at: label?.starts_at?.slice(0, 16) ?? '',
  expires_at: label?.expires_at?.slice(0, 16) ?? '',
  is_active: label?.is_active ?? true,
})

type LabelValues = ReturnType<typeof start>

/** What is wrong with the discount, each fault as a field and its message. */
function discountFaults(label: LabelValues): [keyof LabelValues, string][] {
  if (label.discount_type === 'none') return []
  const value = toNumber(label.discount_value)
  if (value <= 0) return [['discount_value', 'Enter a discount greater than 0']]
  const faults: [keyof LabelValues, string][] = []
  if (label.discount_type === 'percent' && value > 100) {
    faults.push(['discount_value', 'A percentage cannot exceed 100'])
  }
  if (label.starts_at && label.expires_at && label.expires_at < label.starts_at) {
    faults.push(['expires_at', 'End date must be after the start date'])
  }
  return faults
}

const rules = z
  .object({
    name: z.string().check(z.minLength(1, 'Name is required')),
    color: z.string().check(z.minLength(1, 'Color is required')),
    discount_type: z.enum(['none', 'percent', 'fixed']),
    discount_value: z.string(),
    min_order: z.string(),
    max_discount: z.string(),
    starts_at: z.string(),
    expires_at: z.string(),
    is_active: z.boolean(),
  })
  .check(({ value, issues }) => {
    for (const [field, message] of discountFaults(value)) {
      issues.push({ code: 'custom', input: value, path: [field], message })
    }
  })

/** A label that only groups carries nothing of a discount. */
function toBody({ name, color, is_active, ...discount }: LabelValues): CustomerLabelInput {
  const type = discount.discount_type === 'none' ? null : discount.discount_type
  const amount = (text: string) => (type && text ? toNumber(text) : null)
  return {
    name: name.trim(),
    color,
    discount_type: type,
    discount_value: amount(discount.discount_value),
    min_order: amount(discount.min_order),
    max_discount: amount(discount.max_discount),
    starts_at: (type && discount.starts_at) || null,
    expires_at: (type && discount.expires_at) || null,
    is_active,
  }
}

export default function CustomerLabelForm({ open, onOpenChange, label, onCreated }: CustomerLabelFormProps) {
  const save = useSaveCustomerLabel(label?.id)
  const form = useRecordForm({
    open,
    rules,
    start,
    ...rowOf(useCustomerLabels(), label ?? undefined),
    together: ['discount_type', 'discount_value', 'max_discount'],
  })
  const type = form.watch('discount_type')
  return (
    <FormSheet
      open={open}
      onOpenChange={onOpenChange}
      title={label ? 'Edit customer label' : 'New customer label'}
      description="Group customers and, optionally, give the group a discount that applies automatically."
      saveLabel={label ? 'Update label' : 'Save label'}
      form={form}
      onSubmit={async (values) => {
        const answer = await save.mutateAsync(toBody(values))
        if (!label && answer?.data) onCreated?.(answer.data)
      }}
    >
      <Field label="Name" required {...form.error('name')}>
        <Input autoFocus placeholder="Ex: Wholesale" {...form.text('name')} />
      </Field>
      <Field
        label="Color"
        required
        aside={<CustomerLabelChip label={{ name: form.watch('name') || 'Preview', color: form.watch('color') }} />}
        {...form.error('color')}
      >
        <ColorInput placeholder="#2563eb" {...form.value('color')} />
      </Field>
      <Field label="Default discount">
        <OptionSelect options={TYPES} {...form.value('discount_type')} />
      </Field>
      {type !== 'none' && (
        <div className="grid gap-4 rounded-control border p-3 sm:grid-cols-2">
          <Field
            label={type === 'percent' ? 'Percentage (%)' : 'Amount off'}
            className="col-span-full"
            {...form.error('discount_value')}
          >
            <MoneyInput placeholder={type === 'percent' ? '10' : '250'} {...form.value('discount_value')} />
          </Field>
          <Field label="Minimum order" hint="Below this subtotal the discount does not apply.">
            <MoneyInput placeholder="No minimum" {...form.value('min_order')} />
          </Field>
          <Field label="Maximum discount" hint="Caps how much the discount can ever be worth.">
            <MoneyInput placeholder="No cap" {...form.value('max_discount')} />
          </Field>
          <Field label="Starts" hint="Leave empty to start immediately.">
            <DateTimePicker {...form.value('starts_at')} />
          </Field>
          <Field label="Ends" hint="Leave empty to never expire." {...form.error('expires_at')}>
            <DateTimePicker usualTime="23:59" {...form.value('expires_at')} />
          </Field>
          <p className="col-span-full text-small text-muted-text">
            A customer carrying several discount labels gets the single best one — label discounts never stack.
          </p>
        </div>
      )}
      <SwitchField
        label="Active"
        hint="Inactive labels stay on their customers but grant no discount."
        {...form.value('is_active')}
      />
    </FormSheet>
  )
}
