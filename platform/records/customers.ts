import type { CustomerLabel } from '@/data/customers/customer-labels'
import type { CustomerAddress } from '@/data/customers/customers'
import { deriveCityArea } from '@/data/delivery/delivery-rules'
import { fullPhone } from '../core/phone'
import type { Shop } from '../core/world'
import { getLocation } from './locations'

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
  /** What they owed before the books began. */
  opening_balance: string | null
  addresses: CustomerAddress[]
  created_at: string
}

export const customers = (shop: Shop) => shop.table<CustomerRecord>('customers', 'This customer')

/** A new customer, with everything that is not given left empty. */
export const addCustomer = (shop: Shop, values: Partial<CustomerRecord> & { name: string }) =>
  customers(shop).add({
    first_name: values.name,
    last_name: null,
    email: null,
    phone: null,
    credit_limit: null,
    opening_balance: null,
    addresses: [],
    created_at: shop.stamp(),
    ...values,
  })

/** The form in which phone numbers are stored, whatever was typed. */
export const phoneDigits = (text: string | null | undefined) => fullPhone(text)?.slice(1) ?? null

export const customerByPhone = (shop: Shop, phone: string | null | undefined) => {
  const digits = phoneDigits(phone)
  return digits ? customers(shop).first((one) => one.phone === digits) : undefined
}

/** An address with everything that is not given left empty, or taken from its place. */
export function newAddress(shop: Shop, values: Partial<CustomerAddress>): CustomerAddress {
  const location = getLocation(values.location_id)
  const { city, area } = deriveCityArea(location)
  return {
    location_id: null,
    location,
    line1: null,
    line2: null,
    area: area || null,
    city: city || null,
    district: city || null,
    postal_code: null,
    is_default: false,
    ...values,
    id: shop.world.nextId('customer_addresses'),
  }
}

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
