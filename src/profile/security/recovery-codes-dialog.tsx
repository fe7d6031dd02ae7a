import { ShieldAlert } from 'lucide-react'
import { Button } from '@/ui/base/button'
import { IconTitle } from '@/ui/base/icon-title'
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import { CopyLinkButton } from '@/ui/share/copy-link-button'

interface RecoveryCodesDialogProps {
  codes: string[]
  onClose: () => void
}

/** Shows the codes this once, so a press beside it doesn't close it. */
export const RecoveryCodesDialog = ({ codes, onClose }: RecoveryCodesDialogProps) => (
  <Dialog open={codes.length > 0} onOpenChange={onClose}>
    <DialogContent className="max-w-md" onInteractOutside={(event) => event.preventDefault()}>
      <DialogHeader>
        <DialogTitle>
          <IconTitle icon={ShieldAlert}>Save your recovery codes</IconTitle>
        </DialogTitle>
        <DialogDescription>
          Use one of these if you lose access to your authenticator app. Each works once. They won't be shown again.
        </DialogDescription>
      </DialogHeader>
      <ul className="grid grid-cols-2 gap-2 rounded-control border bg-muted p-3 text-center font-mono text-heading">
        {codes.map((code) => (
          <li key={code}>{code}</li>
        ))}
      </ul>
      <DialogFooter>
        <CopyLinkButton
          value={codes.join('\n')}
          label="Copy"
          size="default"
          variant="outline"
          toastMessage="Copied to clipboard"
        />
        <Button onClick={onClose}>Done</Button>
      </DialogFooter>
    </DialogContent>
  </Dialog>
)
