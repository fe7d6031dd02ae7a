import { expect, test } from 'vitest'
import { permissionGroups } from './permission-groups'

test('keys stand by module, in their own order', () => {
  expect(
    permissionGroups(['sales.orders.placed_by', 'gift_cards.view', 'catalog.view', 'sales.orders.create']),
  ).toEqual([
    { name: 'Catalog', keys: ['catalog.view'] },
    { name: 'Gift cards', keys: ['gift_cards.view'] },
    { name: 'Sales', keys: ['sales.orders.create', 'sales.orders.placed_by'] },
  ])
})
