/*
 * Checks as a table which provider a courier form starts with, how many it offers and whether the
 * choice is locked.
 */
import { expect, test } from 'vitest'
import type { Courier } from '@/data/delivery/couriers'
import { type CourierFormMode, choicesFor, firstChoice } from './provider-choice'

/**
 * The defaults describe a shop's own courier; the cast lets a row name only the fields that
 * matter.
 */
const courier = (values: Partial<Courier>) => ({ type: 'internal', provider: null, ...values }) as Courier

// A count of 5 is manual plus the services, 1 a single option. The last row has no provider yet,
// so its type, redx, decides.
test.each<[string, CourierFormMode, string, number, boolean]>([
  ['a new one', {}, '', 5, false],
  ['a new one for a service', { initialProvider: 'redx' }, 'redx', 1, true],
  ['a new one of the shop’s own', { manualOnly: true }, 'manual', 1, true],
  ['one of the shop’s own', { courier: courier({}) }, 'manual', 5, false],
  ['one of the shop’s own, there', { courier: courier({}), manualOnly: true }, 'manual', 1, true],
  ['a connected service', { courier: courier({ type: 'pathao', provider: 'pathao' }) }, 'pathao', 5, true],
  ['a service before its connection', { courier: courier({ type: 'redx' }), manualOnly: true }, 'redx', 5, true],
])('%s starts with its provider', (_, mode, first, count, isFixed) => {
  const { options, disabled } = choicesFor(mode)
  expect([firstChoice(mode), options.length, disabled]).toEqual([first, count, isFixed])
})
