import type { StockMovementType } from '@/data/inventory/inventory'
import type { BadgeVariant } from '@/ui/base/badge'

export const MOVEMENT_TYPE_LABEL: Record<StockMovementType, string> = {
  in: 'In',
  out: 'Out',
  adjustment: 'Adjustment',
  transfer: 'Transfer',
  waste: 'Waste',
  restock: 'Restock',
  sale: 'Sale',
  purchase: 'Purchase',
  return: 'Return',
}

export const MOVEMENT_TYPE_BADGE: Record<StockMovementType, BadgeVariant> = {
  in: 'success',
  out: 'destructive',
  adjustment: 'secondary',
  transfer: 'outline',
  waste: 'destructive',
  restock: 'success',
  sale: 'default',
  purchase: 'success',
  return: 'warning',
}
