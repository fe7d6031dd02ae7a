import { useEffect, useEffectEvent, useRef, useState } from 'react'

/** Stands unseen after the last entry, and asks for more when it comes near: a new one after each part. */
export function EndMark({ onReach }: { onReach: () => void }) {
  const mark = useRef<HTMLDivElement>(null)
  const reach = useEffectEvent(onReach)
  useEffect(() => {
    if (!mark.current) return
    const watch = new IntersectionObserver((seen) => seen.at(-1)?.isIntersecting && reach())
    watch.observe(mark.current)
    return () => watch.disconnect()
  }, [])
  return (
    // It reaches up over the last entries, so that the next ones stand before they are scrolled to.
    <div className="relative">
      <div ref={mark} className="pointer-events-none absolute bottom-0 h-75 w-px" />
    </div>
  )
}

const PART = 50

/** Of a long list only what has been scrolled to: the first ones, then fifty more each time. `end` stands after them. */
export function useScrolledTo<Entry>(entries: Entry[], first = PART) {
  const [count, setCount] = useState(first)
  const end = count < entries.length && <EndMark key={count} onReach={() => setCount(count + PART)} />
  return [entries.slice(0, count), end] as const
}
