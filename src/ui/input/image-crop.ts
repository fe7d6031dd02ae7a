/** A part of a picture, in the picture's own pixels. */
export interface Crop {
  x: number
  y: number
  width: number
  height: number
}

export interface Size {
  width: number
  height: number
}

const LONGEST_SIDE = 1600
/** A crop is never dragged smaller than this part of the largest possible one. */
const SMALLEST = 0.1

const between = (least: number, value: number, most: number) => Math.max(least, Math.min(value, most))

/** The widest crop of these proportions that the picture holds. */
const fullWidth = (picture: Size, aspect: number) => Math.min(picture.width, picture.height * aspect)

/** Nine tenths of the width, or as much as fits, in the middle; the whole picture where no proportions are asked for. */
export function firstCrop(picture: Size, aspect?: number): Crop {
  if (!aspect) return { x: 0, y: 0, ...picture }
  const width = Math.min(0.9 * picture.width, fullWidth(picture, aspect))
  const height = width / aspect
  return { x: (picture.width - width) / 2, y: (picture.height - height) / 2, width, height }
}

export const moveCrop = (crop: Crop, picture: Size, right: number, down: number): Crop => ({
  ...crop,
  x: between(0, crop.x + right, picture.width - crop.width),
  y: between(0, crop.y + down, picture.height - crop.height),
})

/** Grows or shrinks around the middle. */
export function scaleCrop(crop: Crop, picture: Size, factor: number): Crop {
  const aspect = crop.width / crop.height
  const most = fullWidth(picture, aspect)
  const width = between(SMALLEST * most, crop.width * factor, most)
  const height = width / aspect
  const resized = { ...crop, width, height }
  return moveCrop(resized, picture, (crop.width - width) / 2, (crop.height - height) / 2)
}

/** 1 for the right or lower side, -1 for the left or upper one. */
export interface Corner {
  right: 1 | -1
  down: 1 | -1
}

/** Pulls one corner to a place across the picture. The opposite corner and the proportions stay. */
export function pullCorner(crop: Crop, picture: Size, { right, down }: Corner, to: number): Crop {
  const aspect = crop.width / crop.height
  const fixedX = right > 0 ? crop.x : crop.x + crop.width
  const fixedY = down > 0 ? crop.y : crop.y + crop.height
  const roomX = right > 0 ? picture.width - fixedX : fixedX
  const roomY = down > 0 ? picture.height - fixedY : fixedY
  const most = Math.min(roomX, roomY * aspect)
  const width = between(Math.min(most, SMALLEST * fullWidth(picture, aspect)), (to - fixedX) * right, most)
  const height = width / aspect
  return { x: right > 0 ? fixedX : fixedX - width, y: down > 0 ? fixedY : fixedY - height, width, height }
}

/** The size at which a crop is stored: as sharp as this screen shows it, and never longer than the limit. */
export function storedSize(crop: Size, pixelRatio: number): Size {
  const width = Math.floor(crop.width * pixelRatio)
  const height = Math.floor(crop.height * pixelRatio)
  const shrink = Math.min(1, LONGEST_SIDE / Math.max(width, height))
  return { width: Math.max(1, Math.round(width * shrink)), height: Math.max(1, Math.round(height * shrink)) }
}

/** How a picture can be stored, the best first. */
const FORMATS = ['image/png', 'image/webp', 'image/jpeg']

/** Cuts a part out of a picture, as a file of at most so many bytes: a phone's photo is far larger than what is shown. */
export async function cutOut(picture: HTMLImageElement, crop: Crop, type: string, mostBytes: number): Promise<Blob> {
  const formats = type === 'image/png' ? FORMATS : FORMATS.slice(1)
  let size = storedSize(crop, window.devicePixelRatio)
  while (true) {
    const canvas = draw(picture, crop, size)
    for (const format of formats) {
      const file = await encode(canvas, format)
      // Browsers that can't write WebP answer a PNG, several times as large.
      if (file.type === format && file.size <= mostBytes) return file
    }
    size = { width: Math.ceil(size.width * 0.75), height: Math.ceil(size.height * 0.75) }
  }
}

/** A picture file that is small enough to be stored: the same one, or a smaller copy. */
export async function shrinkPicture(file: File, mostBytes: number): Promise<File> {
  if (file.size <= mostBytes) return file
  const address = URL.createObjectURL(file)
  try {
    const picture = new Image()
    picture.src = address
    await picture.decode()
    const { naturalWidth: width, naturalHeight: height } = picture
    const copy = await cutOut(picture, { x: 0, y: 0, width, height }, file.type, mostBytes)
    return new File([copy], file.name.replace(/\.\w+$/, copy.type.replace('image/', '.')), { type: copy.type })
  } finally {
    URL.revokeObjectURL(address)
  }
}

/** Draws the crop once, at its final size: a canvas as large as a phone's photo would come out blank. */
function draw(picture: HTMLImageElement, crop: Crop, { width, height }: Size) {
  const canvas = document.createElement('canvas')
  canvas.width = width
  canvas.height = height
  const context = canvas.getContext('2d')
  if (!context) throw new Error('No 2d context')
  context.imageSmoothingQuality = 'high'
  context.drawImage(picture, crop.x, crop.y, crop.width, crop.height, 0, 0, width, height)
  return canvas
}

function encode(canvas: HTMLCanvasElement, type: string) {
  const context = canvas.getContext('2d')
  if (type === 'image/jpeg' && context) {
    // What is transparent would turn black.
    context.globalCompositeOperation = 'destination-over'
    context.fillStyle = '#fff'
    context.fillRect(0, 0, canvas.width, canvas.height)
  }
  return new Promise<Blob>((resolve, reject) =>
    canvas.toBlob((file) => (file ? resolve(file) : reject(new Error('Crop failed'))), type, 0.9),
  )
}
