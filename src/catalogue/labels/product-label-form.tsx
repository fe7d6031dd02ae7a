import * as z from 'zod/mini'
import { type ProductLabel, useLabels, useSaveLabel } from '@/data/catalogue/labels'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { SwitchField } from '@/ui/base/switch-field'
import { rowOf } from '@/ui/form/latest-row'
import { useRecordForm } from '@/ui/form/record-form'
import { filled } from '@/ui/form/rules'
import { ColorInput } from '@/ui/input/color-input'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { LabelBadge } from './label-badge'

interface ProductLabelFormProps extends OverlayProps {
  /** Absent for a new one. */
  label?: ProductLabel
}

const rules = z.object({
  name: filled('Name is required'),
  color: filled('Text color is required'),
  bg_color: z.string(),
  is_active: z.boolean(),
})

const NEW = { name: '', color: '#ffffff', bg_color: '#ef4444', is_active: true }

export default function ProductLabelForm({ open, onOpenChange, label }: ProductLabelFormProps) {
  const save = useSaveLabel(label?.id)
  const form = useRecordForm({
    open,
    rules,
    start: (now?: ProductLabel) => (now ? { ...now, bg_color: now.bg_color ?? '' } : NEW),
    ...rowOf(useLabels(), label),
  })
  const { name, ...look } = form.watch()
  return (
    <FormSheet
      open={open}
      onOpenChange={onOpenChange}
      title={label ? 'Edit label' : 'New label'}
      description={label ? 'Update this label.' : 'Add a product label (e.g. New, Sale).'}
      saveLabel={label ? 'Update label' : 'Save label'}
      form={form}
      onSubmit={async (values) => {
        await save.mutateAsync({
          ...values,
          name: values.name.trim(),
          bg_color: values.bg_color || null,
        })
      }}
    >
      <Field label="Name" required {...form.error('name')}>
        <Input autoFocus placeholder="Ex: New Arrival" {...form.text('name')} />
      </Field>
      <div className="grid gap-4 sm:grid-cols-2">
        <Field label="Text color" required {...form.error('color')}>
          <ColorInput {...form.value('color')} />
        </Field>
        <Field label="Background color" {...form.error('bg_color')}>
          <ColorInput {...form.value('bg_color')} />
        </Field>
      </div>
      <div className="grid justify-items-start gap-1.5">
        <p className="text-table font-medium text-heading">Preview</p>
        <LabelBadge label={{ name: name.trim() || 'Label', ...look }} />
      </div>
      <SwitchField
        label="Active"
        hint="Inactive labels are not shown on the storefront."
        {...form.value('is_active')}
      />
    </FormSheet>
  )
}
