import { useQueryClient } from '@tanstack/react-query'
import { RefreshCw } from 'lucide-react'
import { type ReactNode, type TouchEvent, useRef, useState } from 'react'
import { cn } from '@/ui/cn'

const PHONE = 768
const FARTHEST = 96
const FAR_ENOUGH = 64
const LEAST_TIME = 450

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
  const start = useRef<number | null>(null)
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

  const begin = (event: TouchEvent) => {
    // What lies over the page, such as a sheet, is a part of it for React alone.
    const onPage = event.currentTarget.contains(event.target as Node) && event.currentTarget.scrollTop <= 0
    if (window.innerWidth < PHONE && !refreshing && onPage) start.current = event.touches[0].clientY
  }
  const move = (event: TouchEvent) => {
    if (start.current === null) return
    const drag = event.touches[0].clientY - start.current
    if (drag <= 0 || event.currentTarget.scrollTop > 0) snapBack()
    else draw(Math.min(FARTHEST, drag / 2), false)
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
        <RefreshCw className={cn('size-4', refreshing && 'animate-spin')} strokeWidth={1.75} />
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
