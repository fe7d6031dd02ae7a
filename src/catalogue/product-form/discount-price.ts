import { optionalNumber } from '@/ui/field-texts'

const isNothing = (typed: string) => optionalNumber(typed) === 0

/** Whoever types 0 as a discount price mostly means that there is none. Customers would get it for free. */
export const freeHint = (discountPrice: string) =>
  isNothing(discountPrice) ? 'At 0 it is free. Leave it empty for no discount.' : undefined

/** What is written into many fields at once. They can't be emptied like that, so 0 takes their discount off. */
export const figureForMany = (field: string, typed: string) =>
  field === 'discount_price' && isNothing(typed) ? '' : typed
