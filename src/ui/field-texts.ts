import { toMoney } from '@/lib/money'

// What a record holds, as fields have it: texts, empty where there is nothing.

export const textOf = (value: string | number | null | undefined) => (value == null ? '' : String(value))

export const amountText = (amount?: string | null) => (amount ? toMoney(amount) : '')

export const idOrNull = (text: string) => (text ? Number(text) : null)

/** The number that stands in a field; none when it is empty or holds something else. */
export function optionalNumber(typed: string): number | undefined {
  const number = Number(typed)
  return typed.trim() === '' || !Number.isFinite(number) ? undefined : number
}

/** What is sent of a field that may be emptied: null clears what it held when the form opened. */
export const clearable = <Value>(value: Value | undefined, typed: string, opened = '') =>
  typed.trim() === '' && opened !== '' ? null : value
