import type { CustomerLabel } from './customer-labels'
import type { Location } from './delivery'

/** A saved delivery address. */
export interface CustomerAddress {
  id: number
  location_id: number | null
  location: Location | null
  line1: string | null
  line2: string | null
  area: string | null
  city: string | null
  district: string | null
  postal_code: string | null
  is_default: boolean
}

export interface Customer {
  id: number
  name: string
  first_name: string
  email: string | null
  phone: string | null
  /** The customer's own limit; null follows the shop's. */
  credit_limit: string | null
  effective_credit_limit: string | null
  outstanding_balance: string
  total_orders: number
  labels: CustomerLabel[]
  addresses: CustomerAddress[]
}
