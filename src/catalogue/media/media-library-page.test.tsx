import { message } from 'tests/page'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'

const press = (name: string | RegExp) => page.getByRole('button', { name }).first().click()

/** A real picture, since the platform looks into what it stores. */
async function drawPicture(name: string) {
  const canvas = new OffscreenCanvas(4, 3)
  canvas.getContext('2d')?.fillRect(0, 0, 4, 3)
  return new File([await canvas.convertToBlob({ type: 'image/png' })], name, { type: 'image/png' })
}

test('a picture is uploaded into a collection that it brings into being, and deleted from it', async () => {
  await visit('/dashboard/media')
  await press('Upload')
  const dialog = page.getByRole('dialog', { name: 'Upload media' })
  await dialog.getByRole('combobox', { name: 'Collection' }).click()
  await page.getByText('New collection…').click()
  await dialog.getByLabelText('New collection name').fill(' sale ')
  const [field, upload] = [dialog.getByLabelText('File'), dialog.getByRole('button', { name: 'Upload' })]
  await userEvent.upload(field, new File(['GIF89a'], 'moving.gif', { type: 'image/gif' }))
  await message('Use a JPG, PNG or WebP image.')
  await expect.element(upload).toBeDisabled()
  await userEvent.upload(field, await drawPicture('red-dot.png'))
  await upload.click()
  await message('File uploaded')

  await press(/^Sale ?1$/)
  await press('red-dot.png')
  await message('4 × 3')
  await press('Delete')
  await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click()
  await message('This folder is empty.')
})

test('a picture that a product shows cannot be deleted', async () => {
  await visit('/dashboard/media')
  await press(/^Product ?[0-9]+$/)
  await press(/In use/)
  await message(/^In use by .+ — cannot delete$/)
  await expect.element(page.getByRole('dialog').getByRole('button', { name: 'Delete' })).toBeDisabled()
})
