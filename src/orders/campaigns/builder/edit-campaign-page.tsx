import { useOrderLink } from '@/data/orders/order-links'
import { Link, useRouteId } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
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
        action: (
          <Button asChild variant="outline">
            <Link href="/dashboard/orders/campaign-links">Back to campaigns</Link>
          </Button>
        ),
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
