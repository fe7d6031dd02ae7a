import { round2 } from '@/lib/money'
import { wrongField } from './refusal'

/** Money arrives as text or as a number, sometimes with float dust. What is no amount stays none. */
export const cents = (value: unknown) => round2(Number(value || 0))

/** Money leaves as decimal text with two places. */
export const money = (value: unknown) => cents(value).toFixed(2)

export const sum = (values: unknown[]) => cents(values.reduce<number>((total, value) => total + cents(value), 0))

/** Refuses what is below 0, or no number at all. */
export function checkAmount(field: string, amount: unknown) {
  const text = 'Type an amount of 0 or more.'
  if (!(cents(amount) >= 0)) throw wrongField(field, text)
}

export function checkPercentage(field: string, value: unknown) {
  const text = 'A percentage ends at 100.'
  if (cents(value) > 100) throw wrongField(field, text)
}
