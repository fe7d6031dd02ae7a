import type { TrackingConnection } from '@/data/settings/tracking'
import { SmartTimestamp } from '@/ui/smart-timestamp'
import type { TrackingEntry } from './tracking-providers'

interface TrackingCheckProps {
  check: TrackingEntry['check']
  connection: TrackingConnection
}

/** Whether events arrive, as far as the platform knows, and where the account shows them. */
export function TrackingCheck({ check, connection }: TrackingCheckProps) {
  const { provider, config, has_access_token, last_event_at } = connection
  return (
    <div className="col-span-full grid gap-1 rounded-control bg-muted px-3 py-2.5 text-table text-muted-text">
      {provider === 'meta' && has_access_token && (
        <p className="text-heading">
          {last_event_at ? (
            <>
              Last event received: <SmartTimestamp date={last_event_at} style="relative" />
            </>
          ) : (
            'No server events received yet.'
          )}
        </p>
      )}
      <p>
        <a
          href={check.href(config)}
          target="_blank"
          rel="noopener noreferrer"
          className="font-medium text-primary underline-offset-[3px] hover:underline"
        >
          {check.label}
        </a>{' '}
        to confirm it is working. {check.note}
      </p>
    </div>
  )
}
