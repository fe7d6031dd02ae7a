import { expect, test } from 'vitest'
import type { ChartData } from '@/data/insights/reports-figures'
import { chartColor, marksOf, readChart } from './chart-points'

const data = {
  labels: ['May', 'June'],
  series: { net_sales: ['1250.50', null], count: [3] },
} as unknown as ChartData

test('series keep their order, and what cannot be read is drawn as zero', () => {
  expect(readChart({ type: 'bar', data, series: ['count', 'net_sales'], seriesLabels: { count: 'Orders' } })).toEqual({
    points: [
      { label: 'May', values: [3, 1250.5] },
      { label: 'June', values: [0, 0] },
    ],
    seriesNames: ['Orders', 'Net Sales'],
    names: ['Orders', 'Net Sales'],
  })
})

test('a donut draws its first series, a slice for each label', () => {
  const { points, names } = readChart({ type: 'donut', data, series: ['net_sales', 'count'] })
  expect(points.map(({ values }) => values)).toEqual([[1250.5], [0]])
  expect(names).toEqual(['May', 'June'])
})

test('a ninth colour is the first again', () => {
  expect([0, 7, 8].map(chartColor)).toEqual(['var(--chart-1)', 'var(--chart-8)', 'var(--chart-1)'])
})

test('an axis of days doesn’t repeat their year', () => {
  const labels = ['2026-12-14', '2026-12', '08:00']
  const { points } = readChart({ type: 'bar', data: { labels, series: {} }, series: [] })
  expect(points.map(({ label }) => label)).toEqual(['14 Dec', 'Dec 2026', '08:00'])
})

test.each([
  ['bar', 3, ['1.3k', '', '20']],
  ['line', 3, ['1.3k', '', '']],
  ['bar', 13, ['1.3k', '', '']],
] as const)('a %s chart of %d points writes its figures where there is room', (type, count, marks) => {
  const points = Array.from({ length: count }, (_, index) => ({ label: '', values: [[1250.5, 0, 20][index] ?? 1] }))
  expect(marksOf(type, points, 0).slice(0, 3)).toEqual(marks)
})
