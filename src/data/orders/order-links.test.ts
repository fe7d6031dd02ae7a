/*
 * Checks that a public link address drops trailing slashes from the storefront and leaves out
 * tracking words that are empty, null or unset.
 */
import { expect, test } from 'vitest'
import { orderLinkPublicUrl } from './order-links'

test.each([
  ['https://shop.test/demo//', undefined, 'https://shop.test/demo/l/abc'],
  ['https://shop.test', { utm_source: '', utm_campaign: null }, 'https://shop.test/l/abc'],
  ['https://shop.test', { utm_campaign: 'Eid sale' }, 'https://shop.test/l/abc?utm_campaign=Eid+sale'],
])('on %s with %j a link opens at %s', (storefront, settings, address) => {
  expect(orderLinkPublicUrl(storefront, 'abc', settings)).toBe(address)
})
