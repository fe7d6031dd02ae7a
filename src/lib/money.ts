// Amounts are worked with as numbers, and stored and sent as text with two decimals.

export type Amount = number | string | null | undefined

/** Reads what the server or a field holds; whatever is not a finite number counts as 0. */
export function toNumber(value: unknown): number {
  const number = Number(value ?? 0)
  return Number.isFinite(number) ? number : 0
}

/** Rounds to cents. Below 2, the epsilon lifts halves such as 1.005, which a double holds a little too small. */
export const round2 = (value: number) => Math.round((value + Number.EPSILON) * 100) / 100

export const sumMoney = (amounts: Amount[]) => round2(amounts.reduce<number>((sum, next) => sum + toNumber(next), 0))

/** An amount as the server takes it: "1250.00". */
export const toMoney = (amount: Amount) => round2(toNumber(amount)).toFixed(2)
