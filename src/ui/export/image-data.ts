export interface ImageData64 {
  dataUrl: string
  /** Natural size; 0 when the browser can't decode the picture. */
  w: number
  h: number
}

export function readDataUrl(content: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(reader.result as string)
    reader.onerror = () => reject(reader.error)
    reader.readAsDataURL(content)
  })
}

async function decode(dataUrl: string) {
  const image = new Image()
  image.src = dataUrl
  await image.decode().catch(() => undefined)
  return image
}

/** A picture as a data address, so that files and captures can hold it. Null when it can't be had. */
export async function loadImageData(address?: string | null): Promise<ImageData64 | null> {
  if (!address) return null
  try {
    const answer = await fetch(address, { mode: 'cors' })
    if (!answer.ok) return null
    const dataUrl = await readDataUrl(await answer.blob())
    const image = await decode(dataUrl)
    return { dataUrl, w: image.naturalWidth, h: image.naturalHeight }
  } catch {
    return null
  }
}

/**
 * A logo as PNG, sharp at the given height in pixels. Redrawn whatever it was: the writers of files know few kinds of
 * pictures, and a logo must not stop an export. Null leaves it out.
 */
export async function loadLogo(address: string | null, height: number): Promise<ImageData64 | null> {
  const logo = await loadImageData(address)
  if (!logo?.w || !logo.h) return null
  try {
    const canvas = document.createElement('canvas')
    canvas.height = height * 3
    canvas.width = Math.round((canvas.height * logo.w) / logo.h)
    canvas.getContext('2d')?.drawImage(await decode(logo.dataUrl), 0, 0, canvas.width, canvas.height)
    return { dataUrl: canvas.toDataURL('image/png'), w: (height * logo.w) / logo.h, h: height }
  } catch {
    return null
  }
}
