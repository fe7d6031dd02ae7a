import type { ProductLabel } from '@/data/catalogue/labels'
import type { Shop } from '../core/world'
import { products } from './stock'

export type LabelRecord = Omit<ProductLabel, 'products_count'>

export const labels = (shop: Shop) => shop.table<LabelRecord>('labels', 'This label')

export const showLabel = (shop: Shop, label: LabelRecord): ProductLabel => ({
  ...label,
  products_count: products(shop).where((one) => one.label_ids.includes(label.id) && !one.deleted_at).length,
})
