import type { ProductAttribute } from '@/data/catalogue/attributes'
import { define } from '../core/module'
import { storedRoutes } from '../core/stored'
import { attributes } from '../records/attributes'

export default define({
  routes: {
    ...storedRoutes<ProductAttribute>({
      path: '/v1/catalog/attributes',
      table: 'attributes',
      label: 'This attribute',
      defaults: () => ({ values: [], is_active: true }),
    }),
    // In the order of their making: the names of variants are built in this order.
    'GET /v1/catalog/attributes': ({ shop }) => ({ data: attributes(shop).all() }),
  },
})
