import { define } from '../core/module'

export { products } from '../engines/stock-records'

export default define({ after: ['warehouses'] })
