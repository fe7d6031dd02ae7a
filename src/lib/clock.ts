/** Answers name whole seconds, and take a while to come. */
const CLOSE = 120_000

/** By how many milliseconds this device's clock is behind the platform's. */
let behind = 0

/** Takes the time from an answer's `Date`, which another origin may hide. */
export function hearTime(date: string | null) {
  const difference = Date.parse(date ?? '') - Date.now()
  if (!Number.isNaN(difference)) behind = Math.abs(difference) < CLOSE ? 0 : difference
}

/** The true moment. Many an old PC shows the right hour, but in the wrong time zone: for half of the day its date is wrong. */
export const now = () => new Date(Date.now() + behind)
