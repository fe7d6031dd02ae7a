import { ArrowDownLeft, ArrowUpRight } from 'lucide-react'
import { type Product, type ProductMovement, useProductMovements, useProductStocks } from '@/data/catalogue/products'
import { cn } from '@/ui/cn'
import { titleCase } from '@/ui/export/payload'
import { StatRow } from '@/ui/figures/stat-row'
import { formatDateTime } from '@/ui/format'
import { type Fact, TableCard } from './table-card'
import { Units } from './units'

const OUTGOING = ['out', 'waste', 'sale']

const isIncoming = ({ direction, type }: ProductMovement) => (direction ? direction === 'in' : !OUTGOING.includes(type))

function MovementType({ movement }: { movement: ProductMovement }) {
  const incoming = isIncoming(movement)
  const Icon = incoming ? ArrowDownLeft : ArrowUpRight
  return (
    <span className={cn('inline-flex items-center gap-1', incoming ? 'text-success-strong' : 'text-destructive')}>
      <Icon aria-hidden className="size-4" />
      {titleCase(movement.type)}
    </span>
  )
}

const MOVEMENTS: Fact<ProductMovement>[] = [
  { header: 'Date', className: 'whitespace-nowrap', cell: ({ created_at }) => formatDateTime(created_at) },
  { header: 'Warehouse', cell: ({ warehouse, warehouse_id }) => warehouse || `#${warehouse_id}` },
  { header: 'Type', cell: (movement) => <MovementType movement={movement} /> },
  {
    header: 'Qty',
    align: 'right',
    cell: (movement) => `${isIncoming(movement) ? '+' : '−'}${Math.abs(movement.quantity)}`,
  },
  { header: 'Balance', align: 'right', cell: ({ balance }) => balance ?? '—' },
  { header: 'Reason', cell: ({ reason }) => reason || '—' },
]

export function ProductInventoryTab({ product }: { product: Product }) {
  const stocks = useProductStocks(product.id)
  const movements = useProductMovements(product.id)
  const { unit, variants } = product
  const { quantity, reserved, available } = stocks.data?.totals ?? {}
  const nameOf = (id: number | null) =>
    id === null ? '—' : (variants.find((variant) => variant.id === id)?.name ?? `#${id}`)
  return (
    <div className="grid grid-cols-1 gap-4">
      <StatRow
        isLoading={stocks.isPending}
        stats={[
          { label: 'On Hand', value: <Units value={quantity} unit={unit} /> },
          { label: 'Reserved', value: <Units value={reserved} unit={unit} /> },
          { label: 'Available', value: <Units value={available} unit={unit} /> },
        ]}
        className="mb-0"
      />
      {variants.length > 0 && (
        <TableCard
          title="Stock by Variant"
          rows={variants}
          columns={[
            { header: 'Variant', cell: ({ name }) => name },
            { header: 'SKU', cell: ({ sku }) => sku || '—' },
            { header: 'Stock', align: 'right', cell: ({ stock }) => <Units value={stock} unit={unit} warnAt={0} /> },
            { header: 'Low Stock At', align: 'right', cell: ({ low_stock_threshold }) => low_stock_threshold ?? '—' },
          ]}
          empty={{ title: 'No variants' }}
        />
      )}
      <TableCard
        title={variants.length > 0 ? 'On-hand by Warehouse' : 'Stock by Warehouse'}
        rows={stocks.data?.warehouses}
        keyOf={(row) => `${row.warehouse_id} ${row.product_variant_id}`}
        read={stocks}
        columns={[
          ...(variants.length > 0
            ? [
                {
                  header: 'Variant',
                  cell: (row: { product_variant_id: number | null }) => nameOf(row.product_variant_id),
                },
              ]
            : []),
          { header: 'Warehouse', cell: ({ name, warehouse_id }) => name || `#${warehouse_id}` },
          { header: 'Code', cell: ({ storage_code }) => storage_code || '—' },
          { header: 'On Hand', align: 'right', cell: ({ quantity }) => <Figure value={quantity} /> },
          { header: 'Reserved', align: 'right', cell: ({ reserved }) => reserved },
          { header: 'Available', align: 'right', cell: ({ available }) => <Figure value={available} /> },
        ]}
        empty={{ title: 'No stock records', description: 'This product has no stock in any warehouse.' }}
      />
      <TableCard
        title="Stock Movements"
        rows={movements.data?.movements}
        read={movements}
        columns={MOVEMENTS}
        empty={{ title: 'No movement history', description: 'Stock in/out adjustments will appear here.' }}
      />
    </div>
  )
}

const Figure = ({ value }: { value: number }) => <span className={cn(value < 0 && 'text-destructive')}>{value}</span>
