import { hearTime } from '@/lib/clock'

/** When every test begins: a Wednesday afternoon in Dhaka, far from any midnight, month's end or new year. */
const START = Date.parse('2026-03-11T15:00:00+06:00')

const RealDate = Date
let ahead = 0

/** The browser's date, at another moment. It goes on ticking, so that what waits for time still gets it. */
class TestDate extends RealDate {
  constructor(...values: [] | [value: number]) {
    super(...((values.length ? values : [TestDate.now()]) as [number]))
  }

  static override now = () => RealDate.now() + ahead

  /** Dates that the browser itself makes count too. */
  static [Symbol.hasInstance] = (value: unknown) => Object.prototype.toString.call(value) === '[object Date]'
}

/** Sets the clock back to the moment at which every test begins. */
export function restartClock() {
  ahead = START - RealDate.now()
  window.Date = TestDate as DateConstructor
  // The page may have heard of another time in the test before.
  hearTime(new Headers({ Date: new Date(START).toUTCString() }), START + 1000)
}

/**
 * Gives the browser its own date back. The runner names what it loads anew for each test file after the moment: at one
 * that has been before, it would take the old copy, and leave out what must run before every file.
 */
export function stopClock() {
  window.Date = RealDate
}
