import { LoaderCircle, Sparkles } from 'lucide-react'
import { type PointerEvent, useEffect, useReducer, useRef, useState, useSyncExternalStore } from 'react'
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

function onFocusChange(changed: () => void) {
  const changes = ['focusin', 'focusout']
  for (const change of changes) document.addEventListener(change, changed)
  return () => {
    for (const change of changes) document.removeEventListener(change, changed)
  }
}

const isTyping = () => document.activeElement?.matches('input, textarea, [contenteditable=true]') ?? false

interface AssistantLauncherProps {
  isOpen: boolean
  /** An answer is under way. */
  isBusy: boolean
  onOpen: () => void
}

/** The round button over every page. It can be dragged out of the way, and stays where it was put. */
export function AssistantLauncher({ isOpen, isBusy, onOpen }: AssistantLauncherProps) {
  const [wanted, setWanted] = useState(storedPlace)
  const [, drawAgain] = useReducer((count: number) => count + 1, 0)
  const [isDragged, setIsDragged] = useState(false)
  const drag = useRef<Drag | null>(null)
  const hasJustMoved = useRef(false)
  const isPhone = useIsMobile()
  const usualBottom = isPhone ? 84 : 24
  const bottom = useCorner(wanted === null, { bottom: usualBottom, height: SIZE })

  // A keyboard, or a turned phone, leaves it less room for a while only.
  const place = wanted && clampPlace(wanted)
  useEffect(() => {
    window.addEventListener('resize', drawAgain)
    return () => window.removeEventListener('resize', drawAgain)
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
    setWanted(drag.current.to)
  }
  const release = () => {
    const to = drag.current?.to
    if (to) {
      // The click that ends a drag opens nothing.
      hasJustMoved.current = true
      const rest = snapPlace(to)
      setWanted(rest)
      storePlace(rest)
    }
    drag.current = null
    setIsDragged(false)
  }
  const click = () => {
    if (!hasJustMoved.current) onOpen()
    hasJustMoved.current = false
  }

  // Above a phone's keyboard there is only room for the field, whose amount would end below it.
  const isAway = useSyncExternalStore(onFocusChange, isTyping) && isPhone
  const isHidden = isOpen || isAway
  const Icon = isBusy ? LoaderCircle : Sparkles
  return (
    <button
      type="button"
      aria-label="Open the AI assistant"
      title="Open the AI assistant"
      inert={isHidden}
      onPointerDown={press}
      onPointerMove={move}
      onLostPointerCapture={release}
      onClick={click}
      style={place ? { left: place.x, top: place.y } : { bottom: bottom ?? undefined }}
      className={cn(
        'fixed z-30 grid size-14 touch-none place-items-center rounded-full border-2 border-white bg-brand text-brand-foreground shadow-float',
        !place && 'right-4 bottom-[calc(84px+env(safe-area-inset-bottom))] md:right-6 md:bottom-6',
        isDragged ? 'scale-110 cursor-grabbing' : 'transition-[left,top,scale,opacity] duration-300 hover:scale-110',
        isHidden && 'pointer-events-none scale-0 opacity-0',
      )}
    >
      <span aria-hidden className="absolute inset-0 -z-10 animate-halo rounded-full bg-brand/40" />
      <Icon aria-hidden className={cn('size-6', isBusy ? 'animate-spin' : 'animate-bob')} />
    </button>
  )
}
