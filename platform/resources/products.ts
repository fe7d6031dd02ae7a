import { define } from '../core/module'
import { seedProducts } from '../engines/product-seed'

export { products } from '../engines/stock-records'

export default define({
  seed: seedProducts,
  after: ['warehouses', 'categories', 'brands', 'labels', 'attributes'],
})
