import { KeyRound } from 'lucide-react'
import { useResetOwnPassword } from '@/data/profile/profile'
import { Field } from '@/ui/base/field'
import { IconTitle } from '@/ui/base/icon-title'
import { useRecordForm } from '@/ui/form/record-form'
import { PasswordInput } from '@/ui/input/password-input'
import { FormDialog } from '@/ui/overlay/form-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { CodeField } from './code-field'
import { isConfirmed } from './new-password'

interface ResetPasswordDialogProps extends OverlayProps {
  identifier: string
  channel: 'email' | 'phone'
}

const start = () => ({ code: '', password: '', password_confirmation: '' })

export function ResetPasswordDialog({ identifier, channel, ...panel }: ResetPasswordDialogProps) {
  const reset = useResetOwnPassword()
  const form = useRecordForm({ open: panel.open, start })
  const { code, password, password_confirmation } = form.watch()
  return (
    <FormDialog
      {...panel}
      form={form}
      title={<IconTitle icon={KeyRound}>Reset password</IconTitle>}
      description={`Enter the 6-digit code sent to your ${channel} and choose a new password.`}
      submitLabel="Reset password"
      submitDisabled={code.length !== 6 || password.length < 8 || !password_confirmation}
      onSubmit={(values) => isConfirmed(values) && reset.mutateAsync({ identifier, ...values })}
    >
      <CodeField label="Code" takes="text" {...form.value('code')} {...form.error('code')} />
      <Field label="New password" required {...form.error('password')}>
        <PasswordInput autoComplete="new-password" {...form.text('password')} />
      </Field>
      <Field label="Confirm new password" required {...form.error('password_confirmation')}>
        <PasswordInput autoComplete="new-password" {...form.text('password_confirmation')} />
      </Field>
    </FormDialog>
  )
}
