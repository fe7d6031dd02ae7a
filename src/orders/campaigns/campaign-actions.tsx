import { MessageCircle, Pause, Pencil, Play, Share2, Trash2 } from 'lucide-react'
import { type CampaignLink, useToggleOrderLink } from '@/data/orders/order-links'
import { browser } from '@/lib/browser'
import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { DropdownMenuItem, DropdownMenuSeparator } from '@/ui/base/dropdown-menu'
import { CopyLinkButton } from '@/ui/share/copy-link-button'
import { canShare, shareContent } from '@/ui/share/share'
import { whatsappAddress } from '@/ui/share/whatsapp'
import { MoreActions, RowActions } from '@/ui/table/row-actions'

interface CampaignActionsProps {
  campaign: CampaignLink
  /** Where customers open it. */
  address?: string
  isNarrow: boolean
  onDelete: () => void
}

export function CampaignActions({ campaign, address, isNarrow, onDelete }: CampaignActionsProps) {
  const toggle = useToggleOrderLink()
  return (
    <RowActions>
      {address && <CopyLinkButton value={address} size="icon-sm" variant="outline" />}
      <Can ability="sales.campaign_links.update">
        <Button asChild variant="outline" size={isNarrow ? 'icon-sm' : 'sm'}>
          <Link href={`/dashboard/orders/campaign-links/edit?id=${campaign.id}`} aria-label="Edit">
            <Pencil aria-hidden />
            {!isNarrow && 'Edit'}
          </Link>
        </Button>
      </Can>
      <MoreActions>
        {address && (
          <DropdownMenuItem onClick={() => browser.open(whatsappAddress(address))}>
            <MessageCircle aria-hidden />
            WhatsApp
          </DropdownMenuItem>
        )}
        {address && canShare() && (
          <DropdownMenuItem onClick={() => shareContent({ title: campaign.name, url: address })}>
            <Share2 aria-hidden />
            Share
          </DropdownMenuItem>
        )}
        <Can ability="sales.campaign_links.update">
          <DropdownMenuItem disabled={toggle.isResting} onClick={() => toggle.mutate(campaign)}>
            {campaign.is_active ? <Pause aria-hidden /> : <Play aria-hidden />}
            {campaign.is_active ? 'Pause' : 'Activate'}
          </DropdownMenuItem>
        </Can>
        <Can ability="sales.campaign_links.delete">
          <DropdownMenuSeparator />
          <DropdownMenuItem variant="destructive" onClick={onDelete}>
            <Trash2 aria-hidden />
            Delete
          </DropdownMenuItem>
        </Can>
      </MoreActions>
    </RowActions>
  )
}
