import { type RefObject, useState } from 'react'
import { toast } from '@/lib/toast'
import type { Paper } from './document-pdf'

/** A document on the page, laid out at the size of its paper. */
export interface ShareableDocument {
  ref: RefObject<HTMLElement | null>
  paper: Paper
}

/** Builds files out of a document, one at a time, and says so when that fails. */
export function useDocumentFiles(source: ShareableDocument | undefined) {
  const [busy, setBusy] = useState(false)

  const build = async (make: (element: HTMLElement, paper: Paper) => Promise<Blob>, use: (file: Blob) => unknown) => {
    if (!source?.ref.current) return toast.error('The document is still loading')
    setBusy(true)
    try {
      await use(await make(source.ref.current, source.paper))
    } catch {
      toast.error('Could not build the file')
    } finally {
      setBusy(false)
    }
  }
  return {
    busy,
    withPdf: (use: (file: Blob) => unknown) => build(makePdf, use),
    withPicture: (use: (file: Blob) => unknown) => build(makePicture, use),
  }
}

async function makePdf(element: HTMLElement, paper: Paper) {
  const [{ capture }, { documentPdf }] = await Promise.all([import('./capture'), import('./document-pdf')])
  return documentPdf(await capture(element), paper)
}

async function makePicture(element: HTMLElement) {
  const { capture } = await import('./capture')
  return pngOf(await capture(element))
}

export const pngOf = (picture: HTMLCanvasElement) =>
  new Promise<Blob>((resolve, reject) =>
    picture.toBlob((file) => (file ? resolve(file) : reject(new Error('The picture is empty')))),
  )
