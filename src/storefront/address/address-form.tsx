import { type SubmitEvent, useId, useState } from 'react'
import { type StorefrontConfig, useUpdateStorefrontConfig } from '@/data/storefront/storefront-config'
import { Alert } from '@/ui/base/alert'
import { Button } from '@/ui/base/button'
import { Card, CardFooter } from '@/ui/base/card'
import { ChoiceCard } from '@/ui/base/choice-card'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { Verdict } from '@/ui/base/verdict'
import { UnsavedWork } from '@/ui/form/unsaved-work'
import { type AddressEdits, readEdits, type UrlMode } from './address-edits'
import { type Availability, holdsBack, useAvailability } from './use-availability'

const URL_MODES: { mode: UrlMode; label: string; hint: string }[] = [
  { mode: 'path', label: 'Platform link', hint: 'The shared address every store gets. Always works.' },
  { mode: 'subdomain', label: 'Subdomain', hint: 'Your own name under our domain. No DNS setup needed.' },
  { mode: 'custom', label: 'Custom domain', hint: 'A domain you own. Needs a DNS record pointing here.' },
]

/** How customers reach the shop: under the platform's address, or under a domain of its own. */
export function AddressForm({ config }: { config: StorefrontConfig }) {
  const [edits, setEdits] = useState<AddressEdits>({})
  const save = useUpdateStorefrontConfig()
  const labelId = useId()
  const edited = readEdits(config, edits)
  const handleCheck = useAvailability('slug', edited.handle, edited.handleChanged)
  const domainCheck = useAvailability('domain', edited.domain, edited.domainChanged)
  const isCustom = edited.mode === 'custom'
  const canSave =
    edited.hasChanged && !holdsBack(handleCheck) && !holdsBack(domainCheck) && !(isCustom && edited.domain === '')

  const change = (part: AddressEdits) => setEdits({ ...edits, ...part })
  const submit = (event: SubmitEvent) => {
    event.preventDefault()
    // What is typed while the answer is under way stays.
    if (canSave) save.mutate(edited.change, { onSuccess: () => setEdits((now) => (now === edits ? {} : now)) })
  }

  return (
    <Card className="@container">
      <form onSubmit={submit}>
        <UnsavedWork when={edited.hasChanged} />
        <div className="grid gap-4 p-4">
          <section aria-labelledby={labelId} className="grid gap-1.5">
            <p id={labelId} className="text-table font-medium text-heading">
              How customers reach your store
            </p>
            <div className="grid gap-2 @xl:grid-cols-3">
              {URL_MODES.map(({ mode, label, hint }) => (
                <ChoiceCard
                  key={mode}
                  chosen={mode === edited.mode}
                  title={label}
                  hint={hint}
                  onClick={() => change({ mode })}
                />
              ))}
            </div>
          </section>
          {isCustom ? (
            <>
              <Field label="Domain" hint={<AvailabilityLine {...domainCheck} free="This domain is available" />}>
                <AddressInput
                  maxLength={253}
                  placeholder="shop.example.com"
                  inputMode="url"
                  value={edits.domain ?? config.custom_domain ?? ''}
                  onChange={(event) => change({ domain: event.target.value })}
                />
              </Field>
              <DnsRecord target={config.dns_target} />
            </>
          ) : (
            <Field
              label="Store handle"
              hint={
                <>
                  <AvailabilityLine {...handleCheck} free="This handle is available" />
                  Lowercase letters, numbers and hyphens. Changing it breaks any link already shared.
                </>
              }
            >
              <AddressInput
                maxLength={63}
                placeholder="my-store"
                value={edits.handle ?? config.slug}
                onChange={(event) => change({ handle: event.target.value })}
              />
            </Field>
          )}
          <div className="rounded-control bg-muted px-3 py-2.5">
            <p className="text-small text-muted-text">After saving, customers visit</p>
            <p className="font-mono text-table wrap-anywhere text-heading">{edited.address}</p>
          </div>
        </div>
        <CardFooter>
          <Button type="submit" disabled={!canSave} loading={save.isPending}>
            Save address
          </Button>
        </CardFooter>
      </form>
    </Card>
  )
}

const AddressInput = (props: React.ComponentProps<typeof Input>) => (
  <Input {...props} autoCapitalize="none" autoComplete="off" spellCheck={false} className="font-mono text-table" />
)

function AvailabilityLine({ isChecking, answer, free }: Availability & { free: string }) {
  if (isChecking) return <Verdict state="checking">Checking availability…</Verdict>
  if (!answer) return null
  if (answer.available) return <Verdict state="free">{free}</Verdict>
  return <Verdict state="taken">{answer.reason || 'Not available'}</Verdict>
}

const DnsRecord = ({ target }: { target: string | null }) => (
  <Alert variant="info" role="note" title="One DNS record needed">
    <div className="grid gap-1 text-text">
      <p>
        Add an <strong>A record</strong> for this domain pointing to{' '}
        {target ? <code className="font-mono">{target}</code> : 'the address in your setup guide'} with your DNS
        provider.
      </p>
      <p className="text-small">
        Use an A record, not a CNAME. HTTPS is issued automatically within a few minutes of the record resolving — until
        then, the address above keeps serving your store.
      </p>
    </div>
  </Alert>
)
