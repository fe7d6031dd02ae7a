/** By so much a clock may be wrong without being set right: answers name whole seconds, and take a while to come. */
export const CLOSE = 120_000

/** By how many milliseconds this device's clock is behind the platform's. */
let behind = 0

/** The browser or a proxy may have kept the answer: its `Date` is from then. */
const mayBeKept = (headers: Headers) =>
  headers.has('Age') || headers.has('Last-Modified') || /max-?age=[1-9]/.test(headers.get('Cache-Control') ?? '')

/** Takes the time from an answer's `Date`, which another origin may hide. */
export function hearTime(headers: Headers) {
  if (mayBeKept(headers)) return
  const difference = Date.parse(headers.get('Date') ?? '') - Date.now()
  if (!Number.isNaN(difference)) behind = Math.abs(difference) < CLOSE ? 0 : difference
}

/** The true moment. Many an old PC shows the right hour, but in the wrong time zone: for half of the day its date is wrong. */
export const now = () => new Date(Date.now() + behind)
