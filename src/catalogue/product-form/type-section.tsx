import { CircleCheck, Layers, Package } from 'lucide-react'
import { useState } from 'react'
import type { ProductType } from '@/data/catalogue/products'
import { countOf } from '@/lib/count-of'
import { cn } from '@/ui/cn'
import { amountText } from '@/ui/field-texts'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { FormSection } from './form-section'
import type { ProductForm } from './use-product-form'
import type { VariationRow } from './variations/variation-row'

const PRODUCT_TYPES = [
  { type: 'simple', label: 'Simple', hint: 'Single SKU, one price', icon: Package },
  { type: 'variable', label: 'Variable', hint: 'Multiple variants & attributes', icon: Layers },
] as const

/** One item or several. Variations are not thrown away without a question. */
export function TypeSection({ form }: { form: ProductForm }) {
  const [asking, setAsking] = useState(false)
  const type = form.value('product_type')
  const count = asking ? form.getValues('variants').length : 0

  const choose = (next: ProductType) => {
    if (next === 'simple' && form.getValues('variants').length > 0) setAsking(true)
    else type.onChange(next)
  }
  const removeVariations = () => {
    const { variants, ...values } = form.getValues()
    const tiers = values.tiers.filter((tier) => tier.product_variant_id === null)
    const cost_price = commonCost(variants, values.cost_price)
    form.setValues({ product_type: 'simple', variants: [], tiers, cost_price }, { shouldDirty: true })
    setAsking(false)
  }
  return (
    <FormSection
      title="Product Type"
      description="Whether this is one item or comes in multiple options like size or color."
      aside={<ProductTypePicker value={type.value} onChange={choose} />}
    >
      <ConfirmDialog
        open={asking}
        onOpenChange={setAsking}
        title="Switch to a simple product?"
        description={`This removes all ${countOf(count, 'variation')} and their per-variant pricing. This can’t be undone once you save.`}
        cancelLabel="Keep variations"
        confirmLabel="Remove & switch"
        onConfirm={removeVariations}
      />
    </FormSection>
  )
}

/** What all variations cost the shop, those without a cost of their own as much as the product. Else nobody knows. */
function commonCost(variants: VariationRow[], cost: string) {
  const [first, ...others] = new Set(variants.map((variant) => amountText(variant.cost_price || cost)))
  return others.length === 0 ? first : ''
}

const ProductTypePicker = ({ value, onChange }: { value: ProductType; onChange: (type: ProductType) => void }) => (
  <div className="grid w-full grid-cols-2 gap-2 @3xl:w-auto">
    {PRODUCT_TYPES.map(({ type, label, hint, icon: Icon }) => {
      const isOn = type === value
      return (
        <button
          key={type}
          type="button"
          aria-pressed={isOn}
          onClick={() => onChange(type)}
          className={cn(
            'relative flex min-w-0 flex-col items-start gap-1.5 rounded-control border px-3 py-2.5 text-start transition-colors duration-(--time-press) @3xl:min-w-61 @3xl:flex-row @3xl:items-center @3xl:gap-3 @3xl:py-2 @3xl:pr-8',
            isOn
              ? 'border-primary bg-selected text-primary inset-ring inset-ring-primary'
              : 'border-border-strong text-muted-text hover:bg-muted',
          )}
        >
          <Icon aria-hidden className="size-5 shrink-0" />
          <span className="min-w-0">
            <span className="block font-medium text-heading">{label}</span>
            <span className={cn('block text-small', isOn ? 'text-text' : 'text-muted-text')}>{hint}</span>
          </span>
          {isOn && <CircleCheck aria-hidden className="absolute top-2 right-2 size-4" />}
        </button>
      )
    })}
  </div>
)
