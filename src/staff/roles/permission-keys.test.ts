/*
 * Checks the key helpers against a small catalogue of two modules, in which sales.view stands
 * under both orders and coupons. That shared key shows how duplicates are merged, while old.key
 * and gone.view, which the catalogue lacks, show how unknown keys are treated.
 */
import { expect, test } from 'vitest'
import type { PermissionCatalogue } from '@/data/staff/staff'
import {
  catalogueForRole,
  catalogueOfModules,
  grantedPart,
  moduleKeys,
  modulesInUse,
  sameKeys,
  setKeys,
} from './permission-keys'

const actions = { view: 'View', create: 'Create' }
const catalogue: PermissionCatalogue = {
  sales: {
    label: 'Sales',
    actions,
    resources: [
      { key: 'orders', label: 'Orders', permissions: { view: 'sales.view', create: 'sales.orders.create' } },
      { key: 'coupons', label: 'Coupons', permissions: { view: 'sales.view' } },
    ],
  },
  staff: {
    label: 'Staff',
    actions,
    resources: [{ key: 'users', label: 'Users', permissions: { view: 'staff.view' } }],
  },
}

test('a key under two resources counts once', () => {
  expect(moduleKeys(catalogue.sales)).toEqual(['sales.view', 'sales.orders.create'])
})

test('a group is granted wholly, partly or not at all', () => {
  expect(grantedPart(['sales.view'], ['sales.view'])).toBe(true)
  expect(grantedPart(['sales.view'], moduleKeys(catalogue.sales))).toBe('indeterminate')
  expect(grantedPart([], ['sales.view'])).toBe(false)
  // An empty group counts as not granted, although no key of it is missing.
  expect(grantedPart(['sales.view'], [])).toBe(false)
})

test('a change leaves all other keys where they are, also unknown ones', () => {
  expect(setKeys(['old.key', 'sales.view'], ['sales.view', 'staff.view'], true)).toEqual([
    'old.key',
    'sales.view',
    'staff.view',
  ])
  expect(setKeys(['old.key', 'sales.view'], ['sales.view', 'staff.view'], false)).toEqual(['old.key'])
  expect(sameKeys(['a', 'b'], ['b', 'a'])).toBe(true)
  expect(sameKeys(['a', 'b'], ['a', 'c'])).toBe(false)
})

test('the catalogue is cut down to chosen modules, and to what a role holds', () => {
  expect(modulesInUse(catalogue, ['sales.view', 'gone.view'])).toEqual(['sales'])
  expect(Object.keys(catalogueOfModules(catalogue, ['staff', 'gone']))).toEqual(['staff'])
  // The coupons resource has only sales.view, so it loses its last key and drops out of sales. The
  // staff module goes the same way, which leaves others empty.
  const { sales, ...others } = catalogueForRole(catalogue, ['sales.orders.create'])
  expect(others).toEqual({})
  // Asks for the same object, not an equal one: the cut rebuilds the resources and passes the
  // module's actions on as they are.
  expect(sales.actions).toBe(actions)
  expect(sales.resources).toEqual([{ key: 'orders', label: 'Orders', permissions: { create: 'sales.orders.create' } }])
})
