import { round2 } from '@/lib/money'

/** Money arrives as text or as a number, sometimes with float dust. What is no amount stays none. */
export const cents = (value: unknown) => round2(Number(value || 0))

/** Money leaves as decimal text with two places. */
export const money = (value: unknown) => cents(value).toFixed(2)

export const sum = (values: unknown[]) => cents(values.reduce<number>((total, value) => total + cents(value), 0))
