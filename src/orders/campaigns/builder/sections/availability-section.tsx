import { CalendarClock } from 'lucide-react'
import { Field } from '@/ui/base/field'
import { SwitchField } from '@/ui/base/switch-field'
import { DatePicker } from '@/ui/date/date-picker'
import { NumberInput } from '@/ui/input/number-input'
import type { SectionProps } from '../campaign-fields'
import { FormSection } from '../form-section'

export const AvailabilitySection = ({ form }: SectionProps) => (
  <FormSection icon={CalendarClock} title="Availability" description="When the campaign stops accepting orders.">
    <Field label="Expires on" hint="Also drives the countdown.">
      <DatePicker {...form.value('expires_at')} />
    </Field>
    <Field
      label="Total order cap"
      hint="Campaign closes once this many orders are placed."
      {...form.error('max_orders')}
    >
      <NumberInput placeholder="Unlimited" className="text-left" {...form.value('max_orders')} />
    </Field>
    <SwitchField
      label="Active"
      hint="Paused campaigns show an unavailable page."
      className="@lg:col-span-2"
      {...form.value('is_active')}
    />
  </FormSection>
)
