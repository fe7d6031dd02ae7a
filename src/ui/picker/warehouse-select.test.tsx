import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { afterEach, expect, test, vi } from 'vitest'
import { render } from 'vitest-browser-react'
import { WarehouseSelect } from './warehouse-select'

afterEach(() => void vi.restoreAllMocks())

async function open(answer: Response) {
  vi.spyOn(window, 'fetch').mockResolvedValue(answer)
  const onChange = vi.fn()
  const screen = await render(
    <QueryClientProvider client={new QueryClient({ defaultOptions: { queries: { retry: false } } })}>
      <WarehouseSelect value="2" onChange={onChange} />
    </QueryClientProvider>,
  )
  return { screen, onChange }
}

test('warehouses are chosen by name and code', async () => {
  const warehouses = [
    { id: 1, name: 'Main', code: 'W1' },
    { id: 2, name: 'Depot', code: null },
  ]
  const { screen, onChange } = await open(Response.json({ data: warehouses }))
  const picker = screen.getByRole('combobox', { name: 'Warehouse' })
  await expect.element(picker).toHaveTextContent(/^Depot$/)
  await picker.click()
  await screen.getByRole('option', { name: 'Main · W1' }).click()
  expect(onChange).toHaveBeenCalledWith('1')
})

test('who may not see warehouses gets no picker', async () => {
  const { screen } = await open(new Response('{}', { status: 403 }))
  await expect.poll(() => vi.mocked(window.fetch).mock.calls.length).toBe(1)
  expect(screen.container.textContent).toBe('')
})
