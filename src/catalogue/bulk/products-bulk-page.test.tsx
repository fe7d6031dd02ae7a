import { roles } from 'platform/core/rights'
import { products } from 'platform/records/stock'
import { paste } from 'tests/paste'
import { visit } from 'tests/visit'
import { expect, onTestFinished, test, vi } from 'vitest'

type Screen = Awaited<ReturnType<typeof visit>>['screen']

async function pasteRows(screen: Screen, text: string) {
  const field = screen.getByLabelText('Product Name').first()
  await expect.element(field).toBeVisible()
  paste(field, text)
}

const link = (index: number) => `https://pictures.test/${index}.jpg`

/** Every fifth product has variants, each with a picture; the others have two pictures of their own. */
function row(index: number) {
  const variants = ['Red', 'Blue'].map((name) => ({
    name,
    sku: `SAR-${index}-${name}`,
    price: 1300,
    stock: 3,
    attributes: { Color: name },
    image_url: link(index),
  }))
  const cells = index % 5 ? ['1200', `${link(index)}, ${link(index + 1)}`, ''] : ['', '', JSON.stringify(variants)]
  return [`Saree ${index}`, 'Old stock', ...cells].join('\t')
}

test('sixty products are created once with their variants and linked pictures, though an answer got lost', async () => {
  const { platform, screen, address } = await visit('/dashboard/products/bulk')
  const [shop] = platform.world.shops.values()
  const before = products(shop).all().length
  const head = 'Product Name\tCategory\tSelling Price\tImage URLs\tVariants'
  await pasteRows(screen, [head, ...Array.from({ length: 60 }, (_, at) => row(at))].join('\n'))
  const checks = () => platform.requests.filter(({ call }) => call.endsWith('/bulk-check')).length
  await expect.poll(checks).toBe(1)
  platform.switches.drop({ on: 'POST /v1/catalog/products/bulk-store', at: 'answered' })
  await screen.getByRole('button', { name: 'Create 60 products' }).click()
  await expect.element(screen.getByText('10 of 60 products created')).toBeVisible()
  await screen.getByRole('button', { name: 'Try again' }).click()
  // Their codes are looked up meanwhile, and belong to themselves.
  await expect.poll(checks).toBe(2)
  await screen.getByRole('button', { name: 'Create 50 products' }).click()
  await expect.element(screen.getByText('50 of 50 products created')).toBeVisible()
  await expect.poll(address).toBe('/dashboard/products')
  const made = products(shop).all().slice(before)
  expect(made).toHaveLength(60)
  const [variable, simple] = made
  expect(variable.variants.map(({ media_id }) => media_id)).toEqual([expect.any(Number), expect.any(Number)])
  expect(simple.media_ids).toHaveLength(2)
  expect(new Set(made.map((product) => product.category_id)).size).toBe(1)
})

test('a row shows the pictures behind its links, and who has its code or its name already', async () => {
  // No picture leaves the test's own machine.
  vi.stubGlobal('Image', function (this: { onload: () => void }) {
    setTimeout(() => this.onload())
  })
  onTestFinished(() => void vi.unstubAllGlobals())
  const { screen } = await visit('/dashboard/products/bulk')
  const cells = `Lamp\tLAM-TAB\t${link(1)} ${link(2)} ${link(3)}`
  await pasteRows(
    screen,
    `Product Name\tSKU\tImage URLs\tSelling Price\n${cells}\t90\ntable lamp with hand-painted shade\t\t\t90`,
  )
  await expect.element(screen.getByText('3 images from links')).toBeVisible()
  await expect.element(screen.getByAltText('Lamp')).toHaveAttribute('src', link(1))
  await expect.element(screen.getByText('SKU: Already used by “Table lamp')).toBeVisible()
  await expect
    .element(screen.getByRole('link', { name: 'View product' }).first())
    .toHaveAttribute('href', expect.stringMatching(/^\/dashboard\/products\/detail\?id=\d+$/))
  // Of a name it is only told: two products may share one.
  await expect.element(screen.getByText('You have a product of this name already.')).toBeInTheDocument()
  await expect.element(screen.getByRole('button', { name: 'Create 1 product' })).toBeEnabled()
})

test('whoever may not see what products cost stores no cost, and a product with no variations waits for them', async () => {
  const { platform, screen } = await visit('/dashboard/products/bulk', {
    as: 'rafi.demo',
    before: ({ world }) => {
      const [shop] = world.shops.values()
      const role = roles(shop).first((one) => one.key === 'cashier')
      role?.permissions.push('catalog.view', 'catalog.products.create')
    },
  })
  const variants = JSON.stringify([{ name: 'Red', price: '9', cost_price: '5' }])
  const text = `Product Name\tSelling Price\tCost Price\tProduct Type\tVariants\nMug\t90\t50\tsimple\nCup\t\t\tvariable\t${variants}\nPot\t\t\tvariable`
  await pasteRows(screen, text)
  await expect.element(screen.getByText('Not imported: Cost Price')).toBeVisible()
  await expect.element(screen.getByText('Variants: Add at least one variation')).toBeInTheDocument()
  expect(screen.getByLabelText(/^Cost Price \(/).elements()).toEqual([])
  await screen.getByRole('button', { name: 'Create 2 products' }).click()
  await expect.element(screen.getByText('2 of 3 products created — 1 left in the grid to fix')).toBeVisible()
  const [shop] = platform.world.shops.values()
  const [mug, cup] = products(shop).all().slice(-2)
  expect([mug.cost_price, cup.variants[0].cost_price]).toEqual([null, null])
})
