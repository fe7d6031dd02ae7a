import type { ProductAttribute } from '@/data/catalogue/attributes'
import type { Shop } from '../core/world'

export const attributes = (shop: Shop) => shop.table<ProductAttribute>('attributes', 'This attribute')
