import { useState } from 'react'
import { lostNote } from '@/data/lost-answer'
import { type TrackingConnection, useDisconnectTracking, useUpdateTracking } from '@/data/settings/tracking'
import { fieldErrorText } from '@/lib/api'
import { useCan, useKnowsRights } from '@/lib/me'
import { toast } from '@/lib/toast'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { Card, CardDescription, CardFooter, CardTitle } from '@/ui/base/card'
import { Field } from '@/ui/base/field'
import { Switch } from '@/ui/base/switch'
import { SwitchField } from '@/ui/base/switch-field'
import { useOutlastSession } from '@/ui/form/outlast-session'
import { DigitsInput } from '@/ui/input/digits-input'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { LookOnly } from '@/ui/settings/settings-card'
import { AccessTokenField } from './access-token-field'
import { TrackingCheck } from './tracking-check'
import type { TrackingEntry } from './tracking-providers'

interface TrackingConnectionCardProps {
  entry: TrackingEntry
  connection: TrackingConnection
}

/** Tells how a request has ended; a wrong field speaks for itself. */
async function tell(request: Promise<unknown>, done: string, failed: string) {
  try {
    await request
    toast.success(done)
    return true
  } catch (error) {
    toast.error(fieldErrorText(error, failed), { description: lostNote(error) })
    return false
  }
}

function StatusBadge({ enabled, configured }: TrackingConnection) {
  if (!enabled) return <Badge variant="outline">Off</Badge>
  return configured ? <Badge variant="success">Live</Badge> : <Badge variant="warning">Needs setup</Badge>
}

/** One account: its ids, whether it is on, and how to see that it works. */
export function TrackingConnectionCard({ entry, connection }: TrackingConnectionCardProps) {
  const { provider, name, blurb, fields } = entry
  const { enabled, configured, config } = connection
  const update = useUpdateTracking(provider)
  const disconnect = useDisconnectTracking(provider)
  const mayChange = useCan()('settings.store.update')
  const isReadOnly = useKnowsRights() && !mayChange
  const [asking, setAsking] = useState(false)
  /** Only what was typed here; the rest is as it is stored. */
  const [typed, setTyped] = useState<Record<string, string>>({})
  /** Undefined while the stored token stays. */
  const [token, setToken] = useState<string>()
  const [viaContainer, setViaContainer] = useState<boolean>()

  const stored = (key: string) => String(config[key] ?? '')
  const shown = (key: string) => typed[key] ?? stored(key)
  const storedVia = config.ga4_via_gtm === true
  const via = viaContainer ?? storedVia
  const isBusy = update.isPending || disconnect.isPending
  const isChanged = fields.some(({ key }) => shown(key) !== stored(key)) || token !== undefined || via !== storedVia
  useOutlastSession(isChanged)

  const save = async () => {
    const ids = Object.fromEntries(fields.map(({ key }) => [key, shown(key).trim()]))
    const typedIds = Object.fromEntries(Object.keys(typed).map((key) => [key, ids[key]]))
    const body = {
      config: provider === 'gtm' ? { ...ids, ga4_via_gtm: via } : ids,
      typed: viaContainer === undefined ? typedIds : { ...typedIds, ga4_via_gtm: viaContainer },
      access_token: token?.trim(),
    }
    if (!(await tell(update.mutateAsync(body), `${name} saved`, `Failed to save ${name}`))) return
    setTyped({})
    setToken(undefined)
    setViaContainer(undefined)
    // What was sent held the token.
    update.reset()
  }
  const turn = (on: boolean) =>
    tell(update.mutateAsync({ is_enabled: on }), `${name} turned ${on ? 'on' : 'off'}`, `Failed to update ${name}`)
  const forget = async () => {
    if (!(await tell(disconnect.mutateAsync(), `${name} disconnected`, `Failed to disconnect ${name}`))) return
    setTyped({})
    setToken(undefined)
    setAsking(false)
  }
  return (
    <Card className="@container">
      <form
        noValidate
        aria-label={name}
        onSubmit={(event) => {
          event.preventDefault()
          if (isChanged && !isBusy) void save()
        }}
      >
        <header className="grid grid-cols-[minmax(0,1fr)_auto] gap-x-4 border-b px-4 py-3.5">
          <CardTitle>{name}</CardTitle>
          <CardDescription className="row-start-2 max-md:col-span-full">{blurb}</CardDescription>
          <div className="flex items-center gap-3 self-start md:row-span-2">
            <StatusBadge {...connection} />
            <Switch
              aria-label={`${name} enabled`}
              checked={enabled}
              disabled={!mayChange || isBusy || update.isResting}
              onCheckedChange={turn}
            />
          </div>
        </header>
        <fieldset disabled={!mayChange || isBusy} className="grid min-w-0 gap-4 p-4 @2xl:grid-cols-2">
          {fields.map(({ key, label, placeholder, hint, optional }) => (
            <Field
              key={key}
              label={
                <>
                  {label}
                  {optional && <span className="font-normal text-muted-text"> (optional)</span>}
                </>
              }
              hint={hint}
            >
              <DigitsInput
                autoComplete="off"
                spellCheck={false}
                placeholder={placeholder}
                value={shown(key)}
                onChange={(text) => setTyped({ ...typed, [key]: text })}
              />
            </Field>
          ))}
          {provider === 'meta' && <AccessTokenField connection={connection} value={token} onChange={setToken} />}
          {provider === 'gtm' && (
            <SwitchField
              className="col-span-full"
              label="My GTM container already sends GA4 events"
              hint="Turn this on if you have a GA4 tag inside Tag Manager. Without it, GA4 counts every view, add-to-cart and purchase twice — once from us and once from your container."
              value={via}
              onChange={setViaContainer}
            />
          )}
          {enabled && configured && <TrackingCheck check={entry.check} connection={connection} />}
        </fieldset>
        {mayChange && (
          <CardFooter>
            {configured && (
              <Button variant="ghost" className="text-destructive" disabled={isBusy} onClick={() => setAsking(true)}>
                Disconnect
              </Button>
            )}
            <Button type="submit" disabled={isBusy || !isChanged}>
              {update.isPending ? 'Saving…' : 'Save changes'}
            </Button>
          </CardFooter>
        )}
        {isReadOnly && <LookOnly className="border-t px-4 py-3" />}
      </form>
      <ConfirmDialog
        open={asking}
        onOpenChange={setAsking}
        title={`Disconnect ${name}?`}
        description="Your ids are removed and the storefront stops sending events to this account. The addon stays installed, so you can reconnect by entering them again."
        confirmLabel="Disconnect"
        loading={disconnect.isPending}
        onConfirm={forget}
      />
    </Card>
  )
}
