import * as z from 'zod/mini'
import { type ProductAttribute, useAttributes, useSaveAttribute } from '@/data/catalogue/attributes'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { SwitchField } from '@/ui/base/switch-field'
import { rowOf } from '@/ui/form/latest-row'
import { useRecordForm } from '@/ui/form/record-form'
import { filled } from '@/ui/form/rules'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { ValuesInput } from './values-input'

interface AttributeFormProps extends OverlayProps {
  /** Absent for a new one. */
  attribute?: ProductAttribute
  /** What a new one is called at first. */
  initialName?: string
  onSaved?: (attribute: ProductAttribute) => void
}

const rules = z.object({
  name: filled('Name is required'),
  values: z.array(z.string()).check(z.minLength(1, 'Add at least one value')),
  is_active: z.boolean(),
})

export default function AttributeForm({ open, onOpenChange, attribute, initialName, onSaved }: AttributeFormProps) {
  const save = useSaveAttribute(attribute?.id)
  const form = useRecordForm({
    open,
    rules,
    start: (now?: ProductAttribute) => ({
      name: now?.name ?? initialName ?? '',
      values: now?.values ?? [],
      is_active: now?.is_active ?? true,
    }),
    ...rowOf(useAttributes(), attribute),
  })
  return (
    <FormSheet
      open={open}
      onOpenChange={onOpenChange}
      title={attribute ? 'Edit attribute' : 'New attribute'}
      description="e.g. Color with values Red, Blue, Green."
      saveLabel={attribute ? 'Update attribute' : 'Save attribute'}
      form={form}
      onSubmit={async (values) => {
        const answer = await save.mutateAsync({ ...values, name: values.name.trim() })
        if (answer?.data) onSaved?.(answer.data)
      }}
    >
      <Field label="Name" required {...form.error('name')}>
        <Input autoFocus placeholder="Ex: Color" {...form.text('name')} />
      </Field>
      <Field label="Values" required {...form.error('values')}>
        <ValuesInput {...form.value('values')} />
      </Field>
      <SwitchField
        label="Active"
        hint="Inactive attributes are hidden from product forms."
        {...form.value('is_active')}
      />
    </FormSheet>
  )
}
