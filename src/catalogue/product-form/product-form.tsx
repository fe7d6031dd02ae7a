import { useDeferredValue } from 'react'
import { toast } from 'sonner'
import { AI_COPY_FIELDS } from '@/data/ai-copy'
import type { Product } from '@/data/products'
import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { FormFields } from '@/ui/form/form-fields'
import { SaveBar } from '@/ui/form/save-bar'
import { UnsavedWork } from '@/ui/form/unsaved-work'
import { BasicInfoSection } from './basic-info-section'
import { AiCopyButton } from './copy/ai-copy-button'
import { SeoSection } from './copy/seo-section'
import { detailPage, FormHead } from './form-head'
import { InventorySection } from './inventory-section'
import { ItemSetupSection } from './item-setup-section'
import { PricingSection } from './pricing-section'
import { productProblems } from './product-checks'
import type { ProductValues } from './product-values'
import { TypeSection } from './type-section'
import type { ProductForm as Form } from './use-product-form'
import { VariationsSection } from './variations-section'
import { WholesaleTiersEditor } from './wholesale/wholesale-tiers-editor'

interface ProductFormProps {
  form: Form
  /** The stored product as it is by now; absent for a new one. */
  product?: Product
  onSave: (values: ProductValues, stored: ProductValues) => unknown
}

/** The one screen on which a product is written, new or stored. */
export function ProductForm({ form, product, onSave }: ProductFormProps) {
  const isVariable = form.watch('product_type') === 'variable'
  const { errors, isSubmitted } = form.formState
  // The form stands with what fits the window; what lies below follows at once.
  const isWhole = useDeferredValue(true, false)
  return (
    <form
      noValidate
      onSubmit={(event) => {
        const [problem] = productProblems(form.getValues())
        if (problem?.notice) toast.error(problem.notice)
        return form.submit(event, onSave)
      }}
    >
      <UnsavedWork when={form.isDirty} />
      <FormHead form={form} product={product} />
      <FormFields disabled={form.isSending}>
        <TypeSection form={form} />
        <BasicInfoSection form={form} />
        {isWhole && (
          <>
            <PricingSection form={form} isVariable={isVariable} />
            <InventorySection form={form} product={product} />
            {isVariable && (
              <VariationsSection
                control={form.control}
                setValue={form.setValue}
                errors={errors.variants}
                isSubmitted={isSubmitted}
              />
            )}
            <ItemSetupSection form={form} />
            <WholesaleTiersEditor form={form} />
            <SeoSection form={form} />
          </>
        )}
      </FormFields>
      <SaveBar changed={form.isDirty}>
        <AiCopyButton form={form} size="default" className="" fields={AI_COPY_FIELDS} aria-label="Fill fields with AI">
          <span className="max-md:hidden">Fill fields with AI</span>
        </AiCopyButton>
        {product ? (
          <Button asChild variant="outline">
            <Link href={detailPage(product)}>Cancel</Link>
          </Button>
        ) : (
          <Button variant="outline" onClick={() => form.reset()}>
            Reset
          </Button>
        )}
        <Button type="submit" loading={form.isSending}>
          {product ? 'Save Changes' : 'Save Product'}
        </Button>
      </SaveBar>
    </form>
  )
}
