import { expect, test } from 'vitest'
import type { StorefrontConfig } from '@/data/storefront/storefront-config'
import { readEdits } from './address-edits'

const config: StorefrontConfig = {
  url_mode: 'path',
  slug: 'shop',
  custom_domain: 'my.shop.bd',
  path_url: 'https://shop.test/shop',
  subdomain_url: 'https://shop.shop.test',
  public_url: 'https://shop.test/shop',
  dns_target: null,
}

test.each([
  [{}, undefined, 'https://shop.test/shop'],
  [{ handle: ' SHOP ' }, undefined, 'https://shop.test/shop'],
  [{ handle: ' New ' }, { url_mode: 'path', slug: 'new' }, 'https://shop.test/new'],
  [{ handle: '' }, { url_mode: 'path', slug: '' }, 'https://shop.test/shop'],
  [{ mode: 'subdomain', handle: 'new' }, { url_mode: 'subdomain', slug: 'new' }, 'https://new.shop.test'],
  [{ mode: 'custom', handle: 'new' }, { url_mode: 'custom', custom_domain: 'my.shop.bd' }, 'https://my.shop.bd'],
  [{ mode: 'custom', domain: '' }, { url_mode: 'custom', custom_domain: '' }, '—'],
  [{ domain: 'other.bd' }, undefined, 'https://shop.test/shop'],
] as const)('%j sends %j and leads to %s', (edits, change, address) => {
  const read = readEdits(config, edits)
  expect([read.hasChanged ? read.change : undefined, read.address]).toEqual([change, address])
})
