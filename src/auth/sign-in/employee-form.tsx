/*
 * Signs in staff by username and password. The parent keeps the typed values, while this component
 * sends them unchanged and hands the answer up, or passes a failure to apiError together with the
 * form's own setError.
 */
import { type SignInResult, useStaffLogin } from '@/lib/account'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { PasswordInput } from '@/ui/input/password-input'
import { apiError } from '../api-error'
import type { Form } from '../form'

interface EmployeeFormProps {
  form: Form<'username' | 'password'>
  /**
   * The parent keeps one switch for its password fields, so a password shown here is also shown
   * under the other tabs.
   */
  secret: { show: boolean; onToggle: () => void }
  onSignedIn: (answer: SignInResult) => void
}

/** Signing in by the username that the store gave. */
export function EmployeeForm({ form, secret, onSignedIn }: EmployeeFormProps) {
  const login = useStaffLogin()
  // onSignedIn gets the answer and nothing else. If a second factor is needed, the parent
  // therefore takes the identifier from the answer.
  const signIn = (typed: { username: string; password: string }) =>
    login.mutateAsync(typed).then(onSignedIn, (error) => apiError(error, form.setError))

  return (
    <form {...form.whenRight(signIn)} className="grid gap-3.5">
      <Field label="Username" required error={form.errors.username}>
        <Input
          {...form.input('username')}
          autoComplete="username"
          autoCapitalize="none"
          spellCheck={false}
          placeholder="Your username"
          autoFocus
          className="aria-invalid:animate-shake"
        />
      </Field>
      <Field label="Password" required error={form.errors.password}>
        <PasswordInput
          {...form.input('password')}
          {...secret}
          autoComplete="current-password"
          placeholder="Password"
          className="aria-invalid:animate-shake"
        />
      </Field>
      <Button type="submit" loading={login.isPending}>
        Sign in
      </Button>
      <p className="text-center text-muted-text">Lost your password? Press “Forgot password?” under “Email”.</p>
    </form>
  )
}
