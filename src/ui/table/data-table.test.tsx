import { type ReactNode, useState } from 'react'
import { watchDownloads } from 'tests/downloads'
import { afterEach, expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { ApiError } from '@/lib/api'
import { toast } from '@/lib/toast'
import { Providers } from '@/providers'
import { AroundPages } from '@/shell/around-pages'
import { EmptyState } from '@/ui/base/empty-state'
import { Absent } from './column-kinds'
import type { Column } from './columns'
import { DataTable } from './data-table'
import { useTablePagination } from './pagination'
import type { DataTableProps } from './table-props'

// Messages outlive the page that showed them, and would lie over the next one.
afterEach(() => void toast.dismiss())

const Page = ({ children }: { children: ReactNode }) => (
  <AroundPages>
    <Providers>{children}</Providers>
  </AroundPages>
)

interface Product {
  id: number
  name: string
  stock: number
  tags: string[]
}

const columns: Column<Product>[] = [
  { accessorKey: 'name', header: 'Product' },
  { accessorKey: 'stock', header: 'In stock', align: 'right' },
  { accessorKey: 'tags', header: 'Tags' },
  { id: 'note', header: () => <i>Note</i>, cell: () => 'Fragile', meta: { hideInMobileCard: true } },
  { id: 'actions', cell: ({ name }) => <button type="button">Edit {name}</button> },
]

const make = (count: number, from = 1): Product[] =>
  Array.from({ length: count }, (_, at) => ({
    id: from + at,
    name: `Cup ${from + at}`,
    stock: 100 - at,
    tags: ['new'],
  }))

async function show(props: Partial<DataTableProps<Product>> = {}, { phone = false } = {}) {
  await page.viewport(phone ? 390 : 1280, 800)
  const table = (more: Partial<DataTableProps<Product>> = {}) => (
    <DataTable columns={columns} data={make(60)} {...props} {...more} />
  )
  const screen = await render(table(), { wrapper: Page })
  const press = (name: string | RegExp, at = 0) => screen.getByRole('button', { name, exact: true }).nth(at).click()
  return {
    screen,
    press,
    search: (text: string) => screen.getByRole('searchbox').fill(text),
    tick: (row: number) => screen.getByRole('checkbox', { name: 'Select row' }).nth(row).click(),
    change: (more: Partial<DataTableProps<Product>>) => screen.rerender(table(more)),
    /** The texts of the first cells behind the check box. */
    rows: () =>
      screen
        .getByRole('row')
        .elements()
        .slice(1)
        .map((row) => [...row.querySelectorAll('td')].slice(1, 3).map((cell) => cell.textContent)),
    footer: () => screen.getByText(/^Showing/).element().textContent,
  }
}

test('a client list pages, searches and sorts by itself, and numbers its rows across pages', async () => {
  const { press, search, rows, footer } = await show()
  await press('Page 3')
  expect(rows()[0]).toEqual(['41', 'Cup 41'])
  expect(footer()).toBe('Showing 41–60 of 60')

  await press('In stock')
  expect(rows()[0]).toEqual(['1', 'Cup 60'])
  await search('cup 1')
  await expect.poll(footer).toBe('Showing 1–11 of 11')
  expect(rows()[0]).toEqual(['1', 'Cup 19'])
  await search('plate')
  await expect.poll(footer).toBe('Showing 0–0 of 0')
})

test('a new list begins at its first page; a list that lost its last rows shows its last page', async () => {
  const { press, change, footer } = await show({ data: make(41) })
  await press('Page 3')
  await change({ data: make(40) })
  expect(footer()).toBe('Showing 21–40 of 40')
  await change({ data: make(60, 100) })
  expect(footer()).toBe('Showing 1–20 of 60')
})

test('selected rows count and take part wherever they are', async () => {
  const onBulkDelete = vi.fn<(ids: number[]) => void>()
  const { screen, press, search, tick } = await show({ onBulkDelete })
  await tick(1)
  await press('Page 2')
  await tick(0)
  await search('cup 60')
  await expect.element(screen.getByText('2 selected')).toBeVisible()

  await press('Delete')
  const dialog = screen.getByRole('alertdialog')
  await expect.element(dialog).toHaveTextContent('Delete 2 item(s)?This action cannot be undone.')
  await dialog.getByRole('button', { name: 'Delete' }).click()
  expect(onBulkDelete).toHaveBeenCalledExactlyOnceWith([2, 21], expect.any(Number))
  await expect.element(screen.getByText('2 selected')).not.toBeInTheDocument()
})

test('work that fails says why and keeps the selection, and so does work that did nothing', async () => {
  const onBulkStatus = vi.fn()
  const { screen, press, tick } = await show({ onBulkStatus })
  await tick(0)
  onBulkStatus.mockRejectedValueOnce(new Error('Cup 1 is in an open order'))
  await press('Deactivate')
  await expect.element(screen.getByText('Cup 1 is in an open order')).toBeVisible()
  onBulkStatus.mockRejectedValueOnce(new Error())
  await press('Activate')
  await expect.element(screen.getByText('The bulk action could not be completed.')).toBeVisible()
  onBulkStatus.mockResolvedValueOnce(false)
  await press('Activate')
  await expect.element(screen.getByText('1 selected')).toBeVisible()
  expect(onBulkStatus.mock.calls).toEqual([
    [[1], false],
    [[1], true],
    [[1], true],
  ])
})

test('the page check box selects the page, shows when it is partly selected, and clears it', async () => {
  const { screen, tick } = await show()
  const box = screen.getByRole('checkbox', { name: 'Select page' })
  await tick(4)
  await expect.element(box).toBePartiallyChecked()
  await box.click()
  await expect.element(screen.getByText('20 selected')).toBeVisible()
  await box.click()
  await expect.element(screen.getByText(/selected/)).not.toBeInTheDocument()
})

test('the bar says how many selected rows have left the list, until another one is ticked', async () => {
  const { screen, tick, change } = await show({ data: make(3) })
  for (const row of [0, 1]) await tick(row)
  await change({ data: make(3, 2) })
  await expect.element(screen.getByText('1 selected')).toBeVisible()
  await expect.element(screen.getByText('1 no longer on this page')).toBeVisible()
  await change({ data: make(3, 9) })
  await tick(0)
  await expect.element(screen.getByText('1 selected')).toBeVisible()
  await expect.element(screen.getByText('no longer on this page')).not.toBeInTheDocument()
})

test('rows without an identity cannot be selected', async () => {
  const { screen } = await show({ data: [...make(2), { name: 'Cup' } as Product] })
  await expect.element(screen.getByRole('checkbox')).not.toBeInTheDocument()
})

function ServerList({ total }: { total: number }) {
  const { page: index, pageSize, manual } = useTablePagination()
  const left = Math.max(0, total - index * pageSize)
  const meta = { current_page: index + 1, per_page: pageSize, last_page: Math.ceil(total / pageSize), total }
  const [sort, setSort] = useState<string | null>(null)
  return (
    <DataTable
      columns={columns}
      data={make(Math.min(pageSize, left), index * pageSize + 1)}
      manualPagination={manual(meta)}
      sort={{ value: sort, onChange: setSort }}
      sortOptions={[{ key: 'name:asc', label: 'Name, A to Z' }]}
    />
  )
}

test('a server list shows what it is given, and turning its pages clears the selection', async () => {
  const { screen, press, search, tick, rows, footer } = await show()
  await screen.rerender(<ServerList total={47} />)
  await press('Last page')
  expect(screen.container.getBoundingClientRect().top).toBeGreaterThanOrEqual(0)
  expect(footer()).toBe('Showing 41–47 of 47')
  expect(rows()[0]).toEqual(['41', 'Cup 41'])
  expect(screen.getByRole('columnheader', { name: 'Product' }).getByRole('button').elements()).toEqual([])

  await tick(0)
  await expect.element(screen.getByText('1 selected')).toBeVisible()
  await press('Sort')
  await screen.getByRole('menuitemradio', { name: 'Name, A to Z' }).click()
  await expect.element(screen.getByText('1 selected')).not.toBeInTheDocument()
  expect(footer()).toBe('Showing 1–20 of 47')

  await press('Last page')
  await screen.rerender(<ServerList total={40} />)
  await expect.poll(footer).toBe('Showing 21–40 of 40')
  await search('cup 7')
  await expect.element(screen.getByText('Only this page of 2 was searched.')).toBeVisible()
  await search('cup 3')
  await expect.poll(footer).toBe('Showing 21–40 of 40 · Only this page of 2 was searched.')
})

test('a list says whether it is empty, narrowed to nothing, or could not be loaded', async () => {
  const refetch = vi.fn()
  const emptyState = <EmptyState title="No cups yet" />
  const { screen, change, press, footer } = await show({ data: [], emptyState, what: 'Cups' })
  await expect.element(screen.getByText('No cups yet')).toBeVisible()
  expect(screen.getByText('Showing').query()).toBeNull()
  await change({ filterActive: true })
  await expect.element(screen.getByText('No results.')).toBeVisible()
  // The search was cleared a moment ago, and its answer still stands.
  await change({ searchedFor: 'mug' })
  await expect.element(screen.getByText('No results.')).toBeVisible()

  await change({
    read: {
      isPending: false,
      isLoadingError: true,
      error: new ApiError(403, 'You may not see cups.'),
      isFetching: false,
      refetch,
    },
  })
  await expect.element(screen.getByText('Cups could not be loaded')).toBeVisible()
  await expect.element(screen.getByText('You may not see cups.')).toBeVisible()
  expect(footer()).toBe('Showing —')
  await press('Try again')
  expect(refetch).toHaveBeenCalled()
})

test('a hidden column leaves the table, and the menu stays open for the next one', async () => {
  const { screen, press } = await show()
  await press('Columns')
  await screen.getByRole('menuitemcheckbox', { name: 'In stock' }).click()
  await screen.getByRole('menuitemcheckbox', { name: 'Tags' }).click()
  const heads = [...screen.container.querySelectorAll('th')]
  expect(heads.map((head) => head.textContent)).toEqual(['', 'SL', 'Product', 'Note', 'Actions'])
})

test('the pages of a list share one line of a small phone', async () => {
  const { screen } = await show({}, { phone: true })
  await page.viewport(360, 640)
  const { left, right } = screen.getByRole('button', { name: 'Last page' }).element().getBoundingClientRect()
  expect(right).toBeLessThanOrEqual(360)
  expect(right - left).toBeGreaterThan(24)
})

test('an export holds what the search leaves, as given, in the columns on screen', async () => {
  const files = watchDownloads()
  const { press, search, tick, screen } = await show({
    exportName: 'cup-list',
    exportFields: [
      { header: 'Pictures', value: ({ id }) => [`/${id}.png`, ''] },
      { header: 'Sold', value: () => '2026-12-31T20:30:00.000Z' },
    ],
  })
  await press('In stock')
  await search('cup 5')
  await press('Columns')
  await screen.getByRole('menuitemcheckbox', { name: 'Tags' }).click()
  await userEvent.keyboard('{Escape}')
  const exportCsv = async () => {
    await press('Export')
    await screen.getByRole('menuitem', { name: 'CSV (.csv)' }).click()
    await expect.poll(() => files.length).toBeGreaterThan(0)
    const { name, content } = files.splice(0)[0]
    expect(name).toMatch(/^cup-list-\d{8}-\d{6}\.csv$/)
    return (await content.text()).trim().split('\r\n')
  }
  const lines = await exportCsv()
  expect(lines).toHaveLength(12)
  const sold = '"1 Jan 2027, 02:30 am"'
  expect(lines.slice(0, 2)).toEqual(['Product,In stock,Pictures,Sold', `Cup 5,96,/5.png,${sold}`])

  await tick(0)
  expect(await exportCsv()).toEqual([lines[0], `Cup 59,42,/59.png,${sold}`])
})

test('a phone shows cards without empty fields, whose further ones wait behind "Show details"', async () => {
  const { screen, press } = await show(
    {
      data: make(1),
      getRowCanExpand: () => true,
      renderMobileSubRow: ({ name }) => `More about ${name}`,
      columns: [
        ...columns,
        { id: 'seller', header: 'Seller', cell: () => <Absent /> },
        { id: 'created_at', header: () => 'Made', cell: () => 'Today' },
      ],
    },
    { phone: true },
  )
  await expect.element(screen.getByText('1 result')).toBeVisible()
  const labels = () => [...screen.container.querySelectorAll('dt')].map((label) => label.textContent)
  expect(labels()).toEqual(['In stock', 'Tags'])
  await press('Show details')
  expect(labels()).toEqual(['In stock', 'Tags', 'Created At'])
  await press('Expand row')
  await expect.element(screen.getByText('More about Cup 1')).toBeVisible()
  await expect.element(screen.getByRole('button', { name: 'Edit Cup 1' })).toBeVisible()
})

test('a narrow list draws no half figures, and a button leads to the other columns and back', async () => {
  const wide: Column<Product>[] = ['Cost', 'Price', 'Value'].map((header) => ({
    id: header,
    header,
    align: 'right',
    cell: ({ stock }) => <button type="button" className="w-72">{`${header} ${stock}`}</button>,
  }))
  const { screen, press } = await show({ columns: [columns[0], ...wide, columns[4]], data: make(1) })
  await page.viewport(800, 800)
  const drawn = () =>
    wide
      .map(({ id }) => screen.getByRole('cell', { name: `${id} 100` }).element())
      .filter((cell) => getComputedStyle(cell).clipPath === 'none')
      .map((cell) => cell.textContent)

  await expect.poll(drawn).toEqual(['Cost 100'])
  await press('More columns')
  await expect.poll(drawn).toEqual(['Price 100'])
  await press('More columns')
  await expect.poll(drawn).toEqual(['Value 100'])
  await press('More columns')
  await expect.poll(drawn).toEqual(['Cost 100'])

  // A row's own buttons move nothing, but a column that isn't drawn comes with the focus.
  const focus = (name: string) => (screen.getByRole('button', { name }).element() as HTMLElement).focus()
  focus('Edit Cup 1')
  await new Promise((resolve) => setTimeout(resolve, 300))
  expect(drawn()).toEqual(['Cost 100'])
  focus('Value 100')
  await expect.poll(drawn).toEqual(['Value 100'])
})
