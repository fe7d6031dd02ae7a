import { LoaderCircle } from 'lucide-react'
import { useEffect, useState } from 'react'
import { stopWaiting } from '@/lib/silence'
import { LONG, sayInForm, TOO_LONG } from '@/lib/waiting'
import { Button } from '@/ui/base/button'

/** A request leaves so many milliseconds at most before its form shows that it sends. */
const HEAD_START = 500

/**
 * Stands above the buttons of whatever sends. It says when the answer takes long, and after a while lets go of it: what
 * was typed stays, and counts once when it is sent again.
 */
export function Waiting({ when }: { when: boolean }) {
  const [waited, setWaited] = useState(0)
  const [since, setSince] = useState(0)
  useEffect(() => {
    if (!when) return
    setSince(performance.now() - HEAD_START)
    const timers = [LONG, TOO_LONG].map((time) => setTimeout(setWaited, time, time))
    const stop = sayInForm()
    return () => {
      stop()
      timers.forEach(clearTimeout)
      setWaited(0)
    }
  }, [when])
  return (
    // It is there from the start, since only what changes within it is read out.
    <div role="status" className="flex basis-full! items-center gap-2 text-table text-muted-text empty:absolute">
      {waited > 0 && (
        <>
          <LoaderCircle aria-hidden className="size-4 animate-spin" />
          Waiting for an answer…
        </>
      )}
      {waited === TOO_LONG && (
        <Button variant="link" className="ml-auto" onClick={() => stopWaiting(since)}>
          Stop waiting
        </Button>
      )}
    </div>
  )
}
