import { Megaphone, Plus } from 'lucide-react'
import { type CampaignLink, useDeleteOrderLink, useOrderLinks } from '@/data/orders/order-links'
import { storeBaseUrl } from '@/data/storefront/storefront-address'
import { useMe } from '@/lib/me'
import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { EmptyState } from '@/ui/base/empty-state'
import { PageHeader } from '@/ui/base/page-header'
import { useIsMobile } from '@/ui/media-query'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { DataTable } from '@/ui/table/data-table'
import { useTablePagination } from '@/ui/table/pagination'
import { campaignColumns } from './campaign-columns'

export default function CampaignLinksPage() {
  const { apiPage, pageSize, manual } = useTablePagination()
  const list = useOrderLinks(apiPage, pageSize)
  const storefront = storeBaseUrl(useMe().data?.store)
  const isNarrow = useIsMobile()
  const { row: campaign, show, close, panel } = useOpenRecord<CampaignLink, 'delete'>()
  const remove = useDeleteOrderLink()
  return (
    <>
      <PageHeader
        title="Campaign links"
        description="Shareable campaign pages — customers land on the offer, build a cart and check out."
        breadcrumbs={[{ label: 'Orders', href: '/dashboard/orders' }, { label: 'Campaign links' }]}
        actions={<NewCampaign />}
      />
      <DataTable
        data={list.data?.data}
        read={list}
        selectable={false}
        what="Campaign links"
        manualPagination={manual(list.data?.meta)}
        searchPlaceholder="Search campaign links…"
        columns={campaignColumns({ storefront, isNarrow, onDelete: (one) => show('delete', one) })}
        emptyState={
          <EmptyState
            icon={Megaphone}
            title="No campaign links yet"
            description="Choose a few products, dress up their page, and share its link."
            action={<NewCampaign />}
          />
        }
      />
      <ConfirmDialog
        {...panel('delete')}
        title="Delete campaign link?"
        description={`"${campaign?.name}" will no longer be usable once deleted.`}
        confirmLabel="Delete"
        loading={remove.isPending}
        onConfirm={() => campaign && remove.mutate(campaign.id, { onSuccess: close })}
      />
    </>
  )
}

const NewCampaign = () => (
  <Can ability="sales.campaign_links.create">
    <Button asChild>
      <Link href="/dashboard/orders/campaign-links/new">
        <Plus aria-hidden />
        New campaign
      </Link>
    </Button>
  </Can>
)
