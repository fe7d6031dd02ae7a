/*
 * A dialog that creates a product label from a name and two colours, with a badge below the fields
 * that follows the typing. The stored label that the request returns goes to the caller through
 * `onCreated`, so the caller decides what becomes of it.
 */
import { useRef } from 'react'
import * as z from 'zod/mini'
import { LabelBadge } from '@/catalogue/labels/label-badge'
import { type ProductLabel, useCreateLabel } from '@/data/catalogue/labels'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { useRecordForm } from '@/ui/form/record-form'
import { filled } from '@/ui/form/rules'
import { ColorInput } from '@/ui/input/color-input'
import { FormDialog } from '@/ui/overlay/form-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'

const rules = z.object({ name: filled('Label name is required'), color: z.string(), bg_color: z.string() })

export default function NewLabelDialog({
  open,
  onOpenChange,
  onCreated,
}: OverlayProps & { onCreated: (label: ProductLabel) => void }) {
  const create = useCreateLabel()
  /** The next label begins with the colours of the last one. */
  const lastColors = useRef({ color: '#ffffff', bg_color: '#ef4444' })
  const form = useRecordForm({
    open,
    rules,
    keep: true,
    // The ref is read when the form calls this, not when the component renders, so a second label
    // gets the colours saved by the first.
    start: () => ({ name: '', ...lastColors.current }),
  })
  const { name, ...colors } = form.watch()
  return (
    <FormDialog
      {...{ open, onOpenChange, form }}
      title="New label"
      submitLabel="Create label"
      onSubmit={async ({ name, ...colors }) => {
        // A failed request throws here. The two lines below are then skipped: the remembered
        // colours stay as they were, and the caller hears of no label.
        const { data } = await create.mutateAsync({ name: name.trim(), ...colors })
        lastColors.current = colors
        onCreated(data)
      }}
    >
      <Field label="Name" {...form.error('name')}>
        <Input autoFocus placeholder="Ex: New Arrival" {...form.text('name')} />
      </Field>
      <div className="grid grid-cols-2 gap-3">
        <Field label="Background" {...form.error('bg_color')}>
          <ColorInput {...form.value('bg_color')} />
        </Field>
        <Field label="Text colour" {...form.error('color')}>
          <ColorInput {...form.value('color')} />
        </Field>
      </div>
      <div>
        <LabelBadge label={{ name: name || 'Preview', ...colors }} />
      </div>
    </FormDialog>
  )
}
