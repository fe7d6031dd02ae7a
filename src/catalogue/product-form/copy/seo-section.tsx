import { ChevronDown } from 'lucide-react'
import { useState } from 'react'
import { Card } from '@/ui/base/card'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { Textarea } from '@/ui/base/textarea'
import { cn } from '@/ui/cn'
import { ImageUpload } from '@/ui/input/image-upload'
import {
  META_DESCRIPTION_LENGTH,
  META_TITLE_LENGTH,
  metaDescriptionOf,
  metaTitleOf,
  socialImageOf,
} from '../product-values'
import { type ProductForm, useProductValue } from '../use-product-form'
import { AiCopyButton } from './ai-copy-button'
import { useProductBrief } from './product-brief'

/** What search engines and shared links show of a product. Closed at first: it fills itself. */
export function SeoSection({ form }: { form: ProductForm }) {
  const [open, setOpen] = useState(false)
  return (
    <Card className="@container">
      <button
        type="button"
        aria-expanded={open}
        onClick={() => setOpen(!open)}
        className="flex min-h-13 w-full items-center justify-between gap-3 px-3 py-3 text-start md:px-4"
      >
        <span className="text-title-small font-semibold text-heading">Search Engine Optimization</span>
        <span className="flex items-center gap-1.5 font-medium text-muted-text">
          {open ? 'Hide' : 'Show'}
          <ChevronDown
            aria-hidden
            className={cn('size-4 transition-transform duration-(--time-press)', open && 'rotate-180')}
          />
        </span>
      </button>
      {open && <SeoFields form={form} />}
    </Card>
  )
}

function SeoFields({ form }: { form: ProductForm }) {
  const brief = useProductBrief()
  const { hasBrief, title, description, image, name } = useProductValue(form, (values) => ({
    hasBrief: brief(values) !== '',
    title: metaTitleOf(values),
    description: metaDescriptionOf(values),
    image: socialImageOf(values),
    name: values.name,
  }))
  return (
    <div className="grid gap-x-6 gap-y-4 px-3 pt-1 pb-5 @3xl:grid-cols-[minmax(0,1fr)_20rem] md:px-4">
      <div className="grid content-start gap-4">
        <Field
          label={<Counted label="Meta Title" length={title.length} max={META_TITLE_LENGTH} />}
          aside={hasBrief && <AiCopyButton form={form} fields={['meta_title']} />}
          {...form.error('meta_title')}
        >
          <Input
            maxLength={META_TITLE_LENGTH}
            placeholder="Auto-filled from product name"
            value={title}
            onChange={(event) => form.setValue('meta_title', event.target.value, { shouldDirty: true })}
          />
        </Field>
        <Field
          label={<Counted label="Meta Description" length={description.length} max={META_DESCRIPTION_LENGTH} />}
          aside={hasBrief && <AiCopyButton form={form} fields={['meta_description']} />}
          {...form.error('meta_description')}
        >
          <Textarea
            rows={3}
            maxLength={META_DESCRIPTION_LENGTH}
            placeholder="Describe this product for search engines…"
            value={description}
            onChange={(event) => form.setValue('meta_description', event.target.value, { shouldDirty: true })}
          />
        </Field>
      </div>
      <Field label="Social / SEO Image">
        <ImageUpload
          aspect={1.91}
          ratioLabel="1.91:1"
          collection="seo"
          ai
          aiHint={name}
          value={image}
          onChange={(picture) => form.setValue('social_image', picture, { shouldDirty: true })}
        />
      </Field>
    </div>
  )
}

const Counted = ({ label, length, max }: { label: string; length: number; max: number }) => (
  <>
    {label}{' '}
    <span className="ml-1 text-small font-normal text-muted-text tabular-nums">
      {length}/{max}
    </span>
  </>
)
