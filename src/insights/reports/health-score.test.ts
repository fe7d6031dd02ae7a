import { expect, test } from 'vitest'
import { healthBand, healthScore } from './health-score'

test.each([
  { skus: 0, out: 0, low: 0, score: 100, label: 'Healthy' },
  { skus: 100, out: 10, low: 20, score: 89, label: 'Healthy' },
  { skus: 200, out: 82, low: 0, score: 80, label: 'Healthy' },
  { skus: 100, out: 40, low: 30, score: 71, label: 'Fair' },
  { skus: 10, out: 10, low: 10, score: 20, label: 'At risk' },
  { skus: 10, out: 20, low: 10, score: 0, label: 'At risk' },
])('$out of $skus gone and $low low is $score, $label', ({ skus, out, low, score, label }) => {
  const counts = { total_skus: skus, out_of_stock_count: out, low_stock_count: low }
  expect(healthScore(counts)).toBe(score)
  expect(healthBand(score).label).toBe(label)
})
