import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { useState } from 'react'
import { expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { ImageGallery } from './image-gallery'

const pixel = () => document.createElement('canvas').toDataURL()
const photo = (id: number) => ({ id, url: pixel() })

function Page() {
  const [pictures, setPictures] = useState([1, 2].map(photo))
  return (
    <QueryClientProvider client={new QueryClient()}>
      <ImageGallery value={pictures} onChange={setPictures} max={3} />
      <output>{pictures.map((picture) => picture.id).join()}</output>
    </QueryClientProvider>
  )
}

test('pictures are added at the end until the gallery is full, and taken out one by one', async () => {
  vi.spyOn(window, 'fetch').mockImplementation(async () => Response.json(photo(7)))
  const screen = await render(<Page />)
  const value = screen.getByRole('status')
  const drawn = new File([Uint8Array.from(atob(pixel().split(',')[1]), (letter) => letter.charCodeAt(0))], 'a.png', {
    type: 'image/png',
  })
  await screen.getByLabelText('Upload').upload(drawn)
  await screen.getByRole('button', { name: 'Crop & Upload' }).click()
  await expect.element(value).toHaveTextContent('1,2,7')
  await expect.element(screen.getByLabelText('Upload')).not.toBeInTheDocument()
  await userEvent.hover(screen.getByRole('img').nth(1))
  await screen.getByRole('button', { name: 'Remove image' }).nth(1).click()
  await expect.element(value).toHaveTextContent('1,7')
  await expect.element(screen.getByLabelText('Upload')).toBeVisible()
})
