import { Maximize2, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { MEDIA_RIGHTS, type MediaFile, useDeleteMedia } from '@/data/catalogue/media'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { formatDateTime } from '@/ui/format'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { DetailRow } from '@/ui/overlay/detail-sheet'
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { formatFileSize } from './file-size'
import { FullScreenPicture } from './full-screen-picture'
import { isPicture, MediaPicture } from './media-picture'

/** One file: its picture, its facts, and the way to delete it while nothing uses it. */
export function MediaDetailDialog({ file, ...dialog }: OverlayProps & { file: MediaFile }) {
  const [isFull, setFull] = useState(false)
  const [isAsking, setAsking] = useState(false)
  const remove = useDeleteMedia()
  const removeFile = () =>
    remove.mutate(file.id, { onSuccess: () => dialog.onOpenChange(false), onSettled: () => setAsking(false) })
  return (
    <Dialog {...dialog}>
      <DialogContent className="max-w-2xl">
        <DialogHeader>
          <DialogTitle className="wrap-anywhere">{file.filename}</DialogTitle>
          <DialogDescription>Media details</DialogDescription>
        </DialogHeader>
        <div className="group relative grid shrink-0 place-items-center overflow-hidden rounded-control bg-muted">
          <MediaPicture file={file} className="max-h-[45dvh] max-w-full object-contain" />
          {isPicture(file) && (
            <Button
              variant="outline"
              size="icon"
              aria-label="View fullscreen"
              onClick={() => setFull(true)}
              className="absolute top-2 right-2 focus-visible:opacity-100 mouse:opacity-0 mouse:group-hover:opacity-100"
            >
              <Maximize2 aria-hidden />
            </Button>
          )}
        </div>
        <div>
          <DetailRow label="Collection" value={file.collection} />
          <DetailRow
            label="Dimensions"
            value={file.width && file.height ? `${file.width} × ${file.height}` : undefined}
          />
          <DetailRow label="Size" value={formatFileSize(file.size)} />
          <DetailRow label="Type" value={file.mime_type} />
          <DetailRow label="Uploaded" value={formatDateTime(file.created_at)} />
          <DetailRow label="Used by" value={file.used_by ?? 'Not attached'} />
        </div>
        <DialogFooter className="items-center">
          {file.in_use && (
            <p className="mr-auto text-table text-muted-text">In use by {file.used_by} — cannot delete</p>
          )}
          <Can anyOf={MEDIA_RIGHTS}>
            <Button variant="destructive" disabled={file.in_use} onClick={() => setAsking(true)}>
              <Trash2 aria-hidden />
              Delete
            </Button>
          </Can>
        </DialogFooter>
        <FullScreenPicture file={file} open={isFull} onOpenChange={setFull} />
        <ConfirmDialog
          open={isAsking}
          onOpenChange={setAsking}
          title={`Delete “${file.filename}”?`}
          description="This permanently removes the file. This action cannot be undone."
          confirmLabel="Delete"
          loading={remove.isPending}
          onConfirm={removeFile}
        />
      </DialogContent>
    </Dialog>
  )
}
