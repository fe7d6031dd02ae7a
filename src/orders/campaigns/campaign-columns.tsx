import { type CampaignLink, orderLinkPublicUrl } from '@/data/orders/order-links'
import { countOf } from '@/lib/count-of'
import { Badge, type BadgeVariant } from '@/ui/base/badge'
import { SignedAmount } from '@/ui/figures/signed-amount'
import { actionsColumn, numberColumn, textColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { CampaignActions } from './campaign-actions'
import { PictureThumb } from './picture-thumb'

interface ColumnContext {
  /** The shop's public address; without it no campaign can be shared. */
  storefront: string | null
  isNarrow: boolean
  onDelete: (campaign: CampaignLink) => void
}

const STATUSES: Record<CampaignLink['status'], { label: string; variant: BadgeVariant }> = {
  active: { label: 'Active', variant: 'success' },
  paused: { label: 'Paused', variant: 'outline' },
  expired: { label: 'Expired', variant: 'destructive' },
  cap_reached: { label: 'Cap reached', variant: 'warning' },
}

function StatusBadge({ status }: Pick<CampaignLink, 'status'>) {
  const { label, variant } = STATUSES[status] ?? { label: status, variant: 'outline' }
  return (
    <Badge variant={variant} className="shrink-0">
      {label}
    </Badge>
  )
}

export const campaignColumns = ({ storefront, isNarrow, onDelete }: ColumnContext): Column<CampaignLink>[] => [
  textColumn('name', 'Campaign', {
    cell: ({ name, cover_url, status }) => (
      <div className="-my-1.5 flex items-center gap-3">
        <PictureThumb src={cover_url} className="size-8" />
        <span className="min-w-0 font-medium text-heading">{name}</span>
        {isNarrow && <StatusBadge status={status} />}
      </div>
    ),
  }),
  {
    id: 'items',
    header: 'Items',
    cell: ({ items }) => countOf(items.length, 'item'),
    meta: { exportValue: ({ items }) => items.length },
  },
  numberColumn('order_count', 'Orders'),
  {
    id: 'revenue',
    header: 'Sales value',
    align: 'right',
    isAmount: true,
    cell: ({ revenue }) => <SignedAmount value={revenue} positive />,
  },
  { id: 'status', header: 'Status', cell: ({ status }) => <StatusBadge status={status} /> },
  actionsColumn((campaign) => (
    <CampaignActions
      campaign={campaign}
      address={storefront ? orderLinkPublicUrl(storefront, campaign.token, campaign.settings) : undefined}
      isNarrow={isNarrow}
      onDelete={() => onDelete(campaign)}
    />
  )),
]
