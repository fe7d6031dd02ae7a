import { addPicture } from 'platform/records/media'
import { products } from 'platform/records/stock'
import { message } from 'tests/page'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { get } from '@/lib/api'

const press = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).first().click()
const SAREE = 2

test('renaming a product drops no picture and brings back no old price; an emptied text is removed', async () => {
  const { platform } = await visit(`/dashboard/products/detail?id=${SAREE}`, {
    before: ({ world }) => {
      const [shop] = world.shops.values()
      const saree = products(shop).find(SAREE)
      for (const collection of ['gallery', 'seo']) {
        saree.media_ids.push(addPicture(shop, `${collection}.svg`, 'data:,', { collection }).id)
      }
      Object.assign(saree, { short_description: 'Light', description: '<b>Hand</b> woven<script>alert()</script>' })
    },
  })
  await message('Hand')
  const read = async () => (await get<{ data: object }>(`/v1/catalog/products/${SAREE}`)).data
  const before = await read()
  await press('Edit')
  await page.getByLabelText('Product Name').fill('Tangail saree')
  await page.getByLabelText('Short Description').clear()
  await page.getByRole('tab', { name: 'Orders' }).click()
  await message('Discard changes?')
  await press('Cancel')
  // Somebody else changes the price meanwhile.
  products([...platform.world.shops.values()][0]).change(SAREE, { price: '1700.00' })
  await press('Update')
  await message('Product updated')
  expect(await read()).toEqual({
    ...before,
    name: 'Tangail saree',
    short_description: null,
    price: '1700.00',
    updated_at: expect.any(String),
  })
})

test('who may not see what a product costs sees no margin either', async () => {
  await visit(`/dashboard/products/detail?id=${SAREE}`, { as: 'rafi@demo.test' })
  await message('Wholesale Price')
  await expect.element(page.getByText('Cost Price')).not.toBeInTheDocument()
  await page.getByRole('tab', { name: 'Reports' }).click()
  await message('Unit Price')
  for (const text of ['Gross Margin', 'Unit Cost', 'Inventory Value (at cost)']) {
    await expect.element(page.getByText(text)).not.toBeInTheDocument()
  }
})

test('figures that could not be read say so', async () => {
  const { platform } = await visit(`/dashboard/products/detail?id=${SAREE}`, {
    before: ({ switches }) => switches.fail({ on: `GET /v1/catalog/products/${SAREE}/movements`, status: 403 }),
  })
  await page.getByRole('tab', { name: 'Inventory' }).click()
  await message('Stock Movements could not be loaded')
  await press('Try again')
  await message('Balance')
  // While the next page loads, this one keeps its product.
  await page.getByRole('link', { name: 'Back' }).click()
  await message('Manage your product catalog')
  expect(platform.requests.map(({ call }) => call)).not.toContain('GET /v1/catalog/products/0')
})
