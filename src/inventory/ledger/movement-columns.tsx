import type { ComponentProps, ReactNode } from 'react'
import type { StockMovement } from '@/data/inventory/inventory'
import { GoodsNames, goodsText, productNameOf } from '@/inventory/goods/goods-names'
import { warehouseColumn } from '@/inventory/goods/warehouse-column'
import { Badge } from '@/ui/base/badge'
import { formatDateTime } from '@/ui/format'
import { onlyWide, textColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { MovedUnits } from './moved-units'
import { MOVEMENT_TYPE_BADGE, MOVEMENT_TYPE_LABEL } from './movement-types'

interface MovementLook {
  /** Phones show an entry as a card, whose head says what moved. */
  isNarrow: boolean
  directionOf: (movement: StockMovement) => ComponentProps<typeof MovedUnits>['direction']
  /** How the moment is shown; it may lead to the entry. */
  when?: (movement: StockMovement, text: string) => ReactNode
  withSku?: boolean
}

/** The columns that all lists of the stock ledger share. */
export function movementColumns({ isNarrow, directionOf, when = (_, text) => text, withSku }: MovementLook) {
  const units = (movement: StockMovement) => (
    <MovedUnits quantity={movement.quantity} direction={directionOf(movement)} />
  )
  const goodsOf = ({ product, ...movement }: StockMovement) => ({
    ...movement,
    product: product && { ...product, sku: withSku ? product.sku : null },
  })
  return {
    when: {
      accessorKey: 'created_at',
      header: 'When',
      cell: (movement) =>
        isNarrow ? (
          <span className="grid gap-0.5">
            <span className="flex justify-between gap-3">
              <span className="min-w-0 font-semibold">{productNameOf(movement)}</span>
              {units(movement)}
            </span>
            <span className="text-small font-normal text-muted-text">
              {when(movement, formatDateTime(movement.created_at))}
            </span>
          </span>
        ) : (
          when(movement, formatDateTime(movement.created_at))
        ),
      className: 'whitespace-nowrap',
      meta: { exportValue: ({ created_at }) => formatDateTime(created_at) },
    },
    product: {
      id: 'product',
      accessorFn: (movement) => goodsText(goodsOf(movement)),
      header: 'Product',
      cell: (movement) => <GoodsNames row={goodsOf(movement)} />,
      className: 'min-w-48 whitespace-normal',
      ...onlyWide,
    },
    warehouse: warehouseColumn(),
    type: {
      id: 'type',
      accessorFn: ({ type }) => MOVEMENT_TYPE_LABEL[type] ?? type,
      header: 'Type',
      cell: ({ type }) => (
        <Badge variant={MOVEMENT_TYPE_BADGE[type] ?? 'outline'}>{MOVEMENT_TYPE_LABEL[type] ?? type}</Badge>
      ),
    },
    quantity: { accessorKey: 'quantity', header: 'Quantity', align: 'right', cell: units, ...onlyWide },
    reference: textColumn('reference', 'Reference'),
    reason: textColumn('reason', 'Reason', { className: 'min-w-32 whitespace-normal' }),
  } satisfies Record<string, Column<StockMovement>>
}
