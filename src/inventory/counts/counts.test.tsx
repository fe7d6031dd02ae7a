import { visit } from 'tests/visit'
import { expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import type { Counted, CycleCount } from '@/data/inventory/cycle-counts'
import type { StockMovement } from '@/data/inventory/inventory'
import type { List, One } from '@/data/query'
import { get, post } from '@/lib/api'
import { BARCODE_TYPED } from '@/ui/scan/barcode'

test('only what was typed is saved, so that two people count together', async () => {
  const { screen, platform } = await visit('/dashboard/inventory/cycle-counts/detail?id=2')
  const field = (index: number) => screen.getByLabelText(/^Counted quantity of/).nth(index)
  await field(6).fill('8941100000262')
  await screen.getByRole('button', { name: 'Save counts' }).click()
  await expect.element(screen.getByText(BARCODE_TYPED).first()).toBeVisible()
  expect(platform.requests.filter(({ call }) => call.endsWith('/counts'))).toEqual([])
  await field(6).fill('7.9')
  await userEvent.keyboard('{Enter}3')
  // A colleague counts another line meanwhile.
  const { data } = await get<One<CycleCount>>('/v1/inventory/cycle-counts/2')
  const items = data.items ?? []
  await post('/v1/inventory/cycle-counts/2/counts', { items: [{ id: items[8].id, counted_qty: 5 }] })
  await screen.getByRole('button', { name: 'Save counts' }).click()
  await expect.element(screen.getByText('Counts saved.')).toBeVisible()
  await expect.element(field(6)).toHaveValue('7')
  await expect.element(field(8)).toHaveValue('5')
  const saved = platform.requests.filter(({ call }) => call.endsWith('/counts')).at(-1)
  expect(saved?.body).not.toMatchObject({ items: [{ seconds_ago: 0 }, { seconds_ago: 0 }] })
  expect(saved?.body).toEqual({
    items: [
      { id: items[6].id, counted_qty: 7, seconds_ago: expect.any(Number) },
      { id: items[7].id, counted_qty: 3, seconds_ago: expect.any(Number) },
    ],
  })

  // Enter leads on to the next page as well.
  await field(19).fill('1')
  await userEvent.keyboard('{Enter}4')
  await screen.getByRole('button', { name: 'Complete count' }).click()
  await screen.getByRole('button', { name: 'Apply adjustments' }).click()
  await expect.element(screen.getByText('CC-2 completed — adjustments applied.')).toBeVisible()
  await expect.element(field(0)).not.toBeInTheDocument()
  expect(platform.requests.filter(({ call }) => /counts\/2\/(counts|complete)$/.test(call)).at(-2)?.body).toEqual({
    items: expect.arrayContaining([
      { id: items[19].id, counted_qty: 1, seconds_ago: expect.any(Number) },
      { id: items[20].id, counted_qty: 4, seconds_ago: expect.any(Number) },
    ]),
  })
})

test('how long ago something was counted is right though the device’s clock was set meanwhile', async () => {
  const HOUR = 3_600_000
  const isNow = Date.now.bind(Date)
  const { screen, platform } = await visit('/dashboard/inventory/cycle-counts/detail?id=2', {
    before: (platform) => {
      const answer = platform.fetch.bind(platform)
      vi.spyOn(platform, 'fetch').mockImplementation(async (request) => {
        const response = await answer(request)
        response.headers.set('Date', new Date(isNow()).toUTCString())
        return response
      })
    },
  })
  const clock = vi.spyOn(Date, 'now').mockImplementation(() => isNow() - HOUR)
  await get('/v1/inventory/cycle-counts/2')
  await screen
    .getByLabelText(/^Counted quantity of/)
    .first()
    .fill('7')
  clock.mockImplementation(isNow)
  await screen.getByRole('button', { name: 'Save counts' }).click()
  await expect.element(screen.getByText('Counts saved.')).toBeVisible()
  const saved = platform.requests.find(({ call }) => call.endsWith('/counts'))?.body as { items: Counted[] }
  expect(saved.items[0].seconds_ago).toBeLessThan(60)
})

test('what was typed for a count stays in view when a colleague completes it', async () => {
  const { screen } = await visit('/dashboard/inventory/cycle-counts/detail?id=2')
  const field = (index: number) => screen.getByLabelText(/^Counted quantity of/).nth(index)
  await field(6).fill('71')
  await field(8).fill('72')
  await post('/v1/inventory/cycle-counts/2/complete', {})
  await screen.getByRole('button', { name: 'Save counts' }).click()
  await expect.element(screen.getByText(/completed meanwhile. Your 2 figures are not in it/)).toBeVisible()
  for (const figure of ['71', '72']) await expect.element(screen.getByText(figure, { exact: true })).toBeVisible()
})

test('an import leaves exactly the lines in the box that were not applied', async () => {
  const { screen } = await visit('/dashboard/inventory/import')
  const box = screen.getByLabelText('Stock changes')
  await box.fill('sku,warehouse,quantity\nMUG-CER,,5\nNOPE,,3\nSOA-NIM,,-99999\nTSH-BAS-RED-M,Mirpur depot,2')
  await screen.getByRole('button', { name: 'Import 3 valid row(s)' }).click()
  await expect.element(screen.getByText('Imported 2/3 rows')).toBeVisible()
  await expect.element(screen.getByText(/^Only \d+ of Neem soap/)).toBeVisible()
  await expect.element(box).toHaveValue('sku,warehouse,quantity\nNOPE,,3\nSOA-NIM,,-99999')
})

test('a line whose answer got lost is applied once, however often it is tried', async () => {
  const { screen, platform } = await visit('/dashboard/inventory/import')
  const answer = platform.fetch
  vi.spyOn(platform, 'fetch').mockImplementation(async (request) => {
    const given = await answer(request)
    const isFirst = platform.requests.filter(({ call }) => call.endsWith('/adjust')).length === 1
    if (isFirst && request.url.endsWith('/adjust')) throw new TypeError('Failed to fetch')
    return given
  })
  const box = screen.getByLabelText('Stock changes')
  await box.fill('MUG-CER,,5')
  await screen.getByRole('button', { name: 'Import 1 valid row(s)' }).click()
  await expect.element(screen.getByText('Imported 0/1 rows')).toBeVisible()
  await screen.getByRole('button', { name: 'Import 1 valid row(s)' }).click()
  await expect.element(screen.getByText('Imported 1/1 rows')).toBeVisible()
  await expect.element(box).toHaveValue('')
  const { data } = await get<List<StockMovement>>('/v1/inventory/movements?type=in')
  expect(data.filter(({ reason }) => reason === 'Bulk import')).toHaveLength(1)
})
