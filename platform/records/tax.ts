import type { TaxRate } from '@/data/settings/tax'
import type { Shop } from '../core/world'

export const taxRates = (shop: Shop) => shop.table<TaxRate>('tax_rates', 'This tax rate')
