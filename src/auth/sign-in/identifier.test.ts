/*
 * Pins down which typed identifiers are accepted and how a phone number is completed.
 */
import { expect, test } from 'vitest'
import { fullNumber, identifierProblem } from './identifier'

// Phone numbers pass with 6 to 15 digits once spaces, brackets, dots and hyphens are gone: "(02)
// 955-1234" counts as 9. A second plus sign is not removed, so that case fails.
test.each([
  ['email', '', 'Email is required'],
  ['email', '+880 1700-000001', 'That looks like a phone number — switch to the Phone tab'],
  ['email', 'owner@demo', 'Enter a valid email address'],
  ['email', 'owner@demo.test', false],
  ['phone', '', 'Phone number is required'],
  ['phone', 'owner@demo.test', 'That looks like an email — switch to the Email tab'],
  ['phone', '12345', 'Enter a valid phone number'],
  ['phone', '1234567890123456', 'Enter a valid phone number'],
  ['phone', '(02) 955-1234', false],
  ['phone', '+880+8801700000001', 'Enter a valid phone number'],
  ['phone', '0001700000001', false],
] as const)('as %s "%s" is answered by: %s', (kind, text, problem) => {
  expect(identifierProblem[kind](text)).toBe(problem)
})

// A number without a plus sign has its code recognised only if 9 digits could follow.
// "8801711204050" has 13, at least 3 + 9, whereas "9112345678" has 10, fewer than 2 + 9, and gets
// +91 in front.
test.each([
  ['+880', '01711-204050', '+8801711204050'],
  ['+880', '০১৭১১ ২০৪০৫০', '+8801711204050'],
  ['+880', '+880 1711 204050', '+8801711204050'],
  ['+880', '+880 (0)1711-204050', '+8801711204050'],
  ['+880', '8801711204050', '+8801711204050'],
  ['+880', '00880 1711204050', '+8801711204050'],
  ['+880', '001711204050', '+8801711204050'],
  ['+880', '+1 415 555 2671', '+14155552671'],
  ['+91', '9112345678', '+919112345678'],
  ['+1', '415 555 2671', '+14155552671'],
])('with %s chosen, %s is %s', (code, typed, number) => expect(fullNumber(code, typed)).toBe(number))
