import type { PhotoSource } from '@/lib/native/camera'

/** A picture on its way to being cropped. */
export interface PictureSource {
  address: string
  type: string
}

const HEIC = 'image/heic'

const supported = (type: string, extension: string, accept: string[]) =>
  type.startsWith('image/') && accept.includes(extension)

const refusal = (accept: string[]) => new Error(`Supported files: ${accept.join(', ')}`)

/** Takes a chosen file of any size, since what is stored of it is small, or says why not. */
export function fromFile(file: File, accept: string[]): PictureSource {
  const extension = file.name.split('.').pop()?.toLowerCase() ?? ''
  // So do many phones store their photos. Some browsers read them, and only these know their type.
  const type = /^hei[cf]$/.test(extension) ? HEIC : file.type
  if (type !== HEIC && !supported(type, extension, accept)) throw refusal(accept)
  return { address: URL.createObjectURL(file), type }
}

/** What is said of a picture that the browser can't show. */
export const unreadable = ({ type }: Pick<PictureSource, 'type'>) =>
  type === HEIC
    ? 'This browser cannot read HEIC photos. Save the photo as JPG and choose that one.'
    : 'This picture could not be read'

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
  // Missing before Firefox 127, and where the page didn't come by https.
  if (navigator.clipboard?.read === undefined)
    throw new Error('This browser can’t paste pictures. Choose the picture as a file.')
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
