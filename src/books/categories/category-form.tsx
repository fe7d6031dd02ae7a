import * as z from 'zod/mini'
import type { EntryKind } from '@/data/books/accounting'
import {
  type AccountingCategory,
  useCategories,
  useCreateCategory,
  useUpdateCategory,
} from '@/data/books/accounting-categories'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { rowOf } from '@/ui/form/latest-row'
import { useRecordForm } from '@/ui/form/record-form'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { OptionSelect } from '@/ui/picker/option-select'
import { KINDS } from '../kinds'

interface CategoryFormProps extends OverlayProps {
  /** Absent for a new one. */
  category?: AccountingCategory
  /** What a new category is for at first. */
  kind?: EntryKind
  onCreated?: (category: AccountingCategory) => void
}

const rules = z.object({
  name: z.string().check(z.minLength(1, 'Required')),
  kind: z.enum(['income', 'expense']),
})

export default function CategoryForm({ open, onOpenChange, category, kind = 'income', onCreated }: CategoryFormProps) {
  const create = useCreateCategory()
  const update = useUpdateCategory()
  const form = useRecordForm({
    open,
    rules,
    start: (now?: AccountingCategory) => ({ name: now?.name ?? '', kind: now?.kind ?? kind }),
    ...rowOf(useCategories(), category),
    keep: !category,
  })
  return (
    <FormSheet
      open={open}
      onOpenChange={onOpenChange}
      title={category ? 'Edit category' : 'Add category'}
      description="Income or expense category."
      asks={category !== undefined}
      form={form}
      onSubmit={async (body) => {
        if (category) return update.mutateAsync({ id: category.id, body })
        const { data } = await create.mutateAsync(body)
        onCreated?.(data)
      }}
    >
      <Field label="Name" {...form.error('name')}>
        <Input autoFocus {...form.text('name')} />
      </Field>
      <Field label="Kind">
        <OptionSelect options={KINDS} {...form.value('kind')} />
      </Field>
    </FormSheet>
  )
}
