/*
 * Shows the shop's code with its name and address, and offers it as PNG, as PDF or on paper. The
 * code on the screen is also the source of the files: its svg is taken through a ref, and the
 * poster draws it at a size of its own, so the 144 used here matters only to the dialog.
 */
import { Download, FileText } from 'lucide-react'
import { useRef } from 'react'
import { toast } from '@/lib/toast'
import { PrintButton } from '@/printing/print/print-button'
import { Button } from '@/ui/base/button'
import { triggerDownload } from '@/ui/export/download'
import { QrCode } from '@/ui/figures/qr-code'
import { Dialog, DialogContent, DialogFooter, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { posterPdf, posterPng } from './poster-files'
import type { Storefront } from './storefront'

/** The shop's poster, to save or to print. */
export default function PrintQrDialog({ open, onOpenChange, name, address }: Storefront & OverlayProps) {
  // Null until the code is on the page, and for as long as the shop has no address.
  const code = useRef<SVGSVGElement>(null)
  // A function, so that the ref is read at the click; during the first render it is still null.
  // The fallback for the address only satisfies the type, as a poster without a code is refused
  // before its texts are used.
  const poster = () => ({ code: code.current, name, address: address ?? '' })

  const savePicture = async () => {
    try {
      await triggerDownload(await posterPng(poster()), `${name}-store-qr.png`)
    } catch (error) {
      console.error(error)
    }
  }
  // Failures are left to pass through, because toast.promise needs them to tell a failed file from
  // a finished one.
  const savePdf = async () => triggerDownload(await posterPdf(poster()), `${name}-store-qr.pdf`)
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent className="max-w-xl">
        <DialogHeader>
          <DialogTitle>Print QR Code</DialogTitle>
        </DialogHeader>
        <div className="grid justify-items-center gap-1 text-center">
          {address && (
            <span className="light mb-3 rounded-control border bg-card p-3">
              <QrCode ref={code} value={address} size={144} />
            </span>
          )}
          <h3 className="text-title-small font-semibold wrap-anywhere text-heading">{name}</h3>
          <p className="font-mono text-small wrap-anywhere text-muted-text">{address}</p>
          <p className="mt-3 font-medium text-heading">Scan to visit your store</p>
          <p className="text-table text-muted-text">Share your store with customers instantly</p>
        </div>
        <DialogFooter>
          <Button variant="ghost" onClick={() => onOpenChange(false)}>
            Cancel
          </Button>
          <Button variant="outline" onClick={savePicture}>
            <Download aria-hidden />
            Download PNG
          </Button>
          <Button
            variant="outline"
            onClick={() =>
              toast.promise(savePdf, {
                loading: 'Generating your PDF...',
                success: 'PDF downloaded successfully!',
                error: 'Failed to generate PDF. Please try again.',
              })
            }
          >
            <FileText aria-hidden />
            Download PDF
          </Button>
          <PrintButton size="default" />
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}
