import { Lock } from 'lucide-react'
import * as z from 'zod/mini'
import { useChangePassword } from '@/data/profile/profile'
import type { Me } from '@/lib/me'
import { Button } from '@/ui/base/button'
import { Card, CardHeader, CardTitle } from '@/ui/base/card'
import { Field } from '@/ui/base/field'
import { FormBody } from '@/ui/form/form-body'
import { useRecordForm } from '@/ui/form/record-form'
import { PasswordInput } from '@/ui/input/password-input'
import { ForgotPasswordLink } from './forgot-password-link'
import { isConfirmed, newPassword } from './new-password'

const rules = z.object({ current_password: z.string(), password: newPassword, password_confirmation: z.string() })

const start = () => ({ current_password: '', password: '', password_confirmation: '' })

export function ChangePasswordCard({ user }: { user: Me['user'] }) {
  const change = useChangePassword()
  const form = useRecordForm({ rules, start, keep: true })
  return (
    <Card>
      <CardHeader className="justify-start">
        <Lock aria-hidden className="size-4 text-muted-text" />
        <CardTitle>Change password</CardTitle>
      </CardHeader>
      <FormBody
        form={form}
        onSubmit={(values) => isConfirmed(values) && change.mutateAsync(values)}
        className="px-4 pb-4"
        footer={
          <Button type="submit" loading={form.isSending} className="self-start max-sm:self-stretch">
            Update password
          </Button>
        }
      >
        <Field
          label="Current password"
          aside={<ForgotPasswordLink identifier={user.email || user.phone} channel={user.email ? 'email' : 'phone'} />}
          {...form.error('current_password')}
        >
          <PasswordInput autoComplete="current-password" {...form.text('current_password')} />
        </Field>
        <Field label="New password" required {...form.error('password')}>
          <PasswordInput autoComplete="new-password" {...form.text('password')} />
        </Field>
        <Field label="Confirm new password" required {...form.error('password_confirmation')}>
          <PasswordInput autoComplete="new-password" {...form.text('password_confirmation')} />
        </Field>
      </FormBody>
    </Card>
  )
}
