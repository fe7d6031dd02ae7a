import { Download, Expand } from 'lucide-react'
import { useState } from 'react'
import type { MediaRef } from '@/data/catalogue/media'
import { browser } from '@/lib/browser'
import { Button } from '@/ui/base/button'
import { triggerDownload } from '@/ui/export/download'
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'

interface ImageAiResultProps {
  result: MediaRef
  /** The field holds a picture that this one would replace. */
  replaces: boolean
  onEdit: () => void
  onRegenerate: () => void
  onUse: () => void
}

export function ImageAiResult({ result, replaces, onEdit, onRegenerate, onUse }: ImageAiResultProps) {
  const [saving, setSaving] = useState(false)
  const download = async () => {
    setSaving(true)
    await savePicture(result.url)
    setSaving(false)
  }
  return (
    <>
      <DialogHeader>
        <DialogTitle>Use this image?</DialogTitle>
        <DialogDescription>
          {replaces
            ? 'This replaces the image currently in the slot. Nothing changes until you press Use this image.'
            : 'Nothing is added to the form until you press Use this image.'}{' '}
          Edit changes this picture, Regenerate starts a new one.
        </DialogDescription>
      </DialogHeader>
      <div className="relative mx-auto w-fit">
        <img src={result.url} alt="What was generated" className="max-h-[45vh] rounded-control border" />
        <FullSize url={result.url} />
      </div>
      <DialogFooter>
        <Button variant="outline" loading={saving} onClick={download}>
          {!saving && <Download aria-hidden />}
          Download
        </Button>
        <Button variant="outline" onClick={onEdit}>
          Edit
        </Button>
        <Button variant="outline" onClick={onRegenerate}>
          Regenerate
        </Button>
        <Button onClick={onUse}>Use this image</Button>
      </DialogFooter>
    </>
  )
}

function FullSize({ url }: { url: string }) {
  const [open, setOpen] = useState(false)
  return (
    <>
      <Button
        variant="outline"
        size="icon-sm"
        aria-label="View full size"
        className="absolute top-2 right-2"
        onClick={() => setOpen(true)}
      >
        <Expand aria-hidden />
      </Button>
      <Dialog open={open} onOpenChange={setOpen}>
        <DialogContent className="dark max-w-fit">
          <DialogTitle className="sr-only">Full size</DialogTitle>
          <img src={url} alt="What was generated, in full size" className="max-h-[80vh] object-contain" />
        </DialogContent>
      </Dialog>
    </>
  )
}

/** Saves the picture under its own name; one that can't be fetched opens in a new tab. */
async function savePicture(url: string) {
  try {
    const answer = await fetch(url)
    if (!answer.ok) throw new Error('The picture could not be fetched')
    const name = new URL(url, window.location.href).pathname.split('/').pop()
    await triggerDownload(await answer.blob(), name || 'ai-image.png')
  } catch {
    browser.open(url)
  }
}
