/*
 * Shows the closing report of a till in a dialog, with a button to print it and one to confirm
 * that it was read. The report is copied into local state, so the content outlives the prop: a
 * parent may clear it while the dialog is still on its way out.
 */
import { CircleCheck } from 'lucide-react'
import { useState } from 'react'
import type { SessionReport } from '@/data/counter/registers'
import { PrintButton } from '@/printing/print/print-button'
import { Button } from '@/ui/base/button'
import { Dialog, DialogContent, DialogFooter, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { ZReport } from './z-report'

interface ZReportDialogProps extends OverlayProps {
  report?: SessionReport
  /** The cashier has read it, rather than dismissed it. */
  onDone: () => void
}

/** What a till has taken, once it is closed. */
export default function ZReportDialog({ open, onOpenChange, report, onDone }: ZReportDialogProps) {
  // It stays until the dialog has closed.
  const [shown, setShown] = useState(report)
  // Setting state while rendering makes React render again at once, before anything is painted.
  // The comparison ends that loop, and an absent report is ignored, so the last one stays.
  if (report && report !== shown) setShown(report)
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent className="max-w-md">
        <DialogHeader>
          <DialogTitle className="flex items-center gap-2">
            <CircleCheck aria-hidden className="size-5 text-success" />
            Register closed
          </DialogTitle>
        </DialogHeader>
        {shown && <ZReport report={shown} />}
        <DialogFooter>
          <PrintButton variant="outline" size="default" />
          <Button onClick={onDone}>Done</Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}
