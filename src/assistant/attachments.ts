import type { AssistantContentPart } from '@/data/assistant/assistant'
import { unreadable } from '@/ui/input/image-source'
import { sheetToText } from './sheet-text'

/** A file in the tray, and what of it goes into the question. */
export interface AssistantAttachment {
  id: string
  name: string
  kind: 'image' | 'pdf' | 'sheet'
  part: AssistantContentPart
  previewUrl?: string
}

const LONGEST_SIDE = 1568
const JPEG_QUALITY = 0.82
const LARGEST_PDF = 4 * 1024 * 1024

/** Reads a file, or fails with a sentence for the user. */
export async function readAttachment(file: File): Promise<AssistantAttachment> {
  const { name, type } = file
  const id = crypto.randomUUID()
  if (type.startsWith('image/')) {
    const url = await shrinkImage(file)
    return { id, name, kind: 'image', part: { type: 'image_url', image_url: { url } }, previewUrl: url }
  }
  if (type === 'application/pdf') {
    if (file.size > LARGEST_PDF) {
      throw new Error(`${name} is larger than 4 MB. Send fewer pages, or a photo of the page you mean.`)
    }
    const file_data = await toDataAddress(file)
    return { id, name, kind: 'pdf', part: { type: 'file', file: { filename: name, file_data } } }
  }
  if (/\.(csv|xlsx?)$/i.test(name)) {
    return { id, name, kind: 'sheet', part: { type: 'text', text: await sheetToText(file) } }
  }
  throw new Error(`${name} is not a kind of file I can read. Send an image, a PDF, a CSV or an Excel file.`)
}

const toDataAddress = (file: File) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(String(reader.result))
    reader.onerror = () => reject(new Error(`Could not read ${file.name}.`))
    reader.readAsDataURL(file)
  })

/** A photo as the assistant needs it: a JPEG, on white where it was transparent, and no larger than it can see. */
async function shrinkImage(file: File) {
  const picture = await createImageBitmap(file).catch(() => {
    throw new Error(unreadable(file))
  })
  const scale = Math.min(1, LONGEST_SIDE / Math.max(picture.width, picture.height))
  const canvas = document.createElement('canvas')
  canvas.width = Math.max(1, Math.round(picture.width * scale))
  canvas.height = Math.max(1, Math.round(picture.height * scale))
  const context = canvas.getContext('2d')
  if (!context) throw new Error('This browser cannot read that image.')
  context.fillStyle = '#fff'
  context.fillRect(0, 0, canvas.width, canvas.height)
  context.drawImage(picture, 0, 0, canvas.width, canvas.height)
  picture.close()
  return canvas.toDataURL('image/jpeg', JPEG_QUALITY)
}
