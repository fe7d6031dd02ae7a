import { Sparkles } from 'lucide-react'
import { useState } from 'react'
import type { AiCopyField, ProductCopy } from '@/data/catalogue/ai-copy'
import { Button, type ButtonProps } from '@/ui/base/button'
import { OnDemand } from '@/ui/overlay/on-demand'
import { metaDescriptionOf, metaTitleOf } from '../product-values'
import type { ProductForm } from '../use-product-form'
import { useProductBrief } from './product-brief'

const loadDialog = () => import('./ai-copy-dialog')

interface AiCopyButtonProps extends Omit<ButtonProps, 'form'> {
  form: ProductForm
  /** What may be written. */
  fields: AiCopyField[]
}

/** Has texts of the product written. They stand in the form once the user has taken them, and are stored with it. */
export function AiCopyButton({ form, fields, children = 'Write with AI', ...props }: AiCopyButtonProps) {
  const brief = useProductBrief()
  const [open, setOpen] = useState(false)
  const values = form.getValues()
  const texts: Required<ProductCopy> = {
    short_description: values.short_description,
    description: values.description,
    meta_title: metaTitleOf(values),
    meta_description: metaDescriptionOf(values),
  }
  return (
    <>
      <Button
        variant="outline"
        size="sm"
        // Fits the line of a label.
        className="relative -top-1 h-7 px-2 before:absolute before:-inset-1.5"
        {...props}
        onClick={() => setOpen(true)}
      >
        <Sparkles aria-hidden />
        <span className="max-[20rem]:sr-only">{children}</span>
      </Button>
      <OnDemand
        load={loadDialog}
        {...{ open, fields }}
        onOpenChange={setOpen}
        brief={open ? brief(values, { withSummary: fields[0] !== 'short_description' || fields.length > 1 }) : ''}
        occupied={fields.filter((field) => texts[field])}
        onApply={(copy) => form.setValues(copy, { shouldDirty: true })}
      />
    </>
  )
}
