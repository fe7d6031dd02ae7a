import { settings } from 'platform/records/settings'
import { products } from 'platform/records/stock'
import { visit } from 'tests/visit'
import { expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'

test('a scanner picks the product with its code, however late the answer comes', async () => {
  const print = vi.spyOn(window, 'print').mockReturnValue()
  const { screen } = await visit('/dashboard/inventory/barcodes')
  await expect.element(screen.getByRole('button', { name: 'Print labels' })).toBeDisabled()
  await screen.getByRole('combobox').click()
  await userEvent.keyboard('8941100000034{Enter}8941100000082{Enter}')

  await expect.poll(() => screen.getByLabelText('Label count').all().length).toBe(2)
  await userEvent.keyboard('{Escape}')
  await screen.getByLabelText('Label count').first().fill('3')
  await screen.getByRole('button', { name: 'Print (4)' }).click()
  await expect.poll(() => print).toHaveBeenCalledOnce()
  expect(document.querySelectorAll('#barcode-print-area [aria-label="Barcode 8941100000034"]')).toHaveLength(3)
})

test('products of the address say that they load, and then why some can’t be scanned', async () => {
  let letGo = () => {}
  const { screen } = await visit('/dashboard/inventory/barcodes?variants=20:36&products=21', {
    before: ({ world, switches }) => {
      const [shop] = world.shops.values()
      Object.assign(products(shop).find(21), { sku: null, barcode: null, variants: [], product_type: 'simple' })
      settings(shop).barcode_label_paper = 'sticker_25x15'
      letGo = switches.hold({ on: 'GET /v1/catalog/products/20' })
    },
  })
  await expect.element(screen.getByText('Loading products…')).toBeVisible()
  letGo()
  await expect.element(screen.getByText('Too long for bars on this label. Print it as a QR code.')).toBeVisible()
  await expect.element(screen.getByText('It has no barcode or SKU yet')).toBeVisible()
})
