import * as z from 'zod/mini'
import { type Brand, useBrands, useSaveBrand } from '@/data/catalogue/brands'
import { type MediaRef, pictureChange } from '@/data/catalogue/media'
import { isWebAddress } from '@/lib/read-url'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { SwitchField } from '@/ui/base/switch-field'
import { Textarea } from '@/ui/base/textarea'
import { rowOf } from '@/ui/form/latest-row'
import { useRecordForm } from '@/ui/form/record-form'
import { filled } from '@/ui/form/rules'
import { ImageUpload } from '@/ui/input/image-upload'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { slugify } from '@/ui/slug'

interface BrandFormProps extends OverlayProps {
  /** Absent for a new one. */
  brand?: Brand
}

const rules = z.object({
  name: filled('Name is required'),
  slug: z.string(),
  website: z
    .string()
    .check(z.refine((text) => !text.trim() || isWebAddress(text), 'Enter the whole address, with https://')),
  description: z.string(),
  logo: z.nullable(z.custom<MediaRef>()),
  is_featured: z.boolean(),
  is_active: z.boolean(),
})

const start = (brand?: Brand): z.infer<typeof rules> => ({
  name: brand?.name ?? '',
  slug: brand?.slug ?? '',
  website: brand?.website ?? '',
  description: brand?.description ?? '',
  logo: brand?.logo ? { id: 0, url: brand.logo } : null,
  is_featured: brand?.is_featured ?? false,
  is_active: brand?.is_active ?? true,
})

export default function BrandForm({ open, onOpenChange, brand }: BrandFormProps) {
  const save = useSaveBrand(brand?.id)
  const form = useRecordForm({ open, rules, start, ...rowOf(useBrands(), brand) })
  const { slug: isSlugTyped } = form.formState.dirtyFields
  /** A new brand's address follows its name until somebody types another one. */
  const followName = (name: string) => {
    if (!brand && !isSlugTyped) form.setValue('slug', slugify(name))
  }
  return (
    <FormSheet
      open={open}
      onOpenChange={onOpenChange}
      title={brand ? 'Edit brand' : 'New brand'}
      description={brand ? 'Update this brand.' : 'Add a brand to your catalog.'}
      saveLabel={brand ? 'Update brand' : 'Save brand'}
      form={form}
      onSubmit={async ({ logo, ...values }) => {
        await save.mutateAsync({
          ...values,
          name: values.name.trim(),
          slug: slugify(values.slug) || undefined,
          website: values.website.trim() || null,
          description: values.description.trim() || null,
          media_id: pictureChange(logo, form.stored().logo?.url),
        })
      }}
    >
      <Field label="Name" required {...form.error('name')}>
        <Input
          autoFocus
          placeholder="Ex: Acme"
          {...form.register('name', { onChange: ({ target }) => followName(target.value) })}
        />
      </Field>
      <Field
        label="URL Slug"
        hint="Used in the storefront brand link. Letters, numbers and hyphens only."
        {...form.error('slug')}
      >
        <Input
          placeholder="auto-generated-from-name"
          {...form.register('slug', { onBlur: ({ target }) => form.setValue('slug', slugify(target.value)) })}
        />
      </Field>
      <Field label="Website" {...form.error('website')}>
        <Input type="url" placeholder="https://example.com" {...form.text('website')} />
      </Field>
      <Field label="Description" {...form.error('description')}>
        <Textarea rows={3} placeholder="Optional description" {...form.text('description')} />
      </Field>
      <Field label="Logo">
        <ImageUpload collection="logo" ai aiHint={form.watch('name')} className="max-w-48" {...form.value('logo')} />
      </Field>
      <SwitchField label="Featured" hint="Highlight this brand in the storefront." {...form.value('is_featured')} />
      <SwitchField label="Active" hint="Inactive brands are hidden from the storefront." {...form.value('is_active')} />
    </FormSheet>
  )
}
