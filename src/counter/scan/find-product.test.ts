import { products } from 'platform/records/stock'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { findProduct } from './find-product'

/** Codes of the shop's own, parts of each other, on products that are sold at the counter. */
const CODES = [
  { sku: 'OWN-1', barcode: '101' },
  { sku: 'OWN-2', barcode: '1011' },
  { sku: '1010', barcode: 'TEA-5' },
  { sku: 'OWN-4', barcode: '001010' },
  { sku: 'OWN-5', barcode: '036000291452' },
  { sku: 'OWN-6', barcode: '8941100512046' },
]

test('a code means the product that carries it, and none whose code it is only a part of', async () => {
  const labels: Record<string, string> = {}
  await visit('/dashboard/pos', {
    before: ({ world }) => {
      const [shop] = world.shops.values()
      const simple = products(shop).where(({ variants, channels }) => variants.length === 0 && channels !== 'online')
      for (const [place, codes] of CODES.entries()) Object.assign(simple[place], codes)
      const shirt = products(shop).first(({ variants }) => variants.length > 1)
      Object.assign(shirt?.variants[1] ?? {}, { sku: '10110' })
      Object.assign(simple[CODES.length], { sku: null, barcode: null })
      labels[`p:${simple[CODES.length].id}`] = simple[CODES.length].name
      labels[`v:${shirt?.id}:${shirt?.variants[0].id}`] = shirt?.variants[0].name ?? ''
    },
  })
  const skuOf = async (code: string) => {
    const found = await findProduct(code)
    return found?.variant?.sku ?? found?.product.sku
  }
  const meant = {
    '101': 'OWN-1',
    '1011': 'OWN-2',
    'tea-5': '1010',
    '1010': '1010',
    '001010': 'OWN-4',
    '10110': '10110',
    '0036000291452': 'OWN-5',
    '8941100512046': 'OWN-6',
    // Parts of a single code, of several, and of none.
    '051204': undefined,
    '01010': undefined,
    '10': undefined,
    '999': undefined,
  }
  const found: Record<string, string | null | undefined> = {}
  for (const code of Object.keys(meant)) found[code] = await skuOf(code)
  expect(found).toEqual(meant)
  // What is printed for want of a code.
  for (const [label, name] of Object.entries(labels)) {
    const labelled = await findProduct(label)
    expect((labelled?.variant ?? labelled?.product)?.name).toBe(name)
  }
})
