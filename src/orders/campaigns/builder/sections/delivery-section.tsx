import { Truck } from 'lucide-react'
import { CAMPAIGN_PAYMENT_MODES } from '@/data/orders/order-links'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { SwitchField } from '@/ui/base/switch-field'
import { MoneyInput } from '@/ui/input/money-input'
import { toggled } from '@/ui/toggled'
import type { SectionProps } from '../campaign-fields'
import type { PaymentMode } from '../campaign-form'
import { PAYMENT_MODE_LABELS } from '../campaign-words'
import { FieldGroup, FormSection } from '../form-section'

export function DeliverySection({ form }: SectionProps) {
  const isFree = form.value('free_delivery')
  return (
    <FormSection
      icon={Truck}
      title="Delivery & payment"
      description="Overrides the store's normal rules — for orders from this campaign only."
    >
      <SwitchField
        label="Free delivery"
        hint="Zeroes the delivery charge for every order from this campaign."
        className="@lg:col-span-2"
        {...isFree}
      />
      <Field label="Flat delivery charge" hint="Blank = the store's usual zone rate. Ignored if free delivery is on.">
        <MoneyInput placeholder="Store default" disabled={isFree.value} {...form.value('delivery_charge')} />
      </Field>
      <Field label="Minimum order value" hint="Checkout is blocked below this subtotal.">
        <MoneyInput placeholder="No minimum" {...form.value('min_order_value')} />
      </Field>
      <FieldGroup label="Allowed payment" hint="None selected = both are allowed." className="@lg:col-span-2">
        <PaymentModes {...form.value('payment_modes')} />
      </FieldGroup>
      <SwitchField
        label="Require online payment before placing"
        hint="The order isn't created until payment succeeds."
        className="@lg:col-span-2"
        {...form.value('requires_online_payment')}
      />
    </FormSection>
  )
}

interface PaymentModesProps {
  value: PaymentMode[]
  onChange: (modes: PaymentMode[]) => void
}

const PaymentModes = ({ value, onChange }: PaymentModesProps) => (
  <div className="flex flex-wrap gap-2">
    {CAMPAIGN_PAYMENT_MODES.map((mode) => (
      <Button
        key={mode}
        variant="outline"
        size="sm"
        aria-pressed={value.includes(mode)}
        onClick={() => onChange(toggled(value, mode))}
        className="aria-pressed:border-primary aria-pressed:bg-primary-soft aria-pressed:text-primary-strong"
      >
        {PAYMENT_MODE_LABELS[mode]}
      </Button>
    ))}
  </div>
)
