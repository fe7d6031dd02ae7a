import type { PhotoSource } from '@/lib/native/camera'

/** A picture on its way to being cropped. */
export interface PictureSource {
  address: string
  type: string
}

const MEGABYTE = 1024 * 1024

const supported = (type: string, extension: string, accept: string[]) =>
  type.startsWith('image/') && accept.includes(extension)

const refusal = (accept: string[]) => new Error(`Supported files: ${accept.join(', ')}`)

/** Takes a chosen file, or says why not. */
export function fromFile(file: File, accept: string[], maxSizeMb: number): PictureSource {
  const extension = file.name.split('.').pop()?.toLowerCase() ?? ''
  if (!supported(file.type, extension, accept)) throw refusal(accept)
  if (file.size > maxSizeMb * MEGABYTE) throw new Error(`Image must be under ${maxSizeMb}MB`)
  return { address: URL.createObjectURL(file), type: file.type }
}

/** Takes the picture that was copied last, or says why not. */
export async function fromClipboard(accept: string[]): Promise<PictureSource> {
  const items = await readClipboard()
  for (const item of items) {
    const type = item.types.find((one) => one.startsWith('image/'))
    if (!type) continue
    if (!supported(type, type.split('/')[1], accept)) throw refusal(accept)
    return { address: URL.createObjectURL(await item.getType(type)), type }
  }
  throw new Error('No image on the clipboard — copy one first')
}

async function readClipboard() {
  try {
    return await navigator.clipboard.read()
  } catch {
    throw new Error('The browser blocked clipboard access')
  }
}

/** Takes a photo inside the Android app. Nothing when the user went back, or the camera failed. */
export async function fromPhone(source: PhotoSource): Promise<PictureSource | null> {
  try {
    const { camera } = await import('@/lib/native/camera')
    const { dataUrl, format } = await camera.takePhoto(source)
    return dataUrl ? { address: dataUrl, type: format === 'png' ? 'image/png' : 'image/jpeg' } : null
  } catch {
    return null
  }
}
