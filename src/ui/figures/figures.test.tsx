import { expect, test } from 'vitest'
import { render } from 'vitest-browser-react'
import type { HealthMetric } from '@/data/insights/reports-figures'
import { FigureStrip } from './figure-strip'
import { HealthGrid } from './health-grid'
import { PerformanceGrid } from './performance-grid'
import { StatCard } from './stat-card'

const spec = { key: 'figure', label: 'Figure', help: 'What it means' }

test.each([
  [{ value: 12.345, unit: 'days', tone: 'good' }, '12d', 'text-success', 'Healthy'],
  [{ value: 2.5, unit: 'times', tone: 'watch' }, '2.5×', 'text-warning', 'Watch'],
  [{ value: 14, unit: 'percent', tone: 'risk' }, '14%', 'text-destructive', 'Needs attention'],
  [{ value: null, unit: 'percent', tone: 'unknown' }, '—', 'text-muted-text', 'No data'],
] as [HealthMetric, string, string, string][])('a health of %j reads %s', async (figure, value, tone, word) => {
  const screen = await render(<HealthGrid title="Health" specs={[spec]} health={{ figure }} />)
  await expect.element(screen.getByText(value)).toHaveClass(tone)
  await expect.element(screen.getByText(word)).toHaveClass(tone)
})

test('the help tells how a figure came about', async () => {
  const figure: HealthMetric = { value: 91, unit: 'percent', tone: 'good', basis: '12 of 14 parcels' }
  const screen = await render(<HealthGrid title="Health" specs={[spec]} health={{ figure }} />)
  await screen.getByRole('button', { name: 'What this means' }).click()
  await expect.element(screen.getByText(/^What it means/)).toHaveTextContent('12 of 14 parcels.')
})

test.each([
  [12.5, false, 'Up 12.5%', 'text-destructive'],
  [-3, true, 'Down 3%', 'text-destructive'],
  [-3, false, 'Down 3%', 'text-success'],
])('a change of %s, where a rise is good: %s, reads %s', async (change, goodWhenUp, text, tone) => {
  const [direction, percent] = text.split(' ')
  const figure = { value: 4, unit: 'count', change } as const
  const screen = await render(
    <PerformanceGrid title="Period" specs={[{ ...spec, goodWhenUp }]} performance={{ figure }} />,
  )
  await expect.element(screen.getByText(percent)).toHaveClass(tone)
  await expect.element(screen.getByRole('img', { name: direction })).toBeVisible()
})

test.each([
  [undefined, 'count', undefined, '—', 'text-heading'],
  [undefined, 'money', undefined, '৳0.00', 'text-heading'],
  ['142800', 'money', 'warning', '৳142,800.00', 'text-warning'],
  ['0', 'money', 'signed', '৳0.00', 'text-success'],
  [0, 'count', 'destructive', '0', 'text-heading'],
  [5, 'count', 'destructive', '5', 'text-destructive'],
] as const)('%s as %s with the tone %s reads %s', async (figure, format, tone, text, color) => {
  const { container } = await render(
    <FigureStrip title="Today" specs={[{ ...spec, format, tone }]} values={{ figure }} />,
  )
  expect(container.querySelector(`.${color}.text-title`)?.textContent).toBe(text)
})

test('a change of nothing counts as good, and a missing figure is not zero', async () => {
  const screen = await render(<StatCard label="Orders" value={undefined} delta={{ value: 0 }} />)
  await expect.element(screen.getByText('0%')).toHaveClass('text-success')
  await expect.element(screen.getByText('—')).toBeVisible()
})
