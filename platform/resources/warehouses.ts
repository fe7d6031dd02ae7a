import { define } from '../core/module'
import { warehouses } from '../engines/stock-records'

export default define({
  found: (shop) => {
    warehouses(shop).add({
      name: 'Main warehouse',
      code: 'MAIN',
      address: null,
      phone: null,
      manager_name: null,
      is_active: true,
      is_default: true,
    })
  },
})
