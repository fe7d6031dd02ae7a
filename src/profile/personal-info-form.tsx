import * as z from 'zod/mini'
import type { MediaRef } from '@/data/catalogue/media'
import { useUpdateProfile } from '@/data/profile/profile'
import { type Me, useMe } from '@/lib/me'
import { Button } from '@/ui/base/button'
import { Card, CardHeader, CardTitle } from '@/ui/base/card'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { FormBody } from '@/ui/form/form-body'
import { useRecordForm } from '@/ui/form/record-form'
import { emailOrNothing, filled } from '@/ui/form/rules'
import { ImageUpload } from '@/ui/input/image-upload'
import { PhoneInput } from '@/ui/input/phone-input'
import { phoneSchema, sentPhone } from '@/ui/input/phone-number'
import { BirthdayField } from './birthday-field'

const rules = z.object({
  picture: z.nullable(z.custom<MediaRef>()),
  first_name: filled('Required'),
  last_name: filled('Required'),
  email: emailOrNothing(),
  phone: phoneSchema,
  date_of_birth: z.string(),
})

type Values = z.infer<typeof rules>

const start = (me?: Me): Values => ({
  picture: me?.user.avatar_url ? { id: 0, url: me.user.avatar_url } : null,
  first_name: me?.user.first_name ?? '',
  last_name: me?.user.last_name ?? '',
  email: me?.user.email ?? '',
  phone: me?.user.phone ?? '',
  date_of_birth: me?.user.date_of_birth ?? '',
})

/** The signed-in user's own details. */
export function PersonalInfoForm() {
  const update = useUpdateProfile()
  const form = useRecordForm({ read: useMe(), start, rules })
  if (form.state === 'waiting') return <ProfileShapes />
  if (form.state === 'failed')
    return <LoadFailed what="Your profile" read={{ error: form.readError, refetch: form.retry }} />

  const save = ({ picture, email, phone, date_of_birth, ...names }: Values) => {
    const isNewPicture = picture?.id !== form.stored().picture?.id
    return update.mutateAsync({
      ...names,
      email: email || null,
      phone: sentPhone(phone),
      date_of_birth: date_of_birth || null,
      ...(isNewPicture && { avatar_media_id: picture?.id ?? null }),
    })
  }
  return (
    <Card className="max-w-2xl">
      <CardHeader>
        <CardTitle>Personal information</CardTitle>
      </CardHeader>
      <FormBody
        form={form}
        onSubmit={save}
        className="px-4 pb-4"
        footer={
          <Button
            type="submit"
            loading={form.isSending}
            disabled={!form.isDirty}
            className="self-start max-sm:self-stretch"
          >
            Save changes
          </Button>
        }
      >
        <Field label="Profile picture">
          <ImageUpload collection="avatar" aspect={1} showMeta={false} className="w-32" {...form.value('picture')} />
        </Field>
        <div className="grid gap-4 sm:grid-cols-2">
          <Field label="First name" required {...form.error('first_name')}>
            <Input autoComplete="given-name" {...form.text('first_name')} />
          </Field>
          <Field label="Last name" required {...form.error('last_name')}>
            <Input autoComplete="family-name" {...form.text('last_name')} />
          </Field>
          <Field label="Email" {...form.error('email')}>
            <Input type="email" autoComplete="email" placeholder="you@example.com" {...form.text('email')} />
          </Field>
          <Field label="Phone" {...form.error('phone')}>
            <PhoneInput {...form.value('phone')} />
          </Field>
        </div>
        <BirthdayField {...form.value('date_of_birth')} {...form.error('date_of_birth')} />
      </FormBody>
    </Card>
  )
}

export const ProfileShapes = () => (
  <div aria-busy className="grid max-w-2xl gap-4">
    <Skeleton className="size-32 rounded-full" />
    <Skeleton className="h-control" />
    <Skeleton className="h-control" />
  </div>
)
