import { Store } from 'lucide-react'
import { useState } from 'react'
import { toast } from 'sonner'
import * as z from 'zod/mini'
import { useSettings, useUpdateSettings } from '@/data/settings'
import { useMe } from '@/lib/me'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { PhoneInput } from '@/ui/input/phone-input'
import { phoneSchema } from '@/ui/input/phone-number'
import { SetupStep, type SetupStepProps } from './setup-step'
import { setupText } from './setup-texts'

const LONGEST_ADDRESS = 500

const shopContactSchema = z.object({
  store_phone: phoneSchema,
  store_address: z.string().check(z.trim(), z.maxLength(LONGEST_ADDRESS)),
})

export function ShopContactStep({ save, saving, onNext, onBack }: SetupStepProps) {
  const settings = useSettings().data?.data
  const user = useMe().data?.user
  const update = useUpdateSettings()
  const [phone, setPhone] = useState(() => (settings?.store_phone || user?.phone || '').replace(/\D/g, ''))
  const [address, setAddress] = useState(settings?.store_address ?? '')
  const contact = shopContactSchema.safeParse({ store_phone: phone, store_address: address })

  const submit = async () => {
    if (!contact.success) return
    const { store_phone, store_address } = contact.data
    if (!(await save(() => update.mutateAsync({ store_phone, store_address })))) return
    toast.success(setupText('saved'))
    onNext()
  }
  return (
    <SetupStep
      icon={Store}
      title={setupText('contactTitle')}
      help={setupText('contactHelp')}
      saving={saving}
      onBack={onBack}
      onSubmit={submit}
    >
      <Field
        label={setupText('phoneLabel')}
        hint={setupText('phoneHelp')}
        error={contact.success ? undefined : setupText('phoneInvalid')}
      >
        <PhoneInput value={phone} onChange={setPhone} />
      </Field>
      <Field
        label={
          <>
            {setupText('addressLabel')} <span className="font-normal text-muted-text">{setupText('optional')}</span>
          </>
        }
      >
        <Input
          value={address}
          maxLength={LONGEST_ADDRESS}
          placeholder={setupText('addressPlaceholder')}
          onChange={(event) => setAddress(event.target.value)}
        />
      </Field>
    </SetupStep>
  )
}
