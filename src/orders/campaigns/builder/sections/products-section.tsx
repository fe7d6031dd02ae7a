import { Package } from 'lucide-react'
import { useWatch } from 'react-hook-form'
import { CAMPAIGN_SELECTION_MODES } from '@/data/orders/order-links'
import { ChoiceCard } from '@/ui/base/choice-card'
import { Field } from '@/ui/base/field'
import { SwitchField } from '@/ui/base/switch-field'
import { NumberInput } from '@/ui/input/number-input'
import type { SectionProps } from '../campaign-fields'
import type { CampaignForm } from '../campaign-form'
import { CampaignProductPicker } from '../campaign-product-picker'
import { SELECTION_MODE_TEXTS } from '../campaign-words'
import { FieldGroup, FormSection } from '../form-section'

export function ProductsSection({ form }: SectionProps) {
  const count = useWatch({ control: form.control, compute: ({ items }: CampaignForm) => items.length })
  const { value: mode, onChange: setMode } = form.value('selection_mode')
  return (
    <FormSection
      icon={Package}
      title="Products"
      description="Pick the exact variant for a product that has them — each variant is its own line."
    >
      <div className="@lg:col-span-2">
        <CampaignProductPicker form={form} />
      </div>
      <FieldGroup
        label="What the customer may choose"
        hint="How the list above behaves on the campaign page."
        className="@lg:col-span-2"
      >
        <div className="grid gap-2 @lg:grid-cols-3">
          {CAMPAIGN_SELECTION_MODES.map((one) => (
            <ChoiceCard key={one} chosen={one === mode} onClick={() => setMode(one)} {...SELECTION_MODE_TEXTS[one]} />
          ))}
        </div>
      </FieldGroup>
      {mode === 'multi' && (
        <Field
          label="Minimum items to pick"
          hint="Blank = one. Checkout is blocked below this count."
          {...form.error('min_select')}
        >
          <NumberInput
            min={1}
            max={count || undefined}
            placeholder="1"
            className="text-left"
            {...form.value('min_select')}
          />
        </Field>
      )}
      <SwitchField
        label="Let customers change quantity"
        hint="Adds a − / + stepper per item, capped at what's in stock. Off = the quantities you set are fixed."
        className={mode === 'multi' ? '@lg:pt-6' : '@lg:col-span-2'}
        {...form.value('allow_quantity_change')}
      />
    </FormSection>
  )
}
