import { useLayoutEffect, useRef } from 'react'

/** Always the value of the last drawing, for functions that outlive it. */
export function useLatestValue<T>(value: T) {
  const latest = useRef(value)
  useLayoutEffect(() => {
    latest.current = value
  })
  return latest
}
