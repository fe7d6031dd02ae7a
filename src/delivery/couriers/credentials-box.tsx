/*
 * Edits the credentials of one courier service, with the fields picked by provider. The values
 * belong to the parent: typing and revealing both go out through onChange, and nothing is kept
 * here.
 */
import { type Courier, type CourierCredentials, useRevealCourierCredentials } from '@/data/delivery/couriers'
import { COURIER_PROVIDER_FIELDS, type CourierProvider } from '@/data/delivery/delivery-couriers'
import { CredentialFields, CredentialsHelp, RevealCredentials } from '@/settings/credential-fields'

interface CredentialsBoxProps {
  /**
   * Must be a key of COURIER_PROVIDER_FIELDS, so a manual courier has no place here.
   */
  provider: CourierProvider
  /** Given when its stored credentials are those of the provider. */
  courier: Courier | undefined
  /**
   * Stays blank while stored credentials exist but have not been revealed; the dots are only a
   * placeholder.
   */
  value: CourierCredentials
  onChange: (value: CourierCredentials) => void
}

/** What a courier service asks for before it takes orders by itself. */
export function CredentialsBox({ provider, courier, value, onChange }: CredentialsBoxProps) {
  // A successful reveal hands over the whole stored set and so replaces anything typed before it.
  const reveal = useRevealCourierCredentials()
  return (
    <div className="grid gap-4 rounded-card border bg-muted p-3">
      {courier && (
        <RevealCredentials
          revealing={reveal.isPending}
          onReveal={() => reveal.mutate(courier.id, { onSuccess: ({ data }) => onChange(data.credentials) })}
        />
      )}
      <CredentialFields
        fields={COURIER_PROVIDER_FIELDS[provider]}
        placeholder={courier && '••••••••'}
        value={value}
        onChange={onChange}
      />
      <div className="flex items-start justify-between gap-4">
        <p className="text-small text-muted-text">
          {courier
            ? 'Leave blank to keep the stored credentials. To replace them, re-enter every field — connecting overwrites the whole set.'
            : 'Saving connects to the courier and verifies these credentials with a live test call.'}
        </p>
        <CredentialsHelp service={provider} />
      </div>
    </div>
  )
}
