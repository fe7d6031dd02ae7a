import type { TaxRate } from '@/data/tax'
import { define } from '../core/module'
import type { Shop } from '../core/world'

export const taxRates = (shop: Shop) => shop.table<TaxRate>('tax_rates', 'This tax rate')

export default define({
  seed(shop) {
    taxRates(shop).add({ name: 'VAT', rate: '5.00', is_default: true, is_active: true })
    taxRates(shop).add({ name: 'Supplementary duty', rate: '10.00', is_default: false, is_active: true })
  },
})
