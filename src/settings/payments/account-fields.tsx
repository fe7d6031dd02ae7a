/*
 * Renders the inputs for a manually handled account, with the account type deciding which number
 * is asked for. The phone and the bank account number are separate form fields, so switching the
 * type back and forth does not put one number into the other's input. On sending, `accountOf`
 * picks the one that fits the type and stores it as `account_number`.
 */
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { Textarea } from '@/ui/base/textarea'
import { DigitsInput } from '@/ui/input/digits-input'
import { PhoneInput } from '@/ui/input/phone-input'
import { OptionSelect } from '@/ui/picker/option-select'
import type { MethodForm } from './method-values'

/**
 * These values are compared with `'mfs'` below and in the form's rules. Without the written-out
 * type they would widen to plain strings.
 */
const ACCOUNT_TYPES: { value: 'bank' | 'mfs'; label: string }[] = [
  { value: 'bank', label: 'Bank account' },
  { value: 'mfs', label: 'Mobile financial service (MFS)' },
]

/** The account that customers transfer to. */
export const AccountFields = ({ form }: { form: MethodForm }) => (
  <>
    <Field label="Account type">
      <OptionSelect options={ACCOUNT_TYPES} {...form.value('sub_type')} />
    </Field>
    <Field label="Account holder name" required {...form.error('account_name')}>
      <Input {...form.text('account_name')} />
    </Field>
    {form.watch('sub_type') === 'mfs' ? (
      <Field label="Phone number" required {...form.error('phone')}>
        <PhoneInput {...form.value('phone')} />
      </Field>
    ) : (
      <>
        <Field label="Account number" required {...form.error('account_number')}>
          <DigitsInput {...form.value('account_number')} />
        </Field>
        <div className="grid gap-4 sm:grid-cols-2">
          <Field label="Branch (optional)">
            <Input {...form.text('branch_name')} />
          </Field>
          <Field label="Routing number (optional)">
            <DigitsInput {...form.value('routing_number')} />
          </Field>
        </div>
      </>
    )}
    <Field label="Instructions for customers (optional)">
      <Textarea rows={2} {...form.text('instructions')} />
    </Field>
  </>
)
