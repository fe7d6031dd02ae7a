/*
 * Draws the four amounts of the product form, each bound to the form's value and error of the same
 * name. With variations, the selling price is no longer required and the first two hints point to
 * the rows below. The cost goes through `CostInput`, which shows an amount only to those who have
 * the right to see it.
 */
import type { ComponentProps } from 'react'
import { useCan } from '@/lib/me'
import { ProtectedControl } from '@/ui/base/can'
import { Field } from '@/ui/base/field'
import { freeHint } from './discount-price'
import { FieldGrid, FormSection } from './form-section'
import { PriceInput } from './price-input'
import type { ProductForm } from './use-product-form'
import { COST_LOCKED, COST_RIGHT } from './variations/variation-fields'

export function PricingSection({ form, isVariable }: { form: ProductForm; isVariable: boolean }) {
  // Taken out once because both the input and its hint need it.
  const discount = form.value('discount_price')
  // Undefined for a simple product, so that `??` lets the discount field fall through to its own
  // hint.
  const perVariation = isVariable ? 'Set per variation below.' : undefined
  return (
    <FormSection title="Pricing" description="What customers pay, and what it costs you.">
      <FieldGrid>
        <Field label="Selling Price" required={!isVariable} hint={perVariation} {...form.error('price')}>
          <PriceInput {...form.value('price')} />
        </Field>
        <Field label="Discount Price" hint={perVariation ?? freeHint(discount.value)} {...form.error('discount_price')}>
          <PriceInput {...discount} />
        </Field>
        <Field
          label="Cost Price"
          hint={isVariable && 'Default cost — variations without their own cost use this.'}
          {...form.error('cost_price')}
        >
          <CostInput {...form.value('cost_price')} />
        </Field>
        <Field
          label="Base Wholesale Price"
          hint="Reference only — actual wholesale pricing uses the tiers below."
          {...form.error('wholesale_price')}
        >
          <PriceInput {...form.value('wholesale_price')} />
        </Field>
      </FieldGrid>
    </FormSection>
  )
}

/** What a product costs the shop is not for everybody: the others see that there is such a field, and no amount. */
function CostInput(props: ComponentProps<typeof PriceInput>) {
  // The blanks are spread after `props` and so replace the amount on the screen only. The form's
  // own value is left as it is, and hiding a cost does not count as emptying it.
  const seesCost = useCan()(COST_RIGHT)
  return (
    <ProtectedControl ability={COST_RIGHT} lockedMessage={COST_LOCKED} className="w-full">
      <PriceInput {...props} {...(!seesCost && { value: '', placeholder: '' })} />
    </ProtectedControl>
  )
}
