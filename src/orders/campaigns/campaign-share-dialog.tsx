import { Link2 } from 'lucide-react'
import { Button } from '@/ui/base/button'
import { IconTitle } from '@/ui/base/icon-title'
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { ShareActions } from '@/ui/share/share-actions'

interface CampaignShareDialogProps extends OverlayProps {
  name: string
  /** Customers can order from it now. */
  isLive: boolean
  /** The campaign's public address; a shop without a storefront has none. */
  url?: string
  token?: string
}

export const CampaignShareDialog = ({
  open,
  onOpenChange,
  name,
  isLive,
  url,
  token = '',
}: CampaignShareDialogProps) => (
  <Dialog open={open} onOpenChange={onOpenChange}>
    <DialogContent className="max-w-md">
      <DialogHeader>
        <DialogTitle>
          <IconTitle icon={Link2}>{isLive ? 'Campaign is live' : 'Campaign saved'}</IconTitle>
        </DialogTitle>
        <DialogDescription>
          {isLive
            ? 'Share this link — customers land on your campaign page and check out.'
            : 'Customers who open this link can order once the campaign is active.'}
        </DialogDescription>
      </DialogHeader>
      {url && (
        <>
          <p className="rounded-control border bg-muted px-3 py-2 text-table break-all text-heading">{url}</p>
          <ShareActions lines={[name, '', url]} url={url} title={name} filename={`campaign-link-${token}`} />
        </>
      )}
      <DialogFooter>
        <Button variant="ghost" size="sm" onClick={() => onOpenChange(false)}>
          Done
        </Button>
      </DialogFooter>
    </DialogContent>
  </Dialog>
)
