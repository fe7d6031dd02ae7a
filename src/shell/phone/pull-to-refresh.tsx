import { useQueryClient } from '@tanstack/react-query'
import { RefreshCw } from 'lucide-react'
import { type ReactNode, type TouchEvent, useRef, useState } from 'react'
import { cn } from '@/ui/cn'

const PHONE = 768
const FARTHEST = 96
const FAR_ENOUGH = 64
const LEAST_TIME = 450

/** Whether what lies under the finger moves by itself: it has been scrolled down, or is there to be dragged. */
function movesByItself(touched: Element, pane: Element) {
  for (let part: Element | null = touched; part && part !== pane; part = part.parentElement) {
    if (part.scrollTop > 0 || getComputedStyle(part).touchAction === 'none') return true
  }
  return false
}

interface PullToRefreshProps {
  /** The element that scrolls. */
  paneRef: React.RefObject<HTMLElement | null>
  children: ReactNode
}

/** The page's pane. On a phone, pulling it down from its top reads everything on screen again. */
export function PullToRefresh({ paneRef, children }: PullToRefreshProps) {
  const cache = useQueryClient()
  const indicator = useRef<HTMLDivElement>(null)
  const content = useRef<HTMLDivElement>(null)
  const start = useRef<React.Touch | null>(null)
  const distance = useRef(0)
  const [refreshing, setRefreshing] = useState(false)

  /** Moves page and indicator without a render: this runs with every movement of the finger. */
  const draw = (pulled: number, animated: boolean) => {
    distance.current = pulled
    const transition = animated ? 'transform 220ms ease-out, opacity 220ms ease-out' : 'none'
    if (content.current) {
      Object.assign(content.current.style, { transition, transform: pulled ? `translateY(${pulled}px)` : '' })
    }
    if (indicator.current) {
      Object.assign(indicator.current.style, {
        transition,
        transform: `translateY(${pulled}px) rotate(${pulled * 3}deg)`,
        opacity: Math.min(1, pulled / FAR_ENOUGH),
      })
    }
  }
  const snapBack = () => {
    start.current = null
    draw(0, true)
  }

  const begin = ({ currentTarget: pane, target, touches }: TouchEvent) => {
    // Two fingers zoom.
    if (touches.length > 1) return start.current && snapBack()
    // What lies over the page, such as a sheet, is a part of it for React alone.
    const onPage = pane.contains(target as Node) && pane.scrollTop <= 0 && !movesByItself(target as Element, pane)
    if (window.innerWidth < PHONE && !refreshing && onPage) start.current = touches[0]
  }
  const move = ({ currentTarget: pane, touches }: TouchEvent) => {
    if (start.current === null) return
    const down = touches[0].clientY - start.current.clientY
    // A strip of tabs is swiped sideways, never quite level.
    const isSideways = distance.current === 0 && Math.abs(touches[0].clientX - start.current.clientX) > down
    if (down <= 0 || isSideways || pane.scrollTop > 0) snapBack()
    else draw(Math.min(FARTHEST, down / 2), false)
  }
  const end = async () => {
    if (start.current === null) return
    if (distance.current < FAR_ENOUGH) return snapBack()
    start.current = null
    setRefreshing(true)
    draw(FAR_ENOUGH, true)
    await Promise.allSettled([
      cache.refetchQueries({ type: 'active' }),
      new Promise((resolve) => setTimeout(resolve, LEAST_TIME)),
    ])
    setRefreshing(false)
    snapBack()
  }

  return (
    <main
      id="page"
      ref={paneRef as React.RefObject<HTMLElement>}
      onTouchStart={begin}
      onTouchMove={move}
      onTouchEnd={end}
      onTouchCancel={() => start.current !== null && snapBack()}
      className="relative min-h-0 flex-1 overflow-y-auto overscroll-contain rounded-t-card md:mr-4 md:mb-4 md:rounded-card"
    >
      <div
        ref={indicator}
        aria-hidden
        className="absolute inset-x-0 -top-11 mx-auto grid size-9 place-items-center rounded-full bg-card text-brand opacity-0 shadow-float md:hidden"
      >
        <RefreshCw className={cn('size-4', refreshing && 'animate-spin')} />
      </div>
      <div
        ref={content}
        className="min-h-full rounded-card bg-card px-3 pt-4 pb-4 max-md:rounded-b-none md:px-6 md:pt-5 md:pb-6"
      >
        {children}
        {/* What stands in the corner covers nothing at the page's end. */}
        <div aria-hidden className="hidden h-10 in-data-[launcher=in-corner]:block md:h-14" />
        {/* The bottom bar lies over the page, never over its end. */}
        <div aria-hidden className="h-[calc(5.75rem+env(safe-area-inset-bottom))] md:hidden" />
      </div>
    </main>
  )
}
