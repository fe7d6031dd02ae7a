import type { CustomerLabel } from '@/data/customer-labels'
import type { CustomerAddress } from '@/data/customers'
import type { Shop } from '../core/world'

/** A customer as it is stored; debts and order counts are computed from the orders. */
export interface CustomerRecord {
  id: number
  name: string
  first_name: string
  last_name: string | null
  email: string | null
  /** Digits with the country code: "8801712345678". */
  phone: string | null
  credit_limit: string | null
  addresses: CustomerAddress[]
  created_at: string
}

export const customers = (shop: Shop) => shop.table<CustomerRecord>('customers', 'This customer')

export const defaultAddress = (customer: CustomerRecord) => customer.addresses.find((one) => one.is_default) ?? null

export type CustomerLabelRecord = Omit<CustomerLabel, 'customers_count'> & { customer_ids: number[] }

export const customerLabels = (shop: Shop) => shop.table<CustomerLabelRecord>('customer_labels', 'This label')

export const showLabel = ({ customer_ids, ...label }: CustomerLabelRecord): CustomerLabel => ({
  ...label,
  customers_count: customer_ids.length,
})

/** The labels that a customer carries. */
export const labelsOf = (shop: Shop, customerId: number | null) =>
  customerLabels(shop)
    .where((label) => customerId !== null && label.customer_ids.includes(customerId))
    .map(showLabel)
