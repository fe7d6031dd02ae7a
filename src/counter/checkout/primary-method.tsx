import type { PaymentMethod } from '@/data/payments/payment-methods'
import { paymentMethodOptions } from '@/payments/payment-method-options'
import { Field } from '@/ui/base/field'
import { Combobox } from '@/ui/picker/combobox'
import { DEFAULT_METHOD_KEY } from '../sale/tenders'
import { ChoiceChip } from './choice-chip'
import { DefaultChoice } from './default-choice'
import { methodLook, ON_DELIVERY_LOOK } from './method-look'

interface PrimaryMethodProps {
  methods: PaymentMethod[]
  /** The id of the method by which the first payment is made. */
  value: string
  onChange: (id: string) => void
}

interface MethodChipsProps extends PrimaryMethodProps {
  paysOnDelivery: boolean
  /** Absent where nothing is delivered. */
  onPayOnDelivery?: () => void
}

export const MethodChips = ({ methods, value, onChange, paysOnDelivery, onPayOnDelivery }: MethodChipsProps) => (
  <div className="flex flex-wrap gap-1.5">
    {onPayOnDelivery && (
      <ChoiceChip look={ON_DELIVERY_LOOK} chosen={paysOnDelivery} onChoose={onPayOnDelivery}>
        On delivery
      </ChoiceChip>
    )}
    {methods.map((method) => (
      <ChoiceChip
        key={method.id}
        look={methodLook(method)}
        chosen={!paysOnDelivery && String(method.id) === value}
        onChoose={() => onChange(String(method.id))}
      >
        {method.label}
      </ChoiceChip>
    ))}
    {methods.length > 0 && (
      <div className="ml-1.5">
        <DefaultChoice id="default-payment-checkbox" value={value} storageKey={DEFAULT_METHOD_KEY} />
      </div>
    )}
  </div>
)

export const MethodPicker = ({ methods, value, onChange }: PrimaryMethodProps) => (
  <div>
    <Field label="Method">
      <Combobox
        placeholder="Select payment method…"
        options={paymentMethodOptions(methods)}
        value={value}
        onChange={onChange}
        clearable={false}
      />
    </Field>
    <DefaultChoice id="default-payment-checkbox-mobile" value={value} storageKey={DEFAULT_METHOD_KEY} />
  </div>
)
