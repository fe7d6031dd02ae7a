import { ArrowLeftRight, Eye } from 'lucide-react'
import { productAddress } from '@/catalogue/addresses'
import type { InventoryStock } from '@/data/inventory/inventory'
import { warehouseColumn } from '@/inventory/goods/warehouse-column'
import { Can } from '@/ui/base/can'
import { RowLink } from '@/ui/base/row-link'
import { actionsColumn, numberColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { RowAction, RowActions } from '@/ui/table/row-actions'
import { AvailableUnits, StorageCodeCell, WarehouseThresholdCell } from './stock-cells'

export const productName = ({ product, product_id }: InventoryStock) => product?.name ?? `Product #${product_id}`

interface StockColumnOptions {
  /** Phones show a row as a card, whose head says how much is left. */
  isNarrow: boolean
  hideWarehouse?: boolean
  show: (panel: 'view' | 'shift', stock: InventoryStock) => void
}

export function stockColumns({ isNarrow, hideWarehouse, show }: StockColumnOptions): Column<InventoryStock>[] {
  const product: Column<InventoryStock> = {
    id: 'product',
    accessorFn: ({ product, variant }) => [product?.name, product?.sku, variant?.name].filter(Boolean).join(' '),
    header: 'Product',
    enableSorting: false,
    cell: (stock) => (
      <span className="flex items-start justify-between gap-3">
        <span className="grid min-w-0">
          <RowLink href={productAddress(stock.product_id)} className="line-clamp-2">
            {productName(stock)}
          </RowLink>
          <span className="text-small font-normal text-muted-text">
            {stock.variant && `${stock.variant.name} · `}
            {stock.product?.sku || '—'}
          </span>
        </span>
        {isNarrow && <AvailableUnits stock={stock} />}
      </span>
    ),
    className: 'min-w-48 max-w-64',
  }
  const warehouse: Column<InventoryStock> = warehouseColumn({ className: 'max-w-32 truncate' })
  return [
    product,
    ...(hideWarehouse ? [] : [warehouse]),
    {
      accessorKey: 'storage_code',
      header: 'Storage',
      cell: (stock) => <StorageCodeCell stock={stock} />,
      className: 'min-w-29',
    },
    {
      accessorKey: 'quantity',
      header: 'On hand',
      align: 'right',
      cell: ({ quantity, product }) => (
        <>
          {quantity} <span className="text-small text-muted-text">{product?.unit || 'pcs'}</span>
        </>
      ),
    },
    numberColumn('reserved', 'Reserved', { className: 'text-muted-text' }),
    {
      accessorKey: 'available',
      header: 'Available',
      align: 'right',
      cell: (stock) => <AvailableUnits stock={stock} />,
      meta: { hideInMobileCard: true },
    },
    {
      id: 'threshold',
      accessorFn: ({ product }) => product?.low_stock_threshold,
      header: 'Threshold',
      align: 'right',
      cell: (stock) => <WarehouseThresholdCell stock={stock} />,
      className: 'min-w-25',
    },
    numberColumn('total_sold', 'Sold', { cell: ({ total_sold }) => total_sold ?? 0 }),
    actionsColumn((stock) => (
      <RowActions>
        <RowAction icon={Eye} label="View details" name={productName(stock)} onPress={() => show('view', stock)} />
        <Can ability="inventory.update">
          <RowAction
            icon={ArrowLeftRight}
            label="Shift stock"
            name={productName(stock)}
            onPress={() => show('shift', stock)}
          />
        </Can>
      </RowActions>
    )),
  ]
}
