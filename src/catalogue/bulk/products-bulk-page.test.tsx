import { products } from 'platform/engines/stock-records'
import { visit } from 'tests/visit'
import { expect, onTestFinished, test, vi } from 'vitest'

const link = (index: number) => `https://pictures.test/${index}.jpg`

/** Every fifth product has variants, each with a picture; every other one has two pictures of its own. */
const row = (_: unknown, index: number) => ({
  name: `Saree ${index}`,
  sku: `SAR-${index}`,
  category_name: 'Old stock',
  ...(index % 5
    ? { price: '1200', current_stock: '4', image_urls: [link(index), link(index + 1)] }
    : {
        variants: ['Red', 'Blue'].map((name) => ({
          name,
          sku: `SAR-${index}-${name}`,
          price: '1300',
          stock: '3',
          attributes: { Color: name },
          image_url: link(index),
        })),
      }),
})

test('two hundred products are created with their variants, and the pictures behind their links', async () => {
  const { platform, screen, address } = await visit('/dashboard/products/bulk')
  const [shop] = platform.world.shops.values()
  const before = products(shop).all().length
  await screen.getByRole('button', { name: 'Excel / CSV / JSON' }).click()
  const file = new File([JSON.stringify(Array.from({ length: 200 }, row))], 'old.json')
  await screen.getByLabelText('File to import').upload(file)
  await screen.getByRole('button', { name: 'Create 200 products' }).click()
  await expect.element(screen.getByText('200 of 200 products created'), { timeout: 20_000 }).toBeVisible()
  await expect.poll(address).toBe('/dashboard/products')
  const made = products(shop).all().slice(before)
  expect(made).toHaveLength(200)
  const [variable, simple] = made
  expect(variable.variants.map(({ media_id }) => media_id)).toEqual([expect.any(Number), expect.any(Number)])
  expect(simple.media_ids).toHaveLength(2)
  expect(new Set(made.map((product) => product.category_id)).size).toBe(1)
})

test('a row shows the pictures behind its links, and who has its code already', async () => {
  // No picture leaves the test's own machine.
  vi.stubGlobal('Image', function (this: { onload: () => void }) {
    setTimeout(() => this.onload())
  })
  onTestFinished(() => void vi.unstubAllGlobals())
  const { screen } = await visit('/dashboard/products/bulk')
  const clipboardData = new DataTransfer()
  clipboardData.setData('text/plain', `Product Name\tSKU\tImage URLs\nLamp\tLAM-TAB\t${link(1)} ${link(2)} ${link(3)}`)
  const field = screen.getByLabelText('Product Name').first().element()
  field.dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }))
  await expect.element(screen.getByText('3 images from links')).toBeVisible()
  await expect.element(screen.getByAltText('Lamp')).toHaveAttribute('src', link(1))
  await expect.element(screen.getByText('SKU: Already used by “Table lamp')).toBeVisible()
  await expect
    .element(screen.getByRole('link', { name: 'View product' }))
    .toHaveAttribute('href', expect.stringMatching(/^\/dashboard\/products\/detail\?id=\d+$/))
})
