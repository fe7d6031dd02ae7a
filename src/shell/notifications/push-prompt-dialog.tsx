import { BellRing } from 'lucide-react'
import { useState } from 'react'
import { shell } from '@/lib/native/shell'
import { subscribeToPush } from '@/lib/push'
import { toast } from '@/lib/toast'
import { Button } from '@/ui/base/button'
import { Dialog, DialogContent, DialogDescription, DialogTitle } from '@/ui/overlay/dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { focusPanel } from '@/ui/overlay/panel'

interface PushPromptDialogProps extends OverlayProps {
  /** Whatever closes it without alerts puts it off. */
  onDecline: () => void
}

export default function PushPromptDialog({ open, onOpenChange, onDecline }: PushPromptDialogProps) {
  const [busy, setBusy] = useState(false)
  const decline = () => {
    onDecline()
    onOpenChange(false)
  }
  const turnOn = async () => {
    setBusy(true)
    try {
      if (await subscribeToPush()) {
        toast.success('Order notifications are on')
        onOpenChange(false)
      } else {
        toast.error('Permission denied — you can turn it on later from the bell icon')
        decline()
      }
    } catch {
      toast.error('Could not enable notifications')
      decline()
    }
    setBusy(false)
  }
  return (
    <Dialog open={open} onOpenChange={decline}>
      {/* A scanner's Enter answers nothing here. */}
      <DialogContent onOpenAutoFocus={focusPanel} className="max-w-sm items-center text-center">
        <span className="grid size-14 place-items-center rounded-full bg-primary-soft text-primary">
          <BellRing aria-hidden className="size-6" />
        </span>
        <DialogTitle>Never miss an order</DialogTitle>
        <DialogDescription>
          {shell.isActive()
            ? 'Get an alert on this phone the moment an order comes in, even when the app is closed.'
            : 'Get an alert in this browser the moment an order comes in, even when this tab is closed.'}
        </DialogDescription>
        <div className="grid w-full gap-2 pt-2">
          <Button disabled={busy} onClick={turnOn}>
            {busy ? 'Enabling…' : 'Turn on notifications'}
          </Button>
          <Button variant="ghost" disabled={busy} onClick={decline}>
            Not now
          </Button>
        </div>
      </DialogContent>
    </Dialog>
  )
}
