import { expect, test } from 'vitest'
import { ageOn, readBirthday } from './birthday'

test.each([
  ['1990-03-05', '2026-03-05', 36],
  ['1990-03-05', '2026-03-04', 35],
  ['1990-03-05', '2026-02-28', 35],
  ['1990-03-05', '2026-12-01', 36],
])('born on %s, on %s one is %i', (birthday, today, age) => {
  expect(ageOn(readBirthday(today) as Date, readBirthday(birthday) as Date)).toBe(age)
})

test('only a whole date is a birthday', () => {
  expect(['', '1990', '1990-03'].map(readBirthday)).toEqual([undefined, undefined, undefined])
})
