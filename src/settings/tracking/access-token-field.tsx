import type { TrackingConnection } from '@/data/settings/tracking'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'

interface AccessTokenFieldProps {
  connection: TrackingConnection
  /** Undefined while the stored one stays. */
  value: string | undefined
  onChange: (token: string | undefined) => void
}

/** A stored token only shows its end. To replace it, the new one is typed; an empty one removes it. */
export function AccessTokenField({ connection, value, onChange }: AccessTokenFieldProps) {
  const { has_access_token: isStored, access_token_hint: end } = connection
  const isKept = isStored && value === undefined
  const hint =
    isStored && !isKept
      ? 'Paste the new token, or save this blank to remove the stored one.'
      : 'Events Manager → Settings → Conversions API → Generate access token.'
  return (
    <div className="col-span-full flex items-start gap-2">
      <Field label="Conversions API access token" hint={hint} className="flex-1">
        {isKept ? (
          <Input readOnly disabled className="font-mono" value={`••••${end ?? ''}`} />
        ) : (
          <Input
            type="password"
            autoComplete="new-password"
            placeholder="EAAG…"
            value={value ?? ''}
            onChange={(event) => onChange(event.target.value)}
          />
        )}
      </Field>
      {isStored && (
        <Button variant="outline" className="mt-6" onClick={() => onChange(isKept ? '' : undefined)}>
          {isKept ? 'Replace' : 'Cancel'}
        </Button>
      )}
    </div>
  )
}
