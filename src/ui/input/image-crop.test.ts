import { expect, test } from 'vitest'
import { cutOut, firstCrop, moveCrop, pullCorner, scaleCrop, storedSize } from './image-crop'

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
  const file = await cutOut(await drawn(12_000, 9000), { x: 1000, y: 1000, width: 10_000, height: 7500 }, type)
  const picture = await createImageBitmap(file)
  expect([file.type, picture.width, picture.height]).toEqual([stored, 1600, 1200])
  const canvas = new OffscreenCanvas(1, 1)
  canvas.getContext('2d')?.drawImage(picture, -800, -600)
  const [red, green] = canvas.getContext('2d')?.getImageData(0, 0, 1, 1).data ?? []
  expect([red > 240, green < 15]).toEqual([true, true])
})
