/*
 * Checks which picture key a payment method gets from its type and config, including the fallbacks
 * for an empty config.
 */
import { expect, test } from 'vitest'
import { defaultLogoKey } from './payment-gateways'

test.each([
  [{ type: 'gateway', config: { gateway_slug: 'nagad' } }, 'nagad'],
  [{ type: 'gateway', config: {} }, 'gateway'],
  [{ type: 'manual', config: { sub_type: 'mfs' } }, 'mfs'],
  [{ type: 'manual', config: {} }, 'bank'],
  [{ type: 'cod', config: {} }, 'cod'],
] as const)('the picture of %o is "%s"', (method, key) => {
  expect(defaultLogoKey(method)).toBe(key)
})
