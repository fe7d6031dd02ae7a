import { useExpiringLots } from '@/data/inventory/inventory'
import { PageHeader } from '@/ui/base/page-header'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@/ui/base/tabs'
import { ExpiryLotTable } from './expiry-lot-table'

const TABS = [
  { key: 'expired', title: 'Expired', none: 'Nothing has expired', exportName: 'lots-expired' },
  { key: 'expiring_7', title: 'Next 7 days', none: 'Nothing expires within 7 days', exportName: 'lots-expiring-7' },
  { key: 'expiring_30', title: 'Next 30 days', none: 'Nothing expires within 30 days', exportName: 'lots-expiring-30' },
] as const

/** Lots that have expired or soon will, and what can still be done with them. */
export default function ExpiryPage() {
  const read = useExpiringLots()
  const lots = read.data?.data
  return (
    <>
      <PageHeader
        title="Expiry"
        description="Act on expiring stock — write off, return to supplier, transfer, or discount."
        breadcrumbs={[{ label: 'Inventory', href: '/dashboard/inventory' }, { label: 'Expiry' }]}
      />
      <Tabs defaultValue="expired">
        <TabsList className="mb-3">
          {TABS.map(({ key, title }) => (
            <TabsTrigger key={key} value={key}>{`${title} (${lots?.[key].length ?? '—'})`}</TabsTrigger>
          ))}
        </TabsList>
        {TABS.map(({ key, title, none, exportName }) => (
          <TabsContent key={key} value={key}>
            <ExpiryLotTable title={title} none={none} lots={lots?.[key]} read={read} exportName={exportName} />
          </TabsContent>
        ))}
      </Tabs>
    </>
  )
}
