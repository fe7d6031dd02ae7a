import { createRoot } from 'react-dom/client'
import { Providers } from '@/providers'
import { Badge } from '@/ui/base/badge'
import { formatCurrency } from '@/ui/format'
import type { Column } from '@/ui/table/columns'
import { DataTable } from '@/ui/table/data-table'

interface Row {
  id: number
  name: string
  sku: string
  price: number
  stock: number
}

const columns: Column<Row>[] = [
  { accessorKey: 'name', header: 'Product' },
  { accessorKey: 'sku', header: 'SKU' },
  { accessorKey: 'price', header: 'Price', align: 'right', cell: (row) => formatCurrency(row.price) },
  { accessorKey: 'stock', header: 'Stock', cell: (row) => <Badge variant="success">{row.stock}</Badge> },
]

const makeRows = (count: number) =>
  Array.from({ length: count }, (_, index) => ({
    id: index + 1,
    name: `Saree ${(index * 7919) % count}`,
    sku: `SKU-${index}`,
    price: (index * 37) % 5000,
    stock: index % 90,
  }))

/** The time until what was just asked for stands on the screen. */
async function untilPainted(act: () => void) {
  const start = performance.now()
  act()
  await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)))
  return performance.now() - start
}

function type(field: HTMLInputElement, text: string) {
  const setValue = Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set
  setValue?.call(field, text)
  field.dispatchEvent(new Event('input', { bubbles: true }))
}

export interface ListTimes {
  draw: number
  /** The middle one of several keystrokes in the search field. */
  keystroke: number
}

async function measure(count: number): Promise<ListTimes> {
  await untilPainted(() => {})
  const rows = makeRows(count)
  const root = createRoot(document.getElementById('list') as HTMLElement)
  const draw = await untilPainted(() =>
    root.render(
      <Providers>
        <DataTable data={rows} columns={columns} />
      </Providers>,
    ),
  )
  const field = document.querySelector('input') as HTMLInputElement
  const keystrokes: number[] = []
  for (const text of ['S', 'Sa', 'Saree', 'Saree 1', 'Saree 12', '']) {
    keystrokes.push(await untilPainted(() => type(field, text)))
  }
  root.unmount()
  return { draw, keystroke: keystrokes.sort((a, b) => a - b)[keystrokes.length >> 1] }
}

Object.assign(window, { measure })
