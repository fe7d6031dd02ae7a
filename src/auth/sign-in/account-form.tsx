/*
 * Signs in an account holder by identifier and password or through Google, and sends a code when
 * the password is forgotten. What is typed, the dialling code and the code sender belong to the
 * parent, so they outlast this component. Typed identifiers are completed before they are sent or
 * handed up. Results leave through the two callbacks, except that a Google account without a
 * registration is led to the sign-up page.
 */
import { type SignInResult, useGoogleAuth, useLogin } from '@/lib/account'
import { Link, navigate } from '@/lib/navigation'
import { toast } from '@/lib/toast'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { PasswordInput } from '@/ui/input/password-input'
import { apiError, asToasts, toastOnly } from '../api-error'
import type { Form } from '../form'
import { GoogleButton } from '../google-button'
import type { useOneTimeCode } from '../one-time-code'
import { PhoneFieldShell } from '../phone-field-shell'
import { type Channel, fullNumber } from './identifier'

interface AccountFormProps {
  form: Form<'identifier' | 'password'>
  /**
   * Chooses the field that is drawn and decides whether the typed text is completed with the
   * dialling code.
   */
  channel: Channel
  diallingCode: string
  onDiallingCode: (code: string) => void
  /**
   * The parent gives the same object to the reset step, so both know of a code that was sent here.
   */
  codes: ReturnType<typeof useOneTimeCode>
  secret: { show: boolean; onToggle: () => void }
  /**
   * The identifier is left out after Google, where nobody typed one.
   */
  onSignedIn: (answer: SignInResult, identifier?: string) => void
  /**
   * Receives the completed identifier, not the text as typed, because the reset step goes on with
   * it.
   */
  onCodeSent: (identifier: string) => void
}

/** Signing in by e-mail address or phone number, or with Google. */
export function AccountForm({ form, channel, codes, secret, onSignedIn, onCodeSent, ...phone }: AccountFormProps) {
  const login = useLogin()
  const google = useGoogleAuth()
  // An e-mail address stays as typed. A phone number gets its country code: "01700000001" with
  // +880 loses its leading zero and becomes "+8801700000001".
  const identify = (typed: string) => (channel === 'email' ? typed : fullNumber(phone.diallingCode, typed))

  const signIn = (typed: { identifier: string; password: string }) => {
    const identifier = identify(typed.identifier)
    // Both handlers go into one `then`, so an error thrown by onSignedIn is not mistaken for a
    // failed login and shown on the form.
    return login.mutateAsync({ ...typed, identifier }).then(
      (answer) => onSignedIn(answer, identifier),
      (error) => apiError(error, form.setError),
    )
  }
  const signInWithGoogle = (credential: string) =>
    google.mutateAsync({ credential }).then(
      (answer) => {
        // Such an answer carries no sign-in, so it must not reach onSignedIn, which would greet
        // the visitor and move on.
        if (!('needs_registration' in answer)) return onSignedIn(answer)
        toast.info('No account yet — let’s set up your store.')
        navigate('/register')
      },
      (error) => apiError(error, asToasts),
    )
  const sendCode = () => {
    // Checks the identifier alone. Whoever forgot the password should not be told that it is
    // required.
    const typed = form.check(['identifier'])
    if (!typed) return
    const identifier = identify(typed.identifier)
    // The step changes only after the code was sent. On failure the visitor stays here with
    // everything still typed in.
    codes.send(identifier).then(
      () => {
        toast.success(`Verification code sent to your ${channel}`)
        onCodeSent(identifier)
      },
      (error) => apiError(error, toastOnly),
    )
  }

  return (
    <>
      <GoogleButton text="signin_with" onCredential={signInWithGoogle} />
      <form {...form.whenRight(signIn)} className="grid gap-3.5">
        {channel === 'email' ? (
          <Field label="Email" required error={form.errors.identifier}>
            <Input
              {...form.input('identifier')}
              id="identifier-email"
              type="email"
              autoComplete="email"
              placeholder="Email address"
              autoFocus
              className="aria-invalid:animate-shake"
            />
          </Field>
        ) : (
          <Field label="Phone Number" required error={form.errors.identifier}>
            <PhoneFieldShell
              id="identifier-phone"
              autoFocus
              code={phone.diallingCode}
              onCodeChange={phone.onDiallingCode}
              invalid={Boolean(form.errors.identifier)}
            >
              <input {...form.input('identifier')} type="tel" autoComplete="tel" placeholder="Phone number" />
            </PhoneFieldShell>
          </Field>
        )}
        <Field
          label="Password"
          required
          error={form.errors.password}
          aside={
            <Button variant="link" size="sm" disabled={codes.sending} onClick={sendCode}>
              {codes.sending ? 'Sending code…' : 'Forgot password?'}
            </Button>
          }
        >
          <PasswordInput
            {...form.input('password')}
            {...secret}
            id="login-password"
            autoComplete="current-password"
            placeholder="••••••••"
            className="aria-invalid:animate-shake"
          />
        </Field>
        <Button type="submit" loading={login.isPending}>
          Sign In
        </Button>
      </form>
      <p className="text-center text-muted-text">
        Don't have an account?{' '}
        <Link href="/register" className="font-medium text-primary hover:underline">
          Create one
        </Link>
      </p>
    </>
  )
}
