/** What the server holds as a field shows it. */
export const textOf = (value: string | number | null | undefined) => (value == null ? '' : String(value))

/** The number that stands in a field; none when it is empty or holds something else. */
export function optionalNumber(typed: string): number | undefined {
  const number = Number(typed)
  return typed.trim() === '' || !Number.isFinite(number) ? undefined : number
}

/** What is sent of a field that may be emptied: null clears what it held when the form opened. */
export const clearable = <Value>(value: Value | undefined, typed: string, opened = '') =>
  typed.trim() === '' && opened !== '' ? null : value

const isNothing = (typed: string) => optionalNumber(typed) === 0

/** Whoever types 0 as a discount price mostly means that there is none. Customers would get it for free. */
export const freeHint = (discountPrice: string) =>
  isNothing(discountPrice) ? 'At 0 it is free. Leave it empty for no discount.' : undefined

/** What is written into many fields at once. They can't be emptied like that, so 0 takes their discount off. */
export const figureForMany = (field: string, typed: string) =>
  field === 'discount_price' && isNothing(typed) ? '' : typed
