import { useInventoryStocks } from '@/data/inventory/inventory'
import { toNumber } from '@/lib/money'
import type { FailedRead } from '@/ui/base/part-read'

export interface StockCheck {
  /** On hand, reserved ones included; undefined until the server has answered. */
  units: number | undefined
  isChecking: boolean
  failed?: FailedRead
}

/** How much of a product, or of one of its variants, lies in a warehouse. Nothing is asked until both are known. */
export function useStockCheck(product_id?: number, product_variant_id?: number, warehouse_id?: number): StockCheck {
  const isAsked = Boolean(product_id && warehouse_id)
  const read = useInventoryStocks({ product_id, product_variant_id, warehouse_id }, isAsked)
  return {
    units: isAsked ? read.data?.data.reduce((total, row) => total + toNumber(row.quantity), 0) : undefined,
    isChecking: isAsked && read.isLoading,
    failed: isAsked && read.isLoadingError ? read : undefined,
  }
}
