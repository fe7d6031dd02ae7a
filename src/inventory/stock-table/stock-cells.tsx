import { type InventoryStock, useSetStorageCode, useSetWarehouseThreshold } from '@/data/inventory/inventory'
import { plainDigits } from '@/lib/digits'
import { toast } from '@/lib/toast'
import { Badge } from '@/ui/base/badge'
import { isBarcode } from '@/ui/scan/barcode'
import { CellEditor } from './cell-editor'
import { stockMark } from './stock-mark'

const placeOf = ({ product_id, product_variant_id, warehouse_id }: InventoryStock) => ({
  product_id,
  product_variant_id,
  warehouse_id,
})

/** The shelf or bin in which the goods lie. */
export function StorageCodeCell({ stock }: { stock: InventoryStock }) {
  const { mutateAsync } = useSetStorageCode()
  const code = stock.storage_code ?? ''
  return (
    <CellEditor
      value={code}
      unset="Set code"
      placeholder="e.g. A1-03"
      saveLabel="Save storage code"
      onSave={(text) => text === code || mutateAsync({ ...placeOf(stock), storage_code: text || null })}
    />
  )
}

/** At how many units the goods run low, in this warehouse alone. */
export function WarehouseThresholdCell({ stock }: { stock: InventoryStock }) {
  const { mutateAsync } = useSetWarehouseThreshold()
  return (
    <CellEditor
      value={String(stock.product.low_stock_threshold ?? '')}
      unset="Set"
      title="Set per-warehouse low-stock threshold"
      placeholder="e.g. 15"
      inputMode="numeric"
      align="right"
      saveLabel="Save threshold"
      onSave={(text) => {
        const threshold = isBarcode(text) ? Number.NaN : Number(plainDigits(text))
        if (Number.isInteger(threshold) && threshold >= 0) return mutateAsync({ ...placeOf(stock), threshold })
        toast.error('Threshold must be a whole number of 0 or more')
        return false
      }}
    />
  )
}

/** The units that can still be sold, and whether they run out. */
export function AvailableUnits({ stock }: { stock: InventoryStock }) {
  const mark = stockMark(stock)
  return (
    <span className="inline-flex items-center gap-2">
      {mark && <Badge variant={mark === 'Out' ? 'destructive' : 'warning'}>{mark}</Badge>}
      <span className="font-semibold text-heading tabular-nums">{stock.available}</span>
    </span>
  )
}
