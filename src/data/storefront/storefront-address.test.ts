import { expect, test } from 'vitest'
import { readStorefront, storeBaseUrl } from './storefront-address'

test.each([
  { addresses: ['https://shop.test/'], base: 'https://shop.test', origins: ['https://shop.test'] },
  {
    addresses: ['"https://shop.test/bd//"', "'http://localhost:4000'", 'shop.test', 'https://shop.test', 'data:x'],
    base: 'https://shop.test/bd',
    origins: ['https://shop.test', 'http://localhost:4000'],
  },
  { addresses: [], base: '', origins: [] },
])('$addresses', ({ addresses, base, origins }) => {
  expect(readStorefront(addresses)).toEqual({ base, origins })
})

test("the server's own address of a store holds", () => {
  expect(storeBaseUrl({ slug: 'abc', storefront_url: 'https://abc.test' })).toBe('https://abc.test')
  expect(storeBaseUrl(undefined)).toBeNull()
})
