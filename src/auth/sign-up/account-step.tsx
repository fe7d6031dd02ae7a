import { LoaderCircle } from 'lucide-react'
import { useCheck } from '@/lib/account'
import { Link } from '@/lib/navigation'
import { toast } from '@/lib/toast'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { PasswordInput } from '@/ui/input/password-input'
import { apiError } from '../api-error'
import type { Form } from '../form'
import { GoogleButton } from '../google-button'
import type { useOneTimeCode } from '../one-time-code'
import { PhoneFieldShell } from '../phone-field-shell'
import { fullNumber, numberProblem } from '../sign-in/identifier'
import { useRegisteredNumber } from './registered-number'

export type AccountForm = Form<'first_name' | 'last_name' | 'phone' | 'email' | 'password'>

interface AccountStepProps {
  form: AccountForm
  diallingCode: string
  onDiallingCode: (code: string) => void
  codes: ReturnType<typeof useOneTimeCode>
  onGoogle: (credential: string) => Promise<unknown>
  onCodeSent: () => void
}

const linkClass = 'font-medium text-primary hover:underline'

/** Who the new merchant is. */
export function AccountStep({ form, codes, onGoogle, onCodeSent, ...dialling }: AccountStepProps) {
  const isComplete = !numberProblem(form.values.phone, dialling.diallingCode)
  const number = useRegisteredNumber(fullNumber(dialling.diallingCode, form.values.phone), isComplete)
  const check = useCheck()

  const next = async (typed: typeof form.values) => {
    const phone = fullNumber(dialling.diallingCode, typed.phone)
    try {
      const { exists } = await check.mutateAsync({ identifier: phone })
      if (exists) {
        number.setRegistered(phone)
        return form.setError('phone', 'This phone number is already registered.')
      }
      await codes.send(phone)
      toast.success('Verification code sent to your phone')
      onCodeSent()
    } catch (error) {
      apiError(error, form.setError)
    }
  }

  return (
    <>
      <GoogleButton text="signup_with" onCredential={onGoogle} />
      <form {...form.whenRight(next)} className="grid gap-3.5">
        <div className="grid grid-cols-2 gap-3 @max-[13rem]:grid-cols-1">
          <Field label="First Name" required error={form.errors.first_name}>
            <Input {...form.input('first_name')} autoComplete="given-name" placeholder="Ayesha" autoFocus />
          </Field>
          <Field label="Last Name" required error={form.errors.last_name}>
            <Input {...form.input('last_name')} autoComplete="family-name" placeholder="Rahman" />
          </Field>
        </div>
        <Field
          label="Phone Number"
          required
          error={
            form.errors.phone ||
            (number.isRegistered && (
              <>
                Already registered.{' '}
                <Link href="/login" className={linkClass}>
                  Sign in instead
                </Link>
              </>
            ))
          }
          hint="We'll text a verification code to this number."
        >
          <PhoneFieldShell
            code={dialling.diallingCode}
            onCodeChange={dialling.onDiallingCode}
            invalid={number.isRegistered || Boolean(form.errors.phone)}
            trailing={number.looking && <LoaderCircle aria-hidden className="size-4 animate-spin text-muted-text" />}
          >
            <input {...form.input('phone')} type="tel" autoComplete="tel-national" placeholder="Phone number" />
          </PhoneFieldShell>
        </Field>
        <Field
          label={
            <>
              Email <span className="font-normal text-muted-text">(optional)</span>
            </>
          }
          error={form.errors.email}
        >
          <Input {...form.input('email')} type="email" autoComplete="email" placeholder="you@example.com" />
        </Field>
        <Field label="Password" required error={form.errors.password}>
          <PasswordInput {...form.input('password')} autoComplete="new-password" placeholder="••••••••" />
        </Field>
        <Button type="submit" loading={check.isPending || codes.sending} disabled={number.isRegistered}>
          Continue
        </Button>
      </form>
      <p className="text-center text-muted-text">
        Already have an account?{' '}
        <Link href="/login" className={linkClass}>
          Sign in
        </Link>
      </p>
    </>
  )
}
