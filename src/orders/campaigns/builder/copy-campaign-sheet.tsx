import { Copy, Megaphone } from 'lucide-react'
import { useState } from 'react'
import { type CampaignLink, useOrderLinks } from '@/data/orders/order-links'
import { CHANNEL_LABELS } from '@/data/orders/order-wording'
import { countOf } from '@/lib/count-of'
import { Badge, type BadgeVariant } from '@/ui/base/badge'
import { ChoiceCard } from '@/ui/base/choice-card'
import { EmptyState } from '@/ui/base/empty-state'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import type { CampaignForm } from './campaign-form'
import { templateFromCampaign } from './template'
import { TemplateSheet } from './template-sheet'

interface CopyCampaignSheetProps {
  open: boolean
  onOpenChange: (open: boolean) => void
  form: CampaignForm
  /** The campaign that is being edited; it is no template for itself. */
  excludeId?: number
  onApply: (campaign: CampaignLink) => void
}

/** The newest campaigns are enough to copy from. */
const OFFERED = 50

export function CopyCampaignSheet({ open, onOpenChange, form, excludeId, onApply }: CopyCampaignSheetProps) {
  const read = useOrderLinks(1, OFFERED)
  const [clicked, setClicked] = useState<number>()
  const campaigns = (read.data?.data ?? []).filter(({ id }) => id !== excludeId)
  const chosen = campaigns.find(({ id }) => id === clicked) ?? campaigns.at(0)

  const list = () => {
    if (read.isPending) return ['a', 'b', 'c', 'd'].map((key) => <Skeleton key={key} className="h-16" />)
    if (!read.data) return <LoadFailed what="Earlier campaigns" read={read} />
    if (!chosen) {
      return (
        <EmptyState
          icon={Megaphone}
          title="No other campaigns yet"
          description="Once you've built a campaign, it shows up here as a template for the next one."
        />
      )
    }
    return campaigns.map((campaign) => (
      <ChoiceCard
        key={campaign.id}
        chosen={campaign === chosen}
        title={campaign.name}
        hint={factsOf(campaign)}
        aside={<Badge variant={CAMPAIGN_STATUS_BADGE[campaign.status]}>{campaign.status.replace('_', ' ')}</Badge>}
        onClick={() => setClicked(campaign.id)}
      />
    ))
  }
  return (
    <TemplateSheet
      open={open}
      onOpenChange={onOpenChange}
      icon={Copy}
      title="Copy from a previous campaign"
      description="Reuses its layout, colours, copy, products, urgency, delivery and tracking. Photos are not copied — they stay with the original campaign."
      preview={chosen && { ...form, ...templateFromCampaign(chosen) }}
      applyLabel="Use as template"
      onApply={chosen && (() => onApply(chosen))}
    >
      {list()}
    </TemplateSheet>
  )
}

const CAMPAIGN_STATUS_BADGE: Record<CampaignLink['status'], BadgeVariant> = {
  active: 'success',
  paused: 'secondary',
  expired: 'warning',
  cap_reached: 'warning',
}

const factsOf = ({ items, order_count, channel }: CampaignLink) =>
  [
    countOf(items.length, 'product'),
    order_count > 0 && countOf(order_count, 'order'),
    channel && (CHANNEL_LABELS[channel] ?? channel),
  ]
    .filter(Boolean)
    .join(' · ')
