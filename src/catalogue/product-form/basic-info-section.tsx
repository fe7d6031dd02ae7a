import { type ComponentProps, memo, useDeferredValue } from 'react'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { Textarea } from '@/ui/base/textarea'
import { RichTextEditor } from '@/ui/editor/rich-text-editor'
import { ImageGallery } from '@/ui/input/image-gallery'
import { ImageUpload } from '@/ui/input/image-upload'
import { slugify } from '@/ui/slug'
import { AiCopyButton } from './copy/ai-copy-button'
import { FormSection } from './form-section'
import { LabelsMultiSelect } from './labels-multi-select'
import { slugOf } from './product-values'
import { type ProductForm, useProductValue } from './use-product-form'

export const BasicInfoSection = ({ form }: { form: ProductForm }) => (
  <FormSection title="Basic Info" description="What this product is called and how it looks to customers.">
    <div className="grid gap-6 px-3 pt-1 pb-5 @3xl:grid-cols-[minmax(0,1fr)_17rem] md:px-4">
      <div className="grid min-w-0 content-start gap-4">
        <Field label="Product Name" required {...form.error('name')}>
          <Input placeholder="Ex: Samsung Galaxy A54" {...form.text('name')} />
        </Field>
        <Field
          label="URL Slug"
          hint="Used in the storefront product link. Letters, numbers and hyphens only."
          {...form.error('slug')}
        >
          <SlugInput form={form} />
        </Field>
        <Field
          label="Short Description"
          aside={<AiCopyButton form={form} fields={['short_description']} />}
          {...form.error('short_description')}
        >
          <Textarea rows={3} {...form.text('short_description')} />
        </Field>
        <Field
          label="Full Description"
          aside={<AiCopyButton form={form} fields={['description']} />}
          {...form.error('description')}
        >
          <RichTextEditor placeholder="Write the product description…" {...form.value('description')} />
        </Field>
        <Field label="Labels">
          <LabelsMultiSelect {...form.value('label_ids')} />
        </Field>
      </div>
      <Pictures form={form} />
    </div>
  </FormSection>
)

interface SlugInputProps extends Omit<ComponentProps<typeof Input>, 'form'> {
  form: ProductForm
}

/** Follows the name of a new product until somebody types here. */
function SlugInput({ form, ...field }: SlugInputProps) {
  const slug = useProductValue(form, slugOf)
  const change = (text: string) => form.setValue('slug', text, { shouldDirty: true })
  return (
    <Input
      {...field}
      placeholder="auto-generated-from-name"
      value={slug}
      onChange={(event) => change(event.target.value)}
      onBlur={() => slugify(slug) !== slug && change(slugify(slug))}
    />
  )
}

/** The name is only a hint for generated pictures: they follow when the typing lets them. */
const Pictures = ({ form }: { form: ProductForm }) => (
  <PictureFields form={form} name={useDeferredValue(useProductValue(form, (values) => values.name))} />
)

const PictureFields = memo(({ form, name }: { form: ProductForm; name: string }) => (
  <div className="grid content-start gap-4 @max-3xl:max-w-80">
    <Field label="Thumbnail">
      <ImageUpload ai aiHint={name} {...form.value('thumbnail')} />
    </Field>
    <Field label="Gallery" hint={<span className="block text-center">jpeg, jpg, png · Ratio 1:1</span>}>
      <ImageGallery ai aiHint={name} {...form.value('gallery')} />
    </Field>
  </div>
))
