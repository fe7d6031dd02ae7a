import { useResetPassword } from '@/lib/account'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { PasswordInput } from '@/ui/input/password-input'
import { apiError } from '../api-error'
import { atLeast, useForm } from '../form'
import { CodeInput, ResendCode, type useOneTimeCode } from '../one-time-code'
import type { Channel } from './identifier'

interface ResetFormProps {
  identifier: string
  channel: Channel
  codes: ReturnType<typeof useOneTimeCode>
  secret: { show: boolean; onToggle: () => void }
  onReset: () => void
  onBack: () => void
}

/** A new password for who proves by a code that the account is theirs. */
export function ResetForm({ identifier, channel, codes, secret, onReset, onBack }: ResetFormProps) {
  const reset = useResetPassword()
  const form = useForm({
    code: (text) => text.length !== 6 && 'Enter the 6-digit code',
    password: atLeast(8, 'At least 8 characters'),
    password_confirmation: (text, { password }) =>
      text === '' ? 'Confirm your new password' : text !== password && 'Passwords do not match',
  })
  const save = (typed: typeof form.values) =>
    reset.mutateAsync({ identifier, ...typed }).then(onReset, (error) => apiError(error, form.setError))

  return (
    <form {...form.whenRight(save)} className="grid gap-3.5">
      <Field label="Verification Code" error={form.errors.code}>
        <CodeInput {...form.control('code')} maxLength={6} autoComplete="one-time-code" autoFocus />
      </Field>
      <Field label="New Password" required error={form.errors.password}>
        <PasswordInput {...form.input('password')} {...secret} autoComplete="new-password" placeholder="••••••••" />
      </Field>
      <Field label="Confirm New Password" required error={form.errors.password_confirmation}>
        <Input
          {...form.input('password_confirmation')}
          type={secret.show ? 'text' : 'password'}
          autoComplete="new-password"
          placeholder="••••••••"
        />
      </Field>
      <Button type="submit" loading={reset.isPending}>
        Reset Password & Sign In
      </Button>
      <div className="flex justify-between gap-3">
        <Button variant="link" onClick={onBack}>
          ← Back to sign in
        </Button>
        <ResendCode codes={codes} identifier={identifier} channel={channel} />
      </div>
    </form>
  )
}
