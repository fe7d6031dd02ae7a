/** By how many milliseconds this device's clock is behind the platform's. */
let behind = 0

/** The browser or a proxy may have kept the answer: its `Date` is from then. */
const mayBeKept = (headers: Headers) =>
  headers.has('Age') || headers.has('Last-Modified') || /max-?age=[1-9]/.test(headers.get('Cache-Control') ?? '')

/**
 * Takes the time from an answer's `Date`, which another origin may hide. It names a whole second somewhere between question
 * and answer, so the clock is set right only by as much as it must be wrong.
 */
export function hearTime(headers: Headers, askedAt = Date.now()) {
  const told = Date.parse(headers.get('Date') ?? '')
  if (Number.isNaN(told) || mayBeKept(headers)) return
  behind = Math.min(Math.max(behind, told - Date.now()), told + 1000 - askedAt)
}

/** The true moment. Many an old PC shows the right hour, but in the wrong time zone: for half of the day its date is wrong. */
export const now = () => new Date(Date.now() + behind)
