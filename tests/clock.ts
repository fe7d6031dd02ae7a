/** When every test begins: a Wednesday afternoon in Dhaka, far from any midnight, month's end or new year. */
const START = Date.parse('2026-03-11T15:00:00+06:00')

const RealDate = Date
let ahead = 0
let isLoading = false
let asked = 0

/**
 * The runner names what it loads anew for each test file after the moment. At a moment that has been before, it would
 * take the old copy and leave out what must run before every file: so while files load, no two moments are the same.
 */
const fraction = () => (isLoading ? (asked++ % 1000) / 1000 : 0)

/** The browser's date, at another moment. It goes on ticking, so that what waits for time still gets it. */
class TestDate extends RealDate {
  constructor(...values: [] | [value: number]) {
    super(...((values.length ? values : [TestDate.now()]) as [number]))
  }

  static override now = () => RealDate.now() + ahead + fraction()

  /** Dates that the browser itself makes count too. */
  static [Symbol.hasInstance] = (value: unknown) => Object.prototype.toString.call(value) === '[object Date]'
}

/** Sets the clock back to the moment at which every test begins. */
export function restartClock({ loading = false } = {}) {
  isLoading = loading
  ahead = START - RealDate.now()
  window.Date = TestDate as DateConstructor
}

export function stopClock() {
  window.Date = RealDate
}
