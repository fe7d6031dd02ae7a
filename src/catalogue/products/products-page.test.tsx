import type { Platform } from 'platform/platform'
import { products } from 'platform/records/stock'
import { message } from 'tests/page'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'

const press = (name: string | RegExp) => page.getByRole('button', { name }).first().click()
const row = (name: string) => page.getByRole('row', { name: new RegExp(name) })
const search = (text: string) => page.getByRole('searchbox').fill(text)
const expand = (name: string) => row(name).getByRole('button', { name: 'Expand row' }).click()

const find = ({ world }: Platform, sku: string) => {
  const product = products([...world.shops.values()][0]).first((one) => one.sku === sku)
  if (!product) throw new Error(`There is no product ${sku}`)
  return product
}

async function choose(product: string, action: string) {
  await press(`More actions for ${product}`)
  await page.getByRole('menuitem', { name: action }).click()
}

test('a link narrows the list, and a changed filter begins at the first page', async () => {
  const { platform } = await visit('/dashboard/products?stock=out&status=nonsense')
  await message('Showing 1–3 of 3')
  await press('Filter (Filters)')
  await press('Clear filters')
  await press('Done')
  await press('Page 3')
  await message('Showing 41–60 of 65')
  const asked = () =>
    platform.requests.map(({ call }) => call).filter((call) => call.startsWith('GET /v1/catalog/products?'))
  await search('saree')
  await expect
    .poll(asked)
    .toEqual([
      'GET /v1/catalog/products?stock=out&page=1&per_page=20',
      'GET /v1/catalog/products?page=1&per_page=20',
      'GET /v1/catalog/products?page=3&per_page=20',
      'GET /v1/catalog/products?q=saree&page=1&per_page=20',
    ])
})

test('a variant gets a new price and loses its sale price', async () => {
  const { platform } = await visit('/dashboard/products')
  const polo = find(platform, 'POL-CLS')
  await search('polo')
  await expand(polo.name)
  // Somebody else changes the price meanwhile.
  polo.variants[1].price = '870.00'
  await page.getByRole('button', { name: 'Update price' }).nth(1).click()
  const price = page.getByLabelText('Regular Price')
  await expect.element(price).toHaveValue('870.00')
  await price.clear()
  await press('Save Changes')
  await message('Enter a valid price')
  await price.fill('900')
  await page.getByLabelText('Sale Price').clear()
  await press('Save Changes')
  await message('Price updated for Classic polo shirt — L')
  expect(polo.variants.map((one) => [one.price, one.discount_price])).toEqual([
    ['850.00', '790.00'],
    ['900.00', null],
    ['850.00', '790.00'],
  ])

  await page.getByRole('button', { name: 'Update price' }).nth(1).click()
  await page.getByRole('dialog').getByRole('button', { name: /^XL/ }).click()
  await price.fill('910')
  await press('Save Changes')
  await message('Price updated for Classic polo shirt — XL')
  expect([polo.price, polo.variants[2].price]).toEqual(['850.00', '910.00'])

  // What was typed for a variant that is gone by then becomes nobody else's price.
  await page.getByRole('button', { name: 'Update price' }).nth(1).click()
  await price.fill('5')
  polo.variants.splice(1, 1)
  await press('Save Changes')
  await message('Somebody has removed this variant. Choose another one.')
  await page.getByRole('dialog').getByRole('button', { name: /^XL/ }).click()
  await price.fill('920')
  await press('Save Changes')
  await message('Price updated for Classic polo shirt — XL')
  expect(polo.variants.map((one) => one.price)).toEqual(['850.00', '920.00'])
})

test('a variant is switched off once, though the answer got lost', async () => {
  const { platform } = await visit('/dashboard/products')
  const polo = find(platform, 'POL-CLS')
  const [small] = polo.variants
  await search('polo')
  await expand(polo.name)
  await page.getByRole('switch', { name: 'Toggle variant status' }).first().click()
  platform.switches.drop({
    on: `POST /v1/catalog/products/${polo.id}/variants/${small.id}/toggle-status`,
    at: 'answered',
  })
  await press('Deactivate')
  await message('Could not update status')
  await press('Deactivate')
  await expect.element(page.getByRole('alertdialog')).not.toBeInTheDocument()
  expect(small.is_active).toBe(false)
})

test('ticked variants of several products go to the label page together with selected products', async () => {
  const { platform, address } = await visit('/dashboard/products')
  const [polo, panjabi] = [find(platform, 'POL-CLS'), find(platform, 'PAN-COT')]
  for (const [text, product] of [
    ['polo', polo],
    ['PAN-COT', panjabi],
  ] as const) {
    await search(text)
    await expand(product.name)
    await page.getByRole('checkbox', { name: 'Select L', exact: true }).click()
  }
  await message('2 variants selected')
  await page.getByRole('checkbox', { name: 'Select row' }).click()
  await page.getByRole('button', { name: 'Print barcodes' }).click()
  const large = [polo, panjabi].map(({ id, variants }) => `${id}:${variants.find((one) => one.name === 'L')?.id}`)
  expect(Object.fromEntries(new URLSearchParams(address().split('?')[1]))).toEqual({
    products: String(panjabi.id),
    variants: large.join(','),
  })
})

test('a product with a history says so before it is deleted, and can be brought back', async () => {
  await visit('/dashboard/products')
  await choose('Winter jacket', 'Delete')
  await message('35 units on hand → it will be deactivated and its history preserved.')
  await page.getByRole('alertdialog').getByRole('button', { name: 'Deactivate' }).click()
  await message('“Winter jacket” deactivated — history preserved')
  await expect.element(row('Winter jacket')).not.toBeInTheDocument()

  await press('Filter')
  await page.getByRole('dialog').getByLabelText('Status').click()
  await page.getByRole('option', { name: 'Archived' }).click()
  await press('Done')
  await choose('Winter jacket', 'Restore')
  await message('"Winter jacket" restored')
})

test('a refused change of status keeps its question open', async () => {
  await visit('/dashboard/products', {
    before: ({ switches }) =>
      switches.fail({ on: 'POST /v1/catalog/products/bulk', status: 403, message: 'Not yours.' }),
  })
  const status = row('Winter jacket').getByRole('switch')
  await status.click()
  await press('Activate')
  await message('Not yours.')
  await press('Activate')
  await message('Winter jacket activated')
  await expect.element(status).toBeChecked()
})
