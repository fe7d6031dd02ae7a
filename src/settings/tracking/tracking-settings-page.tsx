import { useTrackingConnections } from '@/data/settings/tracking'
import { LoadFailed } from '@/ui/base/load-failed'
import { PageHeader } from '@/ui/base/page-header'
import { Skeleton } from '@/ui/base/skeleton'
import { TrackingConnectionCard } from './tracking-connection-card'
import { TRACKING_PROVIDERS } from './tracking-providers'

/** The shop's own advertising and analytics accounts, each on a card that saves by itself. */
export default function TrackingSettingsPage() {
  const read = useTrackingConnections()
  const connections = read.data?.data
  return (
    <>
      <PageHeader
        title="Tracking & analytics"
        description="Connect your ad and analytics accounts so your storefront reports sales back to them."
        breadcrumbs={[
          { label: 'Home', href: '/dashboard' },
          { label: 'Settings', href: '/dashboard/settings' },
          { label: 'Tracking' },
        ]}
      />
      <div className="grid gap-4">
        {read.isLoadingError && <LoadFailed what="Your connections" read={read} />}
        {TRACKING_PROVIDERS.map((entry) => {
          if (read.isPending) return <Skeleton key={entry.provider} className="h-56 rounded-card" />
          const connection = connections?.find(({ provider }) => provider === entry.provider)
          return connection && <TrackingConnectionCard key={entry.provider} entry={entry} connection={connection} />
        })}
      </div>
    </>
  )
}
