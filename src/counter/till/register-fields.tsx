import * as z from 'zod/mini'
import type { RegisterInput } from '@/data/counter/registers'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import type { useRecordForm } from '@/ui/form/record-form'
import { filled } from '@/ui/form/rules'

export const registerRules = z.object({ name: filled('Register name is required'), code: z.string() })

export type RegisterValues = z.infer<typeof registerRules>

export const startRegister = (register?: RegisterInput): RegisterValues => ({
  name: register?.name ?? '',
  code: register?.code ?? '',
})

export const registerInput = ({ name, code }: RegisterValues): RegisterInput => ({
  name: name.trim(),
  code: code.trim() || null,
})

/** What a register is called, wherever one is created or changed. */
export const RegisterFields = ({ form }: { form: ReturnType<typeof useRecordForm<RegisterValues>> }) => (
  <>
    <Field label="Name" required {...form.error('name')}>
      <Input autoFocus placeholder="Counter 1" {...form.text('name')} />
    </Field>
    <Field label="Code (optional)" {...form.error('code')}>
      <Input placeholder="REG-01" {...form.text('code')} />
    </Field>
  </>
)
