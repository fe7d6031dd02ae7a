export type AmountMode = 'flat' | 'percent'

/** What the cashier sets by hand, as it was typed. */
export interface CartAdjustments {
  discount: string
  discountMode: AmountMode
  tax: string
  taxMode: AmountMode
  shipping: string
}

export const INITIAL_ADJUSTMENTS: CartAdjustments = {
  discount: '',
  discountMode: 'flat',
  tax: '',
  taxMode: 'percent',
  shipping: '',
}
