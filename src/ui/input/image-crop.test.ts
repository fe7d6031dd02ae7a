import { expect, test } from 'vitest'
import { cutOut, firstCrop, moveCrop, pullCorner, scaleCrop, shrinkPicture, storedSize } from './image-crop'

const picture = { width: 300, height: 600 }

test.each([
  ['a wide crop', 3, { x: 15, y: 255, width: 270, height: 90 }],
  ['a crop as tall as the picture', 0.25, { x: 75, y: 0, width: 150, height: 600 }],
])('%s starts in the middle', (_, aspect, crop) => expect(firstCrop(picture, aspect)).toEqual(crop))

const crop = { x: 100, y: 100, width: 100, height: 50 }

test.each([
  ['moved past the edge', moveCrop(crop, picture, 500, -500), { x: 200, y: 0, width: 100, height: 50 }],
  [
    'pulled at the lower right',
    pullCorner(crop, picture, { right: 1, down: 1 }, 180),
    { ...crop, width: 80, height: 40 },
  ],
  [
    'pulled at the upper left, past the edge',
    pullCorner(crop, picture, { right: -1, down: -1 }, -50),
    { x: 0, y: 50, width: 200, height: 100 },
  ],
  ['pulled to nothing', pullCorner(crop, picture, { right: 1, down: 1 }, 0), { ...crop, width: 30, height: 15 }],
  ['grown around its middle', scaleCrop(crop, picture, 1.2), { x: 90, y: 95, width: 120, height: 60 }],
  ['grown past the picture', scaleCrop(crop, picture, 9), { x: 0, y: 50, width: 300, height: 150 }],
])('a crop %s', (_, result, expected) => expect(result).toEqual(expected))

test.each([
  [1200, 900, 2, [1600, 1200]],
  [1000, 1000, 1, [1000, 1000]],
  [9000, 3000, 3, [1600, 533]],
])('%i × %i at a pixel ratio of %i is stored at %j', (width, height, ratio, [right, down]) =>
  expect(storedSize({ width, height }, ratio)).toEqual({ width: right, height: down }),
)

async function drawn(width: number, height: number) {
  const image = new Image()
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><rect width="100%" height="100%" fill="red"/></svg>`
  image.src = `data:image/svg+xml,${encodeURIComponent(svg)}`
  await image.decode()
  return image
}

test.each([
  ['image/jpeg', 'image/webp'],
  ['image/png', 'image/png'],
])("a phone's large photo of the type %s is shrunk to a %s, not blank", async (type, stored) => {
  const file = await cutOut(await drawn(12_000, 9000), { x: 1000, y: 1000, width: 10_000, height: 7500 }, type, 4e6)
  const picture = await createImageBitmap(file)
  expect([file.type, picture.width, picture.height]).toEqual([stored, 1600, 1200])
  const canvas = new OffscreenCanvas(1, 1)
  canvas.getContext('2d')?.drawImage(picture, -800, -600)
  const [red, green] = canvas.getContext('2d')?.getImageData(0, 0, 1, 1).data ?? []
  expect([red > 240, green < 15]).toEqual([true, true])
})

/** A photo of 2400 × 1200 pixels, taken upright: the phone only notes that it has to be turned. */
async function photo() {
  const canvas = new OffscreenCanvas(2400, 1200)
  const context = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D
  const grain = context.createImageData(2400, 1200)
  for (let at = 0; at < grain.data.length; at++) grain.data[at] = at % 4 === 3 ? 255 : (at * at) % 251
  context.putImageData(grain, 0, 0)
  context.fillRect(0, 0, 1200, 1200)
  const file = await canvas.convertToBlob({ type: 'image/jpeg', quality: 1 })
  const turned = [0, 1, 0x01, 0x12, 0, 3, 0, 0, 0, 1, 0, 6, 0, 0, 0, 0, 0, 0]
  const note = [0xff, 0xe1, 0, 34, ...new TextEncoder().encode('Exif\0\0MM'), 0, 42, 0, 0, 0, 8, ...turned]
  return new File([file.slice(0, 2), new Uint8Array(note), file.slice(2)], 'DSC.1.JPG', { type: 'image/jpeg' })
}

test('a photo that is too large is stored smaller, as it was held, and others as they are', async () => {
  const large = await photo()
  expect(await shrinkPicture(large, large.size)).toBe(large)
  const small = await shrinkPicture(large, 200_000)
  expect([small.name, small.type, small.size < 200_000]).toEqual(['DSC.1.webp', 'image/webp', true])
  const picture = await createImageBitmap(small)
  expect(picture.height).toBe(2 * picture.width)
  const canvas = new OffscreenCanvas(1, 1)
  // What was left of the picture on the chip is its upper half.
  canvas.getContext('2d')?.drawImage(picture, -picture.width / 2, -picture.height / 4)
  expect(Math.max(...(canvas.getContext('2d')?.getImageData(0, 0, 1, 1).data.slice(0, 3) ?? [255]))).toBeLessThan(20)
})
