import { type Register, useCreateRegister } from '@/data/counter/registers'
import { useRecordForm } from '@/ui/form/record-form'
import { FormDialog } from '@/ui/overlay/form-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { RegisterFields, registerInput, registerRules, startRegister } from './register-fields'

interface NewRegisterDialogProps extends OverlayProps {
  onCreated: (register: Register) => void
}

/** Lets a cashier add the counter that they stand at. */
export function NewRegisterDialog({ open, onOpenChange, onCreated }: NewRegisterDialogProps) {
  const create = useCreateRegister({
    done: ({ data }) => `Register ${data.name} created`,
    failed: 'Could not create register',
  })
  const form = useRecordForm({ open, rules: registerRules, start: () => startRegister() })
  return (
    <FormDialog
      open={open}
      onOpenChange={onOpenChange}
      title="New register"
      submitLabel="Create register"
      form={form}
      onSubmit={async (values) => onCreated((await create.mutateAsync(registerInput(values))).data)}
    >
      <RegisterFields form={form} />
    </FormDialog>
  )
}
