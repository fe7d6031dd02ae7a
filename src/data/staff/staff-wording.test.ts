import { expect, test } from 'vitest'
import { permissionLabel } from './staff-wording'

test.each([
  ['sales.orders.placed_by', 'Orders placed by'],
  ['pos.operate', 'Operate'],
  ['sales', ''],
])('the permission %s reads "%s"', (permission, label) => {
  expect(permissionLabel(permission)).toBe(label)
})
