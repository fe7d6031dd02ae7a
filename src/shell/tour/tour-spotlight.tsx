import { useEffect, useRef } from 'react'

const MARGIN = 6

/** Dims everything but one element, and follows it. Presses go through, so that the page stays usable. */
export function TourSpotlight({ anchor }: { anchor: HTMLElement }) {
  const frame = useRef<HTMLDivElement>(null)
  useEffect(() => {
    let waiting = 0
    const draw = () => {
      waiting = 0
      const { left, top, width, height } = anchor.getBoundingClientRect()
      Object.assign(frame.current?.style ?? {}, {
        left: `${left - MARGIN}px`,
        top: `${top - MARGIN}px`,
        width: `${width + 2 * MARGIN}px`,
        height: `${height + 2 * MARGIN}px`,
      })
    }
    const follow = () => {
      waiting ||= requestAnimationFrame(draw)
    }
    draw()
    const observer = new ResizeObserver(follow)
    observer.observe(anchor)
    window.addEventListener('scroll', follow, { capture: true, passive: true })
    window.addEventListener('resize', follow)
    return () => {
      cancelAnimationFrame(waiting)
      observer.disconnect()
      window.removeEventListener('scroll', follow, { capture: true })
      window.removeEventListener('resize', follow)
    }
  }, [anchor])
  return (
    <div
      ref={frame}
      aria-hidden
      className="pointer-events-none fixed z-40 rounded-card shadow-[0_0_0_3px_var(--brand-light),0_0_0_9999px_rgb(10_21_44/62%)] transition-[left,top,width,height] duration-200"
    />
  )
}
