import { expect, test } from 'vitest'
import { clampSetting } from '@/ui/settings/number-setting'
import { trustBandFor, trustBands } from './trust-bands'

test.each([
  [70, 'high 90–100, medium 70–89, low 0–69'],
  [90, 'high 90–100, low 0–89'],
  [95, 'high 95–100, low 0–94'],
  [0, 'high 90–100, medium 0–89'],
  [150, 'high 100–100, low 0–99'],
  [72.6, 'high 90–100, medium 73–89, low 0–72'],
])('a trusted score of %s splits the scale into %s', (threshold, expected) => {
  const bands = trustBands(threshold).map(({ key, min, max }) => `${key} ${min}–${max}`)
  expect(bands.join(', ')).toBe(expected)
})

test('a score outside the scale has the band at its end', () => {
  expect([101, 70, 69].map((score) => trustBandFor(score).key)).toEqual(['high', 'medium', 'low'])
  expect(trustBandFor(-5, 0).key).toBe('medium')
})

test.each([
  ['', 60],
  ['5', 30],
  ['1000', 600],
  ['45.5', 46],
  ['-', 60],
])('what is typed as “%s” is stored as %s', (text, stored) => {
  expect(clampSetting(30, 600, 60)(text)).toBe(stored)
})
