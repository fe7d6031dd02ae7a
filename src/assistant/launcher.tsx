import { LoaderCircle, Sparkles } from 'lucide-react'
import { type PointerEvent, useEffect, useRef, useState } from 'react'
import { cn } from '@/ui/cn'
import { useIsMobile } from '@/ui/media-query'
import { useCorner } from './launcher-corner'
import { clampPlace, type Place, snapPlace, storedPlace, storePlace } from './launcher-place'

const SIZE = 56
/** A finger that means to press moves a little, too. */
const STILL = 5

interface Drag {
  from: Place
  pointer: Place
  /** Where it is by now, once it has really moved. */
  to?: Place
}

interface AssistantLauncherProps {
  isOpen: boolean
  /** An answer is under way. */
  isBusy: boolean
  onOpen: () => void
}

/** The round button over every page. It can be dragged out of the way, and stays where it was put. */
export function AssistantLauncher({ isOpen, isBusy, onOpen }: AssistantLauncherProps) {
  const [place, setPlace] = useState(storedPlace)
  const [isDragged, setIsDragged] = useState(false)
  const drag = useRef<Drag | null>(null)
  const hasJustMoved = useRef(false)
  const usualBottom = useIsMobile() ? 84 : 24
  const bottom = useCorner(place === null, { bottom: usualBottom, height: SIZE })

  useEffect(() => {
    const stayInside = () => setPlace((now) => now && clampPlace(now))
    window.addEventListener('resize', stayInside)
    return () => window.removeEventListener('resize', stayInside)
  }, [])

  const press = (event: PointerEvent<HTMLButtonElement>) => {
    event.currentTarget.setPointerCapture(event.pointerId)
    const { left, top } = event.currentTarget.getBoundingClientRect()
    drag.current = { from: { x: left, y: top }, pointer: { x: event.clientX, y: event.clientY } }
    hasJustMoved.current = false
  }
  const move = ({ clientX, clientY }: PointerEvent) => {
    if (!drag.current) return
    const { from, pointer, to } = drag.current
    const [right, down] = [clientX - pointer.x, clientY - pointer.y]
    if (!to && Math.hypot(right, down) <= STILL) return
    drag.current.to = clampPlace({ x: from.x + right, y: from.y + down })
    setIsDragged(true)
    setPlace(drag.current.to)
  }
  const release = () => {
    const to = drag.current?.to
    if (to) {
      // The click that ends a drag opens nothing.
      hasJustMoved.current = true
      const rest = snapPlace(to)
      setPlace(rest)
      storePlace(rest)
    }
    drag.current = null
    setIsDragged(false)
  }
  const click = () => {
    if (!hasJustMoved.current) onOpen()
    hasJustMoved.current = false
  }

  const Icon = isBusy ? LoaderCircle : Sparkles
  return (
    <button
      type="button"
      aria-label="Open the AI assistant"
      title="Open the AI assistant"
      inert={isOpen}
      onPointerDown={press}
      onPointerMove={move}
      onLostPointerCapture={release}
      onClick={click}
      style={place ? { left: place.x, top: place.y } : { bottom: bottom ?? undefined }}
      className={cn(
        'fixed z-30 grid size-14 touch-none place-items-center rounded-full border-2 border-white bg-brand text-brand-foreground shadow-float',
        !place && 'right-4 bottom-[calc(84px+env(safe-area-inset-bottom))] md:right-6 md:bottom-6',
        isDragged ? 'scale-110 cursor-grabbing' : 'transition-[left,top,scale,opacity] duration-300 hover:scale-110',
        isOpen && 'pointer-events-none scale-0 opacity-0',
      )}
    >
      <span aria-hidden className="absolute inset-0 -z-10 animate-halo rounded-full bg-brand/40" />
      <Icon aria-hidden className={cn('size-6', isBusy ? 'animate-spin' : 'animate-bob')} strokeWidth={1.75} />
    </button>
  )
}
