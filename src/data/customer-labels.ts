/** A group of customers, with an automatic discount if it has a `discount_type`. */
export interface CustomerLabel {
  id: number
  name: string
  color: string
  discount_type: 'percent' | 'fixed' | null
  discount_value: string | null
  min_order: string | null
  max_discount: string | null
  /** Start and end of the discount in shop time, without a zone. */
  starts_at: string | null
  expires_at: string | null
  is_active: boolean
  customers_count: number
}

export type CustomerLabelInput = Omit<CustomerLabel, 'id' | 'customers_count'>
