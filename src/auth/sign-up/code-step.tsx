import { useVerifyOtp } from '@/lib/account'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { apiError } from '../api-error'
import type { Form } from '../form'
import { CodeInput, ResendCode, type useOneTimeCode } from '../one-time-code'

interface CodeStepProps {
  form: Form<'code'>
  phone: string
  codes: ReturnType<typeof useOneTimeCode>
  onVerified: () => void
  onBack: () => void
}

/** Proves that the phone number is the new merchant's. */
export function CodeStep({ form, phone, codes, onVerified, onBack }: CodeStepProps) {
  const verification = useVerifyOtp()
  const verify = ({ code }: { code: string }) =>
    verification.mutateAsync({ identifier: phone, code }).then(onVerified, (error) => apiError(error, form.setError))

  return (
    <form {...form.whenRight(verify)} className="grid gap-3.5">
      <Field label="Verification Code" error={form.errors.code}>
        <CodeInput {...form.control('code')} maxLength={6} autoComplete="one-time-code" autoFocus />
      </Field>
      <Button type="submit" loading={verification.isPending}>
        Verify Code
      </Button>
      <div className="flex justify-between gap-3">
        <Button variant="link" onClick={onBack}>
          ← Edit my details
        </Button>
        <ResendCode codes={codes} identifier={phone} channel="phone" />
      </div>
    </form>
  )
}
