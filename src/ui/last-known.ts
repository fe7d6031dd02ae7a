import { useState } from 'react'

/** The latest answer of a read whose question changes: what it says stays on screen until the next one has come. */
export function useLastKnown<Data>(data: Data | undefined) {
  const [known, setKnown] = useState(data)
  if (data !== undefined && data !== known) setKnown(data)
  return data ?? known
}

/**
 * A read's first answer is still under way, and nothing has gone wrong so far. What would be moved by it may stay
 * `invisible` until then: its own reads are under way meanwhile.
 */
export const isFirstWait = ({ isPending, failureCount }: { isPending: boolean; failureCount: number }) =>
  isPending && failureCount === 0
