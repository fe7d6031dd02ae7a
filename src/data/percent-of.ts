const inCents = (amount: number) => Math.round(amount * 100)
/** Percentages have up to three places. */
const inParts = (percent: number) => Math.round(percent * 1000)

/** A percentage of an amount. Worked out from whole cents, halves going up: 7.5 % of 197 is 14.78. */
export const percentOf = (amount: number, percent: number) =>
  Math.round((inCents(amount) * inParts(percent)) / 100_000) / 100

/** The part of an amount that was put on top as a percentage, as a tax that prices include. */
export const percentWithin = (amount: number, percent: number) =>
  Math.round((inCents(amount) * inParts(percent)) / (100_000 + inParts(percent))) / 100
