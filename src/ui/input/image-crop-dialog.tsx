import { useRef, useState } from 'react'
import type { MediaRef } from '@/data/catalogue/media'
import { toast } from '@/lib/toast'
import { Button } from '@/ui/base/button'
import { Dialog, DialogContent, DialogFooter, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import { type Crop, cutOut, firstCrop } from './image-crop'
import { ImageCropper } from './image-cropper'
import { type PictureSource, unreadable } from './image-source'

interface ImageCropDialogProps {
  source: PictureSource
  /** Absent for a picture that keeps its own proportions. */
  aspect?: number
  ratioLabel?: string
  /** What is stored takes no more. */
  mostBytes: number
  upload: (picture: Blob) => Promise<MediaRef>
  onUploaded: (picture: MediaRef) => void
  onClose: () => void
}

/** Crops a picture to the field's proportions, and stores what is left of it. */
export function ImageCropDialog({
  source,
  aspect,
  ratioLabel,
  mostBytes,
  upload,
  onUploaded,
  onClose,
}: ImageCropDialogProps) {
  const [picture, setPicture] = useState<HTMLImageElement | null>(null)
  const [crop, setCrop] = useState<Crop | null>(null)
  const [busy, setBusy] = useState(false)
  const closed = useRef(false)

  const close = () => {
    closed.current = true
    onClose()
  }
  const save = async () => {
    if (!picture || !crop) return
    setBusy(true)
    try {
      const stored = await upload(await cutOut(picture, crop, source.type, mostBytes))
      // The user may have given up while a slow connection was still sending.
      if (closed.current) return
      onUploaded(stored)
      close()
    } catch (error) {
      if (!closed.current) toast.error((error instanceof Error && error.message) || 'Upload failed')
    } finally {
      setBusy(false)
    }
  }

  return (
    // On a slow line a touch beside the dialog must not throw away what is nearly sent. "Cancel" still does.
    <Dialog open onOpenChange={close} busy={busy}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{ratioLabel ? `Crop image · ${ratioLabel}` : 'Crop image'}</DialogTitle>
        </DialogHeader>
        <div className="relative mx-auto w-fit overflow-hidden rounded-control select-none">
          <img
            src={source.address}
            alt="What will be cropped"
            draggable={false}
            className="block max-h-[60vh] max-w-full"
            onLoad={({ currentTarget }) => {
              setPicture(currentTarget)
              setCrop(firstCrop({ width: currentTarget.naturalWidth, height: currentTarget.naturalHeight }, aspect))
            }}
            onError={() => {
              toast.error(unreadable(source))
              close()
            }}
          />
          {picture && crop && <ImageCropper picture={picture} crop={crop} onChange={setCrop} />}
        </div>
        <DialogFooter>
          <Button variant="outline" onClick={close}>
            Cancel
          </Button>
          <Button loading={busy} disabled={!crop} onClick={save}>
            Crop &amp; Upload
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}
