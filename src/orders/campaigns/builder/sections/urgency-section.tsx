import { Timer } from 'lucide-react'
import { Field } from '@/ui/base/field'
import { SwitchField } from '@/ui/base/switch-field'
import { NumberInput } from '@/ui/input/number-input'
import type { SectionProps } from '../campaign-fields'
import { FormSection } from '../form-section'

export const UrgencySection = ({ form }: SectionProps) => (
  <FormSection icon={Timer} title="Urgency & scarcity" description="Nudges that make the offer feel time-boxed.">
    <div className="divide-y *:py-3 *:first:pt-0 *:last:pb-0 @lg:col-span-2">
      <SwitchField
        label="Show countdown"
        hint="Counts down to the expiry date below. Needs an expiry set."
        {...form.value('show_countdown')}
      />
      <SwitchField
        label="Show remaining stock"
        hint='Displays "only N left" with a depletion bar on products down to their last 10.'
        {...form.value('show_stock')}
      />
      <SwitchField
        label="Show savings"
        hint="Strikes through the normal price, adds a % off badge, and totals what the customer saves."
        {...form.value('show_savings')}
      />
    </div>
    <Field
      label="Max orders per customer"
      hint="Blank = unlimited. Counted by customer phone number."
      {...form.error('max_per_customer')}
    >
      <NumberInput placeholder="Unlimited" className="text-left" {...form.value('max_per_customer')} />
    </Field>
  </FormSection>
)
