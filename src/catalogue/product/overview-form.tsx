import { RotateCcw, Save } from 'lucide-react'
import { useEffect } from 'react'
import * as z from 'zod/mini'
import { LabelsMultiSelect } from '@/catalogue/product-form/labels-multi-select'
import type { MediaRef } from '@/data/catalogue/media'
import { type Product, type ProductInput, useChangeProduct, useProduct } from '@/data/catalogue/products'
import type { One } from '@/data/query'
import { Button } from '@/ui/base/button'
import { Card, CardContent, CardHeader, CardTitle } from '@/ui/base/card'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { Textarea } from '@/ui/base/textarea'
import { RichTextEditor } from '@/ui/editor/rich-text-editor'
import { useRecordForm } from '@/ui/form/record-form'
import { filled } from '@/ui/form/rules'
import { UnsavedWork } from '@/ui/form/unsaved-work'
import { ImageGallery } from '@/ui/input/image-gallery'
import { ImageUpload } from '@/ui/input/image-upload'

const rules = z.object({
  name: filled('Product name is required'),
  short_description: z.string(),
  description: z.string(),
  label_ids: z.array(z.number()),
  thumbnail: z.nullable(z.custom<MediaRef>()),
  gallery: z.array(z.custom<MediaRef>()),
})

type Values = z.infer<typeof rules>

const start = (product: Product): Values => ({
  name: product.name,
  short_description: product.short_description ?? '',
  description: product.description ?? '',
  label_ids: product.labels.map(({ id }) => id),
  thumbnail: product.thumbnail,
  gallery: product.gallery,
})

const changesIn = (values: Values, stored: Values): Partial<ProductInput> => ({
  name: values.name.trim(),
  short_description: values.short_description || (stored.short_description ? null : undefined),
  description: values.description || (stored.description ? null : undefined),
  label_ids: values.label_ids,
  media_ids: [values.thumbnail, ...values.gallery].flatMap((picture) => picture?.id || []),
})

interface OverviewFormProps {
  product: Product
  onEdited: (isEdited: boolean) => void
  onClose: () => void
}

/** Changes what customers read and see of a product, in the place where it is shown. */
export function OverviewForm({ product, onEdited, onClose }: OverviewFormProps) {
  const change = useChangeProduct(product.id, { done: 'Product updated', failed: 'Could not update product' })
  const form = useRecordForm({
    rules,
    read: useProduct(product.id),
    start: (answer?: One<Product>) => start(answer?.data ?? product),
    fill: 'untouched',
  })
  useEffect(() => onEdited(form.isDirty), [onEdited, form.isDirty])
  return (
    <form
      noValidate
      className="grid grid-cols-1 items-start gap-4 lg:grid-cols-[minmax(0,1fr)_20rem]"
      onSubmit={async (event) => {
        if (await form.submit(event, (...values) => change.mutateAsync(changesIn(...values)))) onClose()
      }}
    >
      <UnsavedWork when={form.isDirty} />
      <Card>
        <CardHeader>
          <CardTitle>Basic Info</CardTitle>
          <div className="flex gap-2">
            <Button variant="outline" size="sm" disabled={form.isSending} onClick={onClose}>
              Cancel
            </Button>
            <Button type="submit" size="sm" loading={form.isSending}>
              {!form.isSending && <Save aria-hidden />}
              Update
            </Button>
          </div>
        </CardHeader>
        <CardContent className="grid grid-cols-1 gap-4">
          <Field label="Product Name" required {...form.error('name')}>
            <Input {...form.text('name')} />
          </Field>
          <Field label="Short Description" {...form.error('short_description')}>
            <Textarea rows={3} {...form.text('short_description')} />
          </Field>
          <Field label="Full Description" {...form.error('description')}>
            <RichTextEditor placeholder="Write the product description…" {...form.value('description')} />
          </Field>
          <Field label="Labels">
            <LabelsMultiSelect {...form.value('label_ids')} />
          </Field>
        </CardContent>
      </Card>
      <div className="grid grid-cols-1 gap-4">
        <Card>
          <CardHeader>
            <CardTitle>Thumbnail</CardTitle>
          </CardHeader>
          <CardContent>
            <ImageUpload collection="product" ai aiHint={product.name} {...form.value('thumbnail')} />
          </CardContent>
        </Card>
        <Card>
          <CardHeader>
            <CardTitle>Gallery</CardTitle>
          </CardHeader>
          <CardContent className="grid gap-2">
            <ImageGallery ai aiHint={product.name} {...form.value('gallery')} />
            <p className="text-small text-muted-text">jpeg, jpg, png · Ratio 1:1</p>
          </CardContent>
        </Card>
        <Button variant="ghost" disabled={form.isSending} onClick={() => form.reset(start(product))}>
          <RotateCcw aria-hidden />
          Reset
        </Button>
      </div>
    </form>
  )
}
