import type { ProductLabel } from '@/data/labels'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { storedRoutes } from '../core/stored'
import type { Shop } from '../core/world'
import { products } from '../engines/stock-records'

type LabelRecord = Omit<ProductLabel, 'products_count'>

export const labels = (shop: Shop) => shop.table<LabelRecord>('labels', 'This label')

export const showLabel = (shop: Shop, label: LabelRecord): ProductLabel => ({
  ...label,
  products_count: products(shop).where((one) => one.label_ids.includes(label.id) && !one.deleted_at).length,
})

export default define({
  routes: storedRoutes<LabelRecord>({
    path: '/v1/catalog/labels',
    table: 'labels',
    label: 'This label',
    defaults: () => ({ bg_color: null, is_active: true }),
    search: ['name'],
    show: (label, { shop }: Call) => showLabel(shop, label),
  }),
})
