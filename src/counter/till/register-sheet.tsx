import { type Register, useCreateRegister, useRegisters, useUpdateRegister } from '@/data/counter/registers'
import { rowOf } from '@/ui/form/latest-row'
import { useRecordForm } from '@/ui/form/record-form'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { RegisterFields, registerInput, registerRules, startRegister } from './register-fields'

/** Creates a register, or changes what one is called. */
export default function RegisterSheet({ open, onOpenChange, register }: OverlayProps & { register?: Register }) {
  const create = useCreateRegister({ done: 'Register created', failed: 'Could not save the register' })
  const update = useUpdateRegister()
  const form = useRecordForm({ open, rules: registerRules, start: startRegister, ...rowOf(useRegisters(), register) })
  return (
    <FormSheet
      open={open}
      onOpenChange={onOpenChange}
      title={register ? 'Edit register' : 'New register'}
      saveLabel="Save register"
      form={form}
      onSubmit={(values) => {
        const input = registerInput(values)
        return register ? update.mutateAsync({ id: register.id, ...input }) : create.mutateAsync(input)
      }}
    >
      <RegisterFields form={form} />
    </FormSheet>
  )
}
