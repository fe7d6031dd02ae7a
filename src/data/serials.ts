/** One unit of a serial-tracked product. */
export interface SerialNumber {
  id: number
  serial: string
  product_id: number
  product: { name: string; sku: string | null }
  product_variant_id: number | null
  variant: { name: string } | null
  warehouse_id: number | null
  warehouse: { name: string } | null
  status: 'in_stock' | 'sold' | 'returned' | 'damaged'
  warranty_until: string | null
  notes: string | null
  created_at: string
}
