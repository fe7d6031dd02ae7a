import { define } from '../core/module'
import { type WarehouseRecord, warehouses } from '../engines/stock-records'

const EMPTY: Omit<WarehouseRecord, 'id'> = {
  name: '',
  code: null,
  address: null,
  phone: null,
  manager_name: null,
  is_active: true,
  is_default: false,
}

export default define({
  found: (shop) => void warehouses(shop).add({ ...EMPTY, name: 'Main warehouse', code: 'MAIN', is_default: true }),
  seed: (shop) => {
    const [main] = warehouses(shop).all()
    Object.assign(main, { name: 'Dhanmondi shop', code: 'DHN', address: 'House 12, Road 5, Dhanmondi, Dhaka' })
    warehouses(shop).add({
      ...EMPTY,
      name: 'Mirpur depot',
      code: 'MIR',
      address: 'Block C, Section 10, Mirpur, Dhaka',
      phone: '+8801700000044',
      manager_name: 'Shahidul Islam',
    })
  },
})
