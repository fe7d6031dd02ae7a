import { Link2 } from 'lucide-react'
import { Button } from '@/ui/base/button'
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { ShareActions } from '@/ui/share/share-actions'

interface CampaignShareDialogProps extends OverlayProps {
  name: string
  /** The campaign's public address; a shop without a storefront has none. */
  url?: string
  token?: string
}

export const CampaignShareDialog = ({ open, onOpenChange, name, url, token = '' }: CampaignShareDialogProps) => (
  <Dialog open={open} onOpenChange={onOpenChange}>
    <DialogContent className="max-w-md">
      <DialogHeader>
        <DialogTitle className="flex items-center gap-2">
          <Link2 aria-hidden className="size-5 text-muted-text" strokeWidth={1.75} />
          Campaign is live
        </DialogTitle>
        <DialogDescription>Share this link — customers land on your campaign page and check out.</DialogDescription>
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
