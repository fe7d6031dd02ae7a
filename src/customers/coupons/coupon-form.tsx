/*
 * Creates or edits a coupon in a sheet. The stored coupon becomes texts for the inputs through
 * start, the rules test them, and couponBody turns them back into numbers and nulls for the
 * request. The coupon type steers both ends: it decides whether the discount fields are shown and
 * whether their values are sent.
 */
import * as z from 'zod/mini'
import { type Coupon, type CouponInput, useLatestCoupon, useSaveCoupon } from '@/data/customers/coupons'
import { toMoney, toNumber } from '@/lib/money'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { SwitchField } from '@/ui/base/switch-field'
import { DateTimePicker } from '@/ui/date/date-time-picker'
import { amountText } from '@/ui/field-texts'
import { rowOf } from '@/ui/form/latest-row'
import { useRecordForm } from '@/ui/form/record-form'
import { DigitsInput } from '@/ui/input/digits-input'
import { MoneyInput } from '@/ui/input/money-input'
import { QuantityInput } from '@/ui/input/quantity-input'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { OptionSelect } from '@/ui/picker/option-select'
import { BARCODE_TYPED, isBarcode } from '@/ui/scan/barcode'

interface CouponFormProps extends OverlayProps {
  /** Absent for a new one. */
  coupon?: Coupon
}

/**
 * The values stay literal types, so that a picked option fits the enum in the rules.
 */
const COUPON_TYPES = [
  { value: 'default' as const, label: 'Default' },
  { value: 'free_shipping' as const, label: 'Free shipping' },
]
const DISCOUNT_TYPES = [
  { value: 'percent' as const, label: 'Percent' },
  { value: 'fixed' as const, label: 'Fixed' },
]

const required = z.string().check(z.minLength(1, 'Required'))

/**
 * The amounts pass as any text, blank included. The limit doesn't: a blank one counts as 0 and
 * fails the test for at least 1. A scanned barcode would pass as a huge number, hence the second
 * test.
 */
const rules = z.object({
  title: required,
  code: required,
  coupon_type: z.enum(['default', 'free_shipping']),
  discount_type: z.enum(['percent', 'fixed']),
  value: z.string(),
  max_discount: z.string(),
  min_order: z.string(),
  per_customer_limit: z.string().check(
    z.refine((text) => Number(text) >= 1, 'Must be ≥ 1'),
    z.refine((text) => !isBarcode(text), BARCODE_TYPED),
  ),
  starts_at: required,
  expires_at: required,
  is_active: z.boolean(),
})

/**
 * Derived from the rules, so that a field added there must also be given a first value in start.
 */
type CouponValues = z.infer<typeof rules>

/**
 * Without a coupon this gives the blanks of a new one: default type, percent, a limit of 1,
 * active. A stored free shipping coupon may hold null as its discount type; the form then shows
 * percent. Dates are cut to the minute, so '2026-10-01T00:00:00' becomes '2026-10-01T00:00'.
 */
const start = (coupon?: Coupon): CouponValues => ({
  title: coupon?.title ?? '',
  code: coupon?.code ?? '',
  coupon_type: coupon?.coupon_type ?? 'default',
  discount_type: coupon?.discount_type ?? 'percent',
  value: amountText(coupon?.value),
  max_discount: amountText(coupon?.max_discount),
  min_order: toMoney(coupon?.min_order),
  per_customer_limit: String(coupon?.per_customer_limit ?? 1),
  starts_at: coupon?.starts_at?.slice(0, 16) ?? '',
  expires_at: coupon?.expires_at?.slice(0, 16) ?? '',
  is_active: coupon?.is_active ?? true,
})

/**
 * Free shipping sends null for all three discount fields, whatever the form still holds: 12.5
 * typed before the type was switched goes out as null. The minimum order and the limit count for
 * both types and are sent either way.
 */
const couponBody = (values: CouponValues): CouponInput => {
  const discounts = values.coupon_type === 'default'
  return {
    ...values,
    discount_type: discounts ? values.discount_type : null,
    value: discounts ? toNumber(values.value) : null,
    max_discount: discounts ? toNumber(values.max_discount) : null,
    min_order: toNumber(values.min_order),
    per_customer_limit: toNumber(values.per_customer_limit),
  }
}

