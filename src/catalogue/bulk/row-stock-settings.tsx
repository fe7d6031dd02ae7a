import { memo } from 'react'
import { readFlag } from '@/data/catalogue/products-bulk'
import { InventorySettings, type InventorySettingsValue } from '../product-form/inventory-settings'
import { type RowPartProps, sameCells } from './row-part'

/** The cells as switches. Files say "yes" and "no" in many ways; whatever says neither counts as not filled. */
export const readStockSettings = (cells: RowPartProps['row']['cells']): InventorySettingsValue => ({
  track_inventory: readFlag(cells.track_inventory) ?? true,
  tracks_expiry: readFlag(cells.tracks_expiry) ?? false,
  tracks_serial: readFlag(cells.tracks_serial) ?? false,
  stock_status: cells.stock_status === 'out_of_stock' ? 'out_of_stock' : 'in_stock',
  low_stock_threshold: String(cells.low_stock_threshold ?? '5'),
})

export const RowStockSettings = memo(
  function RowStockSettings({ row, updateCells }: RowPartProps) {
    return (
      // The settings bring spacing of their own, which the card has already.
      <div className="overflow-clip [overflow-clip-margin:4px]">
        <InventorySettings
          value={readStockSettings(row.cells)}
          onChange={(changes) => updateCells(row.id, { ...changes })}
          className="-mx-4"
        />
      </div>
    )
  },
  sameCells('track_inventory', 'tracks_expiry', 'tracks_serial', 'stock_status', 'low_stock_threshold'),
)
