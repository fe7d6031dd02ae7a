import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'

test('a page is written, put online and found at its address', async () => {
  const { screen, platform } = await visit('/dashboard/storefront/pages')
  await screen.getByRole('button', { name: 'New page' }).click()
  await screen.getByRole('button', { name: 'Save page' }).click()
  await expect.element(screen.getByText('Title is required')).toBeVisible()
  await screen.getByLabelText('Title').fill('Delivery times')
  await screen.getByRole('textbox', { name: 'Content' }).click()
  await userEvent.keyboard('Two days in Dhaka.')
  await screen.getByRole('button', { name: 'Save page' }).click()
  await expect.element(screen.getByText('Page created')).toBeVisible()

  const row = screen.getByRole('row', { name: /delivery-times/ })
  await expect.element(row).toHaveTextContent('Draft')
  await row.getByRole('switch').click()
  await screen.getByRole('alertdialog').getByRole('button', { name: 'Publish' }).click()
  await expect.element(row).toHaveTextContent('Published')
  expect(platform.requests.findLast(({ call }) => call.startsWith('PUT'))?.body).toEqual({
    title: 'Delivery times',
    content: 'Two days in Dhaka.',
    is_published: true,
  })
})
