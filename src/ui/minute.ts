import { useSyncExternalStore } from 'react'
import { now } from '@/lib/clock'
import { createListeners } from '@/lib/listeners'

const { subscribe, tell } = createListeners()
let minutes: number | undefined

/** As the clock turns: discounts and days end then. */
const waitForMinute = () =>
  setTimeout(
    () => {
      count()
      waitForMinute()
    },
    60_000 - (now().getTime() % 60_000),
  )

function count() {
  minutes = (minutes ?? 0) + 1
  tell()
}

/** Calls every minute, and when somebody looks at the page again, which has slept meanwhile. Answers the way to stop. */
export function onMinute(listener: () => void) {
  if (minutes === undefined) {
    minutes = 0
    waitForMinute()
    document.addEventListener('visibilitychange', count)
  }
  return subscribe(listener)
}

const passed = () => minutes ?? 0

/** Draws the calling component again with every minute, for what tells how long ago something was. */
export const useMinute = () => useSyncExternalStore(onMinute, passed, passed)
