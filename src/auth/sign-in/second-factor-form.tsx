import { type SignInResult, useLoginTwoFactor } from '@/lib/account'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { apiError } from '../api-error'
import { atLeast, useForm } from '../form'
import { CodeInput } from '../one-time-code'

interface SecondFactorFormProps {
  identifier: string
  onSignedIn: (answer: SignInResult) => void
  onBack: () => void
}

export function SecondFactorForm({ identifier, onSignedIn, onBack }: SecondFactorFormProps) {
  const login = useLoginTwoFactor()
  const form = useForm({ code: atLeast(6, 'Enter your 6-digit code or a recovery code') })
  const verify = ({ code }: { code: string }) =>
    login.mutateAsync({ identifier, code }).then(onSignedIn, (error) => apiError(error, form.setError))

  return (
    <form {...form.whenRight(verify)} className="grid gap-3.5">
      <Field
        label="Authenticator code"
        error={form.errors.code}
        hint="Enter the 6-digit code from your authenticator app, or a recovery code."
      >
        <CodeInput {...form.control('code')} inputMode="text" autoComplete="one-time-code" autoFocus />
      </Field>
      <Button type="submit" loading={login.isPending}>
        Verify & Sign In
      </Button>
      <Button variant="link" onClick={onBack}>
        ← Back
      </Button>
    </form>
  )
}
