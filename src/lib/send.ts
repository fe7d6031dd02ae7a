import { useState } from 'react'
import { sayWhileWaiting } from './waiting'

/** A request that a form sends, for the pages that load before all else: they have no cache of what was read. */
export function useSend<Input, Answer>(request: (input: Input) => Promise<Answer>) {
  const [running, setRunning] = useState(0)
  const mutateAsync = async (input: Input) => {
    setRunning((count) => count + 1)
    try {
      return await sayWhileWaiting(() => request(input))
    } finally {
      setRunning((count) => count - 1)
    }
  }
  return { mutateAsync, isPending: running > 0 }
}
