import { Store } from 'lucide-react'
import * as z from 'zod/mini'
import { useSettings, useUpdateSettings } from '@/data/settings/settings'
import { useMe } from '@/lib/me'
import { toast } from '@/lib/toast'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { useRecordForm } from '@/ui/form/record-form'
import { PhoneInput } from '@/ui/input/phone-input'
import { phoneSchema } from '@/ui/input/phone-number'
import { SetupStep, type SetupStepProps } from './setup-step'
import { setupText } from './setup-texts'

const LONGEST_ADDRESS = 500

const shopContactSchema = z.object({
  store_phone: phoneSchema,
  store_address: z.string().check(z.trim(), z.maxLength(LONGEST_ADDRESS)),
})

export function ShopContactStep({ save, onNext, onBack }: SetupStepProps) {
  const settings = useSettings().data?.data
  const user = useMe().data?.user
  const update = useUpdateSettings()
  const form = useRecordForm({
    rules: shopContactSchema,
    start: () => ({
      store_phone: (settings?.store_phone || user?.phone || '').replace(/\D/g, ''),
      store_address: settings?.store_address ?? '',
    }),
  })
  const phone = form.value('store_phone')
  return (
    <SetupStep
      icon={Store}
      title={setupText('contactTitle')}
      help={setupText('contactHelp')}
      form={form}
      onSubmit={async (contact) => {
        const saved = await save(() => update.mutateAsync(contact))
        if (saved) toast.success(setupText('saved'))
        return saved
      }}
      onNext={onNext}
      onBack={onBack}
    >
      <Field
        label={setupText('phoneLabel')}
        hint={setupText('phoneHelp')}
        error={phoneSchema.safeParse(phone.value).success ? undefined : setupText('phoneInvalid')}
      >
        <PhoneInput {...phone} />
      </Field>
      <Field
        label={
          <>
            {setupText('addressLabel')} <span className="font-normal text-muted-text">{setupText('optional')}</span>
          </>
        }
      >
        <Input
          {...form.text('store_address')}
          maxLength={LONGEST_ADDRESS}
          placeholder={setupText('addressPlaceholder')}
        />
      </Field>
    </SetupStep>
  )
}
