import type { ProductDeletionPreview } from '@/data/catalogue/products'

/** What deleting a product will do, and what it is still tied to. */
export function deletionSummary(preview?: ProductDeletionPreview) {
  if (!preview) return 'Checking what this product is linked to…'
  const { will_deactivate, on_hand, order_count, in_purchase_orders, has_serials, has_movements } = preview
  if (!will_deactivate) return 'This product was never stocked or sold → it will be permanently removed.'
  const ties = [
    on_hand !== 0 && `${on_hand} units on hand`,
    order_count > 0 && `${order_count} order(s)`,
    in_purchase_orders && 'purchase orders',
    has_serials && 'serials',
  ].filter(Boolean)
  if (ties.length === 0 && has_movements) ties.push('stock movements')
  return `${ties.length > 0 ? `${ties.join(' · ')} → ` : ''}it will be deactivated and its history preserved.`
}
