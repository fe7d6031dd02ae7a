import * as z from 'zod/mini'
import { type Category, useCategories, useSaveCategory } from '@/data/catalogue/categories'
import { type MediaRef, pictureChange } from '@/data/catalogue/media'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { SwitchField } from '@/ui/base/switch-field'
import { Textarea } from '@/ui/base/textarea'
import { idOrNull, textOf } from '@/ui/field-texts'
import { rowOf } from '@/ui/form/latest-row'
import { useRecordForm } from '@/ui/form/record-form'
import { filled } from '@/ui/form/rules'
import { ImageUpload } from '@/ui/input/image-upload'
import { NumberInput } from '@/ui/input/number-input'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { Combobox } from '@/ui/picker/combobox'
import { categoryNames } from './category-names'

interface ProductCategoryFormProps extends OverlayProps {
  /** Absent for a new one. */
  category?: Category
}

const rules = z.object({
  name: filled('Name is required'),
  parent_id: z.string(),
  description: z.string(),
  sort_order: z.string(),
  thumbnail: z.nullable(z.custom<MediaRef>()),
  is_featured: z.boolean(),
  is_active: z.boolean(),
})

const start = (category?: Category): z.infer<typeof rules> => ({
  name: category?.name ?? '',
  parent_id: textOf(category?.parent_id),
  description: category?.description ?? '',
  sort_order: String(category?.sort_order ?? ''),
  thumbnail: category?.thumbnail ? { id: 0, url: category.thumbnail } : null,
  is_featured: category?.is_featured ?? false,
  is_active: category?.is_active ?? true,
})

export default function ProductCategoryForm({ open, onOpenChange, category }: ProductCategoryFormProps) {
  const list = useCategories()
  const categories = list.data?.data ?? []
  const nameOf = categoryNames(categories)
  const save = useSaveCategory(category?.id)
  const form = useRecordForm({ open, rules, start, ...rowOf(list, category) })
  return (
    <FormSheet
      open={open}
      onOpenChange={onOpenChange}
      title={category ? 'Edit category' : 'New category'}
      description={category ? 'Update this category.' : 'Add a category to your catalog.'}
      saveLabel={category ? 'Update category' : 'Save category'}
      form={form}
      onSubmit={async ({ thumbnail, ...values }) => {
        await save.mutateAsync({
          ...values,
          name: values.name.trim(),
          parent_id: idOrNull(values.parent_id),
          description: values.description.trim() || null,
          sort_order: values.sort_order ? Number(values.sort_order) : null,
          media_id: pictureChange(thumbnail, form.stored().thumbnail?.url),
        })
      }}
    >
      <Field label="Name" required {...form.error('name')}>
        <Input autoFocus placeholder="Ex: Electronics" {...form.text('name')} />
      </Field>
      <Field label="Parent category" {...form.error('parent_id')}>
        <Combobox
          placeholder="No parent (top level)"
          read={list}
          options={categories
            .filter((one) => one.id !== category?.id)
            .map((one) => ({ value: String(one.id), label: nameOf(one) }))}
          {...form.value('parent_id')}
        />
      </Field>
      <Field label="Description" {...form.error('description')}>
        <Textarea rows={3} placeholder="Optional description" {...form.text('description')} />
      </Field>
      <Field label="Sort order" {...form.error('sort_order')}>
        <NumberInput placeholder="0" {...form.value('sort_order')} />
      </Field>
      <Field label="Thumbnail">
        <ImageUpload
          collection="thumbnail"
          ai
          aiHint={form.watch('name')}
          className="max-w-48"
          {...form.value('thumbnail')}
        />
      </Field>
      <SwitchField label="Featured" hint="Highlight this category in the storefront." {...form.value('is_featured')} />
      <SwitchField
        label="Active"
        hint="Inactive categories are hidden from the storefront."
        {...form.value('is_active')}
      />
    </FormSheet>
  )
}
