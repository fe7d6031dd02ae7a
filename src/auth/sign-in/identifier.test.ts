import { expect, test } from 'vitest'
import { identifierProblem } from './identifier'

test.each([
  ['email', '', 'Email is required'],
  ['email', '+880 1700-000001', 'That looks like a phone number — switch to the Phone tab'],
  ['email', 'owner@demo', 'Enter a valid email address'],
  ['email', 'owner@demo.test', false],
  ['phone', '', 'Phone number is required'],
  ['phone', 'owner@demo.test', 'That looks like an email — switch to the Email tab'],
  ['phone', '01700 000001', 'Enter a valid phone number'],
  ['phone', '+8801700000001', 'Enter a valid phone number'],
  ['phone', '12345', 'Enter a valid phone number'],
  ['phone', '0001700000001', false],
] as const)('as %s "%s" is answered by: %s', (kind, text, problem) => {
  expect(identifierProblem[kind](text)).toBe(problem)
})
