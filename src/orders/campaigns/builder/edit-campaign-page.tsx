import { useOrderLink } from '@/data/orders/order-links'
import { useRouteId } from '@/lib/navigation'
import { Card } from '@/ui/base/card'
import { RecordPage } from '@/ui/base/record-page'
import { Skeleton } from '@/ui/base/skeleton'
import { CampaignBuilder } from './campaign-builder'

export default function EditCampaignPage() {
  const id = useRouteId()
  const read = useOrderLink(id)
  return (
    <RecordPage
      id={Math.max(id, 0)}
      read={read}
      what="The campaign"
      missing={{
        title: 'Campaign not found',
        description: 'It may have been deleted.',
        list: { label: 'Back to campaigns', href: '/dashboard/orders/campaign-links' },
      }}
      skeleton={<CampaignShape />}
    >
      {({ data }) => <CampaignBuilder key={data.id} campaign={data} />}
    </RecordPage>
  )
}

const CampaignShape = () => (
  <div aria-busy className="grid gap-4">
    <Skeleton className="h-7 w-48" />
    <Card className="grid gap-4 p-4">
      <Skeleton className="h-10" />
      <Skeleton className="h-64" />
    </Card>
  </div>
)
