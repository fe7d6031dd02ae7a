import { expect, test } from 'vitest'
import { holds, isSameText } from './search-match'

test.each([
  ['8801711204050', '01711-204050', true],
  ['8801711204050', '+880 1711-204050', true],
  ['8801711204050', '০১৭১১২০', true],
  ['01711-204050', '+8801711204050', true],
  ['77550.00', '77,550', true],
  ['77550', '৳77,550.00', true],
  ['1250.5', '1,250.50', true],
  ['1250.5', '1,250.', true],
  ['ORD-10486', 'ord-104', true],
  ['Nusrat Jahan, Dhaka', 'dhaka nusrat', true],
  ['8801711204050', '01711 20', true],
  ['Cup 12', '12 cup', true],
  ['Cup 21', 'cup 1', false],
  ["Rahim's Traders", 'rahim’s', true],
  ['গাড়ি', 'গাড়ি', true],
  ['2026-01-05T08:00', '2026-01-05', true],
  ['ABC-12-34', 'abc-12-', true],
  ['Nusrat Jahan', 'nusrat rahim', false],
  ['77550.00', '7755.5', false],
])('%j holds "%s": %s', (text, typed, isFound) => expect(holds(text, typed)).toBe(isFound))

test.each([
  ['LUN-CHK', 'lun-chk ', true],
  ['8801711204050', '+880 1711-204050', true],
  ['LUN-CHK-XL', 'LUN-CHK', false],
  ['1050', '50', false],
])('"%s" and "%s" are the same: %s', (one, other, same) => expect(isSameText(one, other)).toBe(same))
