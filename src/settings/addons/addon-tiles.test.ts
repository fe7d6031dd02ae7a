import { expect, test } from 'vitest'
import type { Courier } from '@/data/delivery/couriers'
import type { PaymentMethod } from '@/data/payments/payment-methods'
import type { Addon } from '@/data/settings/addons'
import { addonPricingText } from './addon-pricing'
import { addonTiles } from './addon-tiles'

const addon = (more: Partial<Addon>) => ({ category: 'gateway', installed: false, ...more }) as Addon
const courier = (more: Partial<Courier>) => ({ id: 1, name: 'Ours', ...more }) as Courier
const gateway = (gateway_slug: 'bkash' | 'nagad', is_active: boolean) =>
  ({ type: 'gateway', is_active, config: { gateway_slug } }) as PaymentMethod

const catalogue = [addon({ slug: 'bkash' }), addon({ slug: 'pathao', category: 'courier' })]
const methods = [gateway('bkash', false), gateway('nagad', true)]
const couriers = [
  courier({ type: 'redx', provider: null, is_connected: false }),
  courier({ type: 'internal', provider: 'steadfast', is_connected: true }),
]

test.each([
  {
    name: 'what is offered, and what the shop has though it is not offered',
    sources: { catalogue, methods, couriers },
    tiles: {
      bkash: 'not_installed',
      nagad: 'installed',
      pathao: 'not_installed',
      steadfast: 'installed',
      redx: 'needs_attention',
    },
  },
  {
    name: 'no gateway while nobody knows which ones the shop has',
    sources: { catalogue, couriers: [] },
    tiles: { pathao: 'not_installed' },
  },
  {
    name: 'every service when the catalogue could not be read',
    sources: { methods: [], couriers: [] },
    tiles: Object.fromEntries(
      ['bkash', 'sslcommerz', 'nagad', 'pathao', 'steadfast', 'redx', 'carrybee'].map((slug) => [
        slug,
        'not_installed',
      ]),
    ),
  },
])('the page shows $name', ({ sources, tiles }) => {
  const services = addonTiles(sources).filter(({ kind }) => kind !== 'notifications')
  expect(Object.fromEntries(services.map(({ slug, status }) => [slug, status]))).toEqual(tiles)
})

const tokens = { pricing_model: 'per_use', input_price: '0.4', output_price: '1.60' } as const

test.each([
  [{ pricing_model: 'monthly', price: '1500' }, '৳1,500.00 every month'],
  [{ pricing_model: 'per_order', price: null }, '৳0.00 per order'],
  [{ pricing_model: 'per_use', price: '2', input_price: null, output_price: null }, '৳2.00 per use'],
  [{ ...tokens, usage_unit: '1k_tokens' }, '৳0.40 in / ৳1.60 out per 1,000 tokens, as you use it'],
  [{ ...tokens, usage_unit: null }, '৳0.40 in / ৳1.60 out per 1,000,000 tokens, as you use it'],
  [{ pricing_model: 'yearly' as never }, undefined],
] satisfies [Partial<Addon>, string | undefined][])('%o costs "%s"', (more, text) => {
  expect(addonPricingText(addon(more))).toBe(text)
})
