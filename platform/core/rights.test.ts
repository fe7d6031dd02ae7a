import { expect, test } from 'vitest'
import { FINER_RIGHTS } from '@/lib/rights'
import { ALL_RIGHTS } from './permissions'
import { neededRight } from './rights'

test('roles can give every right that a screen asks for', () => {
  expect(ALL_RIGHTS).toEqual(expect.arrayContaining([...FINER_RIGHTS]))
})

test.each([
  ['GET', '/v1/sales/orders?status=pending', 'sales.view'],
  ['POST', '/v1/sales/orders/bulk', 'sales.orders.create'],
  ['POST', '/v1/sales/orders/12/payments', 'sales.orders.update'],
  ['POST', '/v1/sales/orders/12/share-link', 'sales.view'],
  ['DELETE', '/v1/catalog/products/3', 'catalog.products.delete'],
  ['POST', '/v1/catalog/products/3/adjust-stock', 'inventory.update'],
  ['DELETE', '/v1/delivery/courier-location-matches/3', 'delivery.couriers.delete'],
  ['DELETE', '/v1/sales/orders/12/coupon', 'sales.orders.update'],
  ['PUT', '/v1/staff/roles/partner', 'staff.roles.update'],
  ['PUT', '/v1/settings', 'settings.store.update'],
  ['POST', '/v1/delivery/settlements', 'accounting.create'],
  ['POST', '/v1/delivery/dispatch/orders/12/location', 'delivery.create|delivery.update'],
  ['POST', '/v1/billing/addons/bkash/install', 'settings.billing.update'],
  ['GET', '/v1/billing/wallet', null],
  ['GET', '/v1/billing/wallet/usage?page=1', 'settings.view|settings.billing.update'],
  ['GET', '/v1/accounting/payment-methods?all=1', 'accounting.payment_methods.view'],
  ['GET', '/v1/accounting/payment-methods?context=pos', null],
  ['GET', '/v1/reports', null],
  ['GET', '/v1/catalog/products/3/accounting', 'catalog.view'],
  ['GET', '/v1/catalog/products?page=1', 'catalog.view|sales.orders.create|sales.orders.update|pos.operate'],
  ['GET', '/v1/inventory/warehouses', 'inventory.view|pos.operate'],
  ['GET', '/v1/settings', null],
  ['PATCH', '/v1/onboarding/state', null],
])('%s %s needs the right %s', (method, path, right) => {
  expect(neededRight(path, method)).toBe(right)
  if (right) expect(ALL_RIGHTS).toEqual(expect.arrayContaining(right.split('|')))
})
