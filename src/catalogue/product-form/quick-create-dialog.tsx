import * as z from 'zod/mini'
import type { One } from '@/data/query'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { useRecordForm } from '@/ui/form/record-form'
import { filled } from '@/ui/form/rules'
import { FormDialog } from '@/ui/overlay/form-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'

interface QuickCreateDialogProps<Row> extends OverlayProps {
  title: string
  label: string
  create: { mutateAsync: (body: { name: string }) => Promise<One<Row>> }
  onCreated: (record: Row) => void
}

/** Makes a record that needs no more than a name, without leaving the form that asks for it. */
export function QuickCreateDialog<Row>({
  open,
  onOpenChange,
  title,
  label,
  create,
  onCreated,
}: QuickCreateDialogProps<Row>) {
  const form = useRecordForm({
    open,
    keep: true,
    rules: z.object({ name: filled(`${label} is required`) }),
    start: () => ({ name: '' }),
  })
  return (
    <FormDialog
      {...{ open, onOpenChange, title, form }}
      submitLabel="Create"
      onSubmit={async ({ name }) => onCreated((await create.mutateAsync({ name: name.trim() })).data)}
    >
      <Field label={label} {...form.error('name')}>
        <Input autoFocus {...form.text('name')} />
      </Field>
    </FormDialog>
  )
}
