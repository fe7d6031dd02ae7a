export interface TaxRate {
  id: number
  name: string
  /** A percentage. */
  rate: string
  is_default: boolean
  is_active: boolean
}

export type TaxRateInput = Omit<TaxRate, 'id' | 'rate'> & { rate: number }
