import { Eye } from 'lucide-react'
import { useState } from 'react'
import { type Courier, type CourierCredentials, useRevealCourierCredentials } from '@/data/delivery'
import { COURIER_PROVIDER_FIELDS, type CourierProvider } from '@/data/delivery-couriers'
import { useIsDemo } from '@/lib/me'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { PasswordInput } from '@/ui/input/password-input'
import { OnDemand } from '@/ui/overlay/on-demand'

const loadGuide = () => import('@/delivery/guides/credentials-guide-modal')

interface CredentialsBoxProps {
  provider: CourierProvider
  /** Given when its stored credentials are those of the provider. */
  courier: Courier | undefined
  value: CourierCredentials
  onChange: (value: CourierCredentials) => void
}

/** What a courier service asks for before it takes orders by itself. */
export function CredentialsBox({ provider, courier, value, onChange }: CredentialsBoxProps) {
  const isDemo = useIsDemo()
  const [isGuiding, setIsGuiding] = useState(false)
  const reveal = useRevealCourierCredentials()
  return (
    <div className="grid gap-4 rounded-card border bg-muted p-3">
      {courier && !isDemo && (
        <Button
          variant="outline"
          size="sm"
          className="justify-self-start"
          loading={reveal.isPending}
          onClick={() => reveal.mutate(courier.id, { onSuccess: ({ data }) => onChange(data.credentials) })}
        >
          {!reveal.isPending && <Eye aria-hidden />}
          {reveal.isPending ? 'Revealing…' : 'Reveal saved credentials'}
        </Button>
      )}
      {COURIER_PROVIDER_FIELDS[provider].map(({ key, label, secret }) => {
        const Control = secret ? PasswordInput : Input
        return (
          <Field key={key} label={label}>
            <Control
              autoComplete="off"
              placeholder={courier && '••••••••'}
              value={value[key] ?? ''}
              onChange={(event) => onChange({ ...value, [key]: event.target.value })}
            />
          </Field>
        )
      })}
      <div className="flex items-start justify-between gap-4">
        <p className="text-small text-muted-text">
          {courier
            ? 'Leave blank to keep the stored credentials. To replace them, re-enter every field — connecting overwrites the whole set.'
            : 'Saving connects to the courier and verifies these credentials with a live test call.'}
        </p>
        <Button variant="link" size="sm" onClick={() => setIsGuiding(true)}>
          How to get credentials?
        </Button>
      </div>
      <OnDemand load={loadGuide} open={isGuiding} onOpenChange={setIsGuiding} providerKey={provider} />
    </div>
  )
}
