import { QueryClientProvider } from '@tanstack/react-query'
import { expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import type { ChartData } from '@/data/insights/reports-figures'
import { createQueryClient } from '@/lib/query-client'
import { ChartCard } from './chart-card'

const chart: ChartData = { labels: ['May', 'June'], series: { net_sales: [1250.5, 900], refunds: [10, 0] } }
const read = { isPending: false, isLoadingError: false, error: null, isFetching: false, refetch: vi.fn() }

const open = (props: Partial<Parameters<typeof ChartCard>[0]>) =>
  render(
    <QueryClientProvider client={createQueryClient()}>
      <ChartCard title="Sales" type="bar" series={['net_sales', 'refunds']} chart={chart} {...props} />
    </QueryClientProvider>,
  )

test.each(['bar', 'line'] as const)('the figures of a %s chart are read by keyboard', async (type) => {
  const screen = await open({ type })
  await expect.element(screen.getByRole('listitem').first()).toHaveTextContent('Net Sales')
  const drawing = screen.getByRole('application', { name: 'Net Sales, Refunds by Period' })
  await expect.element(drawing).toBeVisible()
  const svg = drawing.element() as SVGElement
  expect(svg.tabIndex).toBe(0)
  svg.focus()
  // A mouse over the chart may speak first. Whoever goes on to the right ends at the last figures.
  const goOn = async () => {
    await userEvent.keyboard('{ArrowRight}')
    return screen.getByText('Refunds:').query()?.textContent
  }
  await expect.poll(goOn).toBe('Refunds:0.00')
  await userEvent.keyboard('{ArrowLeft}')
  await expect.element(screen.getByText('Net Sales:')).toHaveTextContent('1,250.50')
  svg.blur()
  await expect.element(screen.getByText('Net Sales:')).not.toBeInTheDocument()
  svg.focus()
  await expect.element(screen.getByText('Net Sales:')).toHaveTextContent('1,250.50')
})

test('one series needs no legend', async () => {
  const screen = await open({ series: ['refunds'] })
  await expect.element(screen.getByRole('application')).toBeVisible()
  await expect.element(screen.getByRole('list')).not.toBeInTheDocument()
})

test('a failed read is not taken for an empty range', async () => {
  const screen = await open({ chart: undefined, read })
  await expect.element(screen.getByText('Nothing recorded in this range')).toBeVisible()
  await screen.rerender(
    <ChartCard title="Sales" type="bar" series={[]} chart={undefined} read={{ ...read, isLoadingError: true }} />,
  )
  await screen.getByRole('button', { name: 'Try again' }).click()
  expect(read.refetch).toHaveBeenCalledOnce()
})
