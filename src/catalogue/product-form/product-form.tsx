import { useDeferredValue, useRef, useState } from 'react'
import { productAddress } from '@/catalogue/addresses'
import { AI_COPY_FIELDS } from '@/data/catalogue/ai-copy'
import type { Product } from '@/data/catalogue/products'
import { Link } from '@/lib/navigation'
import { toast } from '@/lib/toast'
import { Button } from '@/ui/base/button'
import { FormFields } from '@/ui/form/form-fields'
import { SaveBar } from '@/ui/form/save-bar'
import { UnsavedWork } from '@/ui/form/unsaved-work'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { BasicInfoSection } from './basic-info-section'
import { AiCopyButton } from './copy/ai-copy-button'
import { SeoSection } from './copy/seo-section'
import { FormHead } from './form-head'
import { InventorySection } from './inventory-section'
import { ItemSetupSection } from './item-setup-section'
import { PricingSection } from './pricing-section'
import { productProblems } from './product-checks'
import type { ProductValues } from './product-values'
import { stockQuestion, unitsToDivide } from './stock-question'
import { TypeSection } from './type-section'
import type { ProductForm as Form } from './use-product-form'
import { changedRows, type VariationRow } from './variations/variation-row'
import { VariationsSection } from './variations-section'
import { WholesaleTiersEditor } from './wholesale/wholesale-tiers-editor'

interface ProductFormProps {
  form: Form
  /** The stored product as it is by now; absent for a new one. */
  product?: Product
  onSave: (values: ProductValues, stored: ProductValues) => unknown
}

const NOT_FOR_SALE = 'It is not for sale any more: somebody has deleted it or switched it off.'

/** The one screen on which a product is written, new or stored. */
export function ProductForm({ form, product, onSave }: ProductFormProps) {
  const isVariable = form.watch('product_type') === 'variable'
  const { errors, isSubmitted } = form.formState
  // The form stands with what fits the window; what lies below follows at once.
  const isWhole = useDeferredValue(true, false)
  const element = useRef<HTMLFormElement>(null)
  const [question, setQuestion] = useState<ReturnType<typeof stockQuestion>>()
  const agreed = useRef('')
  const save = (changed: VariationRow[], values: ProductValues, stored: ProductValues) => {
    const gone = changed.filter(({ id }) => !values.variants.some((row) => row.id === id))
    if (gone.length > 0) {
      toast.warning(`Somebody has removed ${gone.map(({ name }) => `“${name}”`).join(', ')} meanwhile.`, {
        description: 'What you changed there is not saved.',
      })
    }
    const question = product && stockQuestion(values, stored)
    if (!question || question.description === agreed.current) return onSave(values, stored)
    setQuestion(question)
    return false
  }
  return (
    <form
      ref={element}
      noValidate
      onSubmit={(event) => {
        const [problem] = productProblems(form.getValues())
        if (problem?.notice) toast.error(problem.notice)
        const { variants, is_active } = form.getValues()
        const changed = changedRows(variants, form.stored().variants)
        return form.submit(event, (values, stored) => {
          if (is_active && !values.is_active) toast.warning(NOT_FOR_SALE)
          return save(changed, values, stored)
        })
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
                toDivide={unitsToDivide(product)}
                isNew={!product}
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
            <Link href={productAddress(product.id)}>Cancel</Link>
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
      <ConfirmDialog
        open={question !== undefined}
        onOpenChange={() => setQuestion(undefined)}
        title={question?.title}
        description={question?.description}
        cancelLabel="Keep editing"
        confirmLabel="Save anyway"
        onConfirm={() => {
          // The stock is read once more: should a sale have changed it meanwhile, the question comes back with new figures.
          agreed.current = question?.description ?? ''
          setQuestion(undefined)
          element.current?.requestSubmit()
        }}
      />
    </form>
  )
}
