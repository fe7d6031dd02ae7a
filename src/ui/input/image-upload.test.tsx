import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { useState } from 'react'
import { afterEach, expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import type { MediaRef } from '@/data/catalogue/media'
import { camera } from '@/lib/native/camera'
import { shell } from '@/lib/native/shell'
import { Toasts } from '@/shell/toasts'
import { fromFile } from './image-source'
import { ImageUpload } from './image-upload'

afterEach(() => void vi.restoreAllMocks())

const PHOTO = { id: 7, url: 'data:image/gif;base64,R0lGODlhAQABAAAAACwAAAAAAQABAAA=' }

function pngAddress() {
  const canvas = document.createElement('canvas')
  canvas.getContext('2d')?.fillRect(0, 0, 300, 150)
  return canvas.toDataURL()
}

async function file(name: string, type: string, size?: number) {
  const picture = await (await fetch(pngAddress())).blob()
  return new File([picture, new Uint8Array(size ?? 0)], name, { type })
}

function Page({ upload, start = null }: { upload?: () => Promise<MediaRef>; start?: MediaRef | null }) {
  const [value, setValue] = useState(start)
  return (
    <QueryClientProvider client={new QueryClient({ defaultOptions: { queries: { retry: false } } })}>
      <Toasts />
      <ImageUpload value={value} onChange={setValue} upload={upload} ai aiHint=" Red Mug " />
      <output>{value?.id ?? 'none'}</output>
    </QueryClientProvider>
  )
}

async function open(upload = vi.fn(async () => PHOTO), start?: MediaRef) {
  const screen = await render(<Page upload={upload} start={start} />)
  return { screen, upload, value: screen.getByRole('status', { includeHidden: true }) }
}

test('a chosen picture is cropped, stored, and can be removed', async () => {
  const { screen, upload, value } = await open()
  await screen.getByLabelText('Upload').upload(await file('Mug.PNG', 'image/png'))
  await expect.element(screen.getByText('Crop image · 1:1')).toBeVisible()
  await screen.getByRole('button', { name: 'Crop & Upload' }).click()
  await expect.element(value).toHaveTextContent('7')
  expect(upload).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ type: 'image/png' }), 'product')
  await userEvent.hover(screen.getByRole('link', { name: 'View' }))
  await screen.getByRole('button', { name: 'Remove' }).click()
  await expect.element(value).toHaveTextContent('none')
})

test.each([
  ['a.gif', 'image/gif'],
  ['a.png', 'text/plain'],
])('%s of the type %s is refused', (name, type) => {
  expect(() => fromFile(new File([], name, { type }), ['jpeg', 'jpg', 'png', 'webp'])).toThrow(
    'Supported files: jpeg, jpg, png, webp',
  )
})

test('a photo of any size is taken, and one that only phones can read is refused with a way out', async () => {
  const { screen, upload } = await open()
  const field = screen.getByLabelText('Upload')
  await field.upload(new File(['ftypheic'], 'IMG_1.HEIC', { type: '' }))
  await expect.element(screen.getByText(/cannot read HEIC photos\. Save the photo as JPG/)).toBeVisible()
  await field.upload(await file('a.jpg', 'image/jpeg', 5 * 1024 * 1024))
  await screen.getByRole('button', { name: 'Crop & Upload' }).click()
  await expect.poll(() => upload.mock.calls).toEqual([[expect.objectContaining({ type: 'image/webp' }), 'product']])
})

test('a refused file says why', async () => {
  const { screen } = await open()
  await screen.getByLabelText('Upload').upload(await file('a.gif', 'image/gif'))
  await expect.element(screen.getByText('Supported files: jpeg, jpg, png, webp')).toBeVisible()
})

test('a picture is pasted; without one, the field says so', async () => {
  const { screen } = await open()
  const read = vi.spyOn(navigator.clipboard, 'read').mockResolvedValue([])
  await screen.getByRole('button', { name: 'Paste image' }).click()
  await expect.element(screen.getByText('No image on the clipboard — copy one first')).toBeVisible()
  const copied = await file('a.png', 'image/png')
  read.mockResolvedValue([new ClipboardItem({ 'image/png': copied })])
  await screen.getByRole('button', { name: 'Paste image' }).click()
  await expect.element(screen.getByText('Crop image · 1:1')).toBeVisible()
})

test('a failed upload keeps the crop open, and one that was given up changes nothing', async () => {
  let finish = (_: MediaRef) => {}
  const upload = vi
    .fn<() => Promise<MediaRef>>()
    .mockRejectedValueOnce(new Error('The disk is full'))
    .mockReturnValueOnce(new Promise((resolve) => (finish = resolve)))
  const { screen, value } = await open(upload)
  await screen.getByLabelText('Upload').upload(await file('a.png', 'image/png'))
  const save = screen.getByRole('button', { name: 'Crop & Upload' })
  await save.click()
  await expect.element(screen.getByText('The disk is full')).toBeVisible()
  await save.click()
  await userEvent.keyboard('{Escape}')
  await screen.getByRole('button', { name: 'Cancel' }).click()
  finish(PHOTO)
  await expect.element(screen.getByText('Crop image · 1:1')).not.toBeInTheDocument()
  await expect.element(value).toHaveTextContent('none')
})

test('the Android app asks for its camera', async () => {
  vi.spyOn(shell, 'isActive').mockReturnValue(true)
  const photo = vi.spyOn(camera, 'takePhoto').mockResolvedValue({ dataUrl: pngAddress(), format: 'jpeg' })
  const { screen, upload } = await open()
  await expect.element(screen.getByRole('button', { name: 'Paste image' })).not.toBeInTheDocument()
  await screen.getByRole('button', { name: 'Upload' }).click()
  await screen.getByRole('button', { name: 'Take a photo' }).click()
  await screen.getByRole('button', { name: 'Crop & Upload' }).click()
  await expect.poll(() => upload.mock.calls).toEqual([[expect.objectContaining({ type: 'image/webp' }), 'product']])
  expect(photo).toHaveBeenCalledWith('CAMERA')
})

test('a picture is drawn from a description, edited, and taken', async () => {
  const asked: unknown[] = []
  vi.spyOn(window, 'fetch').mockImplementation(async (address, init) => {
    if (!String(address).endsWith('/ai/images')) return new Response('{}', { status: 500 })
    asked.push(JSON.parse(String(init?.body)))
    // Nothing throws away what the wallet is paying for.
    await expect.element(page.getByText('Generating…')).toBeVisible()
    await userEvent.keyboard('{Escape}')
    return Response.json({ ...PHOTO, id: 10 + asked.length })
  })
  const { screen, value } = await open()
  const press = (name: string) => screen.getByRole('button', { name, exact: true }).click()
  await press('Generate with AI')
  const description = screen.getByRole('textbox', { name: 'Image description' })
  await expect.element(description).toHaveValue(expect.stringMatching(/^Product photo of Red Mug\. /))
  await description.fill(' ab ')
  await expect.element(screen.getByRole('button', { name: 'Generate', exact: true })).toBeDisabled()
  await description.fill('A red mug')
  await press('Generate')
  await press('Generate')
  await press('Edit')
  await screen.getByRole('textbox', { name: 'What to change' }).fill('Make it blue')
  await press('Apply edit')
  await press('Apply edit')
  await expect.element(value).toHaveTextContent('none')
  await press('Use this image')
  await expect.element(value).toHaveTextContent('12')
  expect(asked).toEqual([
    { prompt: 'A red mug', collection: 'product', request_key: expect.any(String) },
    { prompt: 'Make it blue', collection: 'product', reference_media_id: 11, request_key: expect.any(String) },
  ])
})