/**
 * In base 36 a fraction reads '0.' and then digits and letters. The slice drops those two
 * characters and keeps at most eight; a short fraction gives fewer, as 0.5 is '0.i' and gives 'I'.
 */
const newCode = () => Math.random().toString(36).slice(2, 10).toUpperCase()

export default function CouponForm({ open, onOpenChange, coupon }: CouponFormProps) {
  // Without an id the save creates a coupon, with one it updates that coupon.
  const save = useSaveCoupon(coupon?.id)
  // The fields listed together are the type and the three values that couponBody sends or blanks
  // by it. The latest stored coupon goes in beside the one that was opened, so that an edit need
  // not start from an old list row.
  const form = useRecordForm({
    open,
    rules,
    start,
    ...rowOf(useLatestCoupon(coupon), coupon),
    together: ['coupon_type', 'discount_type', 'value', 'max_discount'],
    keep: !coupon,
  })
  // Cancel is a reset here and puts the stored values back. Hiding the discount fields doesn't
  // keep them out of the request; couponBody does. The active switch stands only on an edit, so a
  // new coupon goes out active, as start set it.
  return (
    <FormSheet
      open={open}
      onOpenChange={onOpenChange}
      title={coupon ? 'Edit coupon' : 'New coupon'}
      description="Discount rules for your store."
      asks={false}
      cancelLabel="Reset"
      onCancel={() => form.reset(form.stored())}
      saveLabel="Submit"
      form={form}
      className="max-w-lg"
      onSubmit={(values) => save.mutateAsync(couponBody(values))}
    >
      <Field label="Title" required {...form.error('title')}>
        <Input autoFocus placeholder="New coupon" {...form.text('title')} />
      </Field>
      <div className="grid items-start gap-4 sm:grid-cols-2">
        <Field label="Coupon Type">
          <OptionSelect options={COUPON_TYPES} {...form.value('coupon_type')} />
        </Field>
        <Field label="Limit For Same User" {...form.error('per_customer_limit')}>
          <QuantityInput placeholder="EX: 10" {...form.value('per_customer_limit')} />
        </Field>
      </div>
      <Field label="Code" required {...form.error('code')}>
        <CodeInput {...form.value('code')} />
      </Field>
      <div className="grid items-start gap-4 sm:grid-cols-2">
        <Field label="Start Date" required {...form.error('starts_at')}>
          <DateTimePicker required {...form.value('starts_at')} />
        </Field>
        <Field label="Expire Date" required {...form.error('expires_at')}>
          <DateTimePicker required usualTime="23:59" {...form.value('expires_at')} />
        </Field>
      </div>
      <Field label="Min Purchase">
        <MoneyInput placeholder="100" {...form.value('min_order')} />
      </Field>
      {form.watch('coupon_type') === 'default' && (
        <div className="grid items-start gap-4 sm:grid-cols-3">
          <Field label="Discount Type">
            <OptionSelect options={DISCOUNT_TYPES} {...form.value('discount_type')} />
          </Field>
          <Field label="Discount">
            <MoneyInput {...form.value('value')} />
          </Field>
          <Field label="Max Discount">
            <MoneyInput {...form.value('max_discount')} />
          </Field>
        </div>
      )}
      {coupon && <SwitchField label="Active" {...form.value('is_active')} />}
    </FormSheet>
  )
}

interface CodeInputProps {
  value: string
  onChange: (code: string) => void
  id?: string
}

/**
 * Typed and generated codes take the same way into the form, and a generated one replaces what was
 * typed. The remaining props, such as the id, go to the input and not to the button.
 */
const CodeInput = ({ value, onChange, ...field }: CodeInputProps) => (
  <div className="flex gap-2">
    <DigitsInput {...field} autoComplete="off" value={value} onChange={onChange} />
    <Button variant="outline" onClick={() => onChange(newCode())}>
      Generate code
    </Button>
  </div>
)
