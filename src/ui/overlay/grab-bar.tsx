import { type PointerEvent, useRef } from 'react'
import { parts } from './parts'

const FAR_ENOUGH = 80

/** A phone that is turned in the middle of a pull leaves no panel half-way down. */
const letGoAtEnd = (bar: HTMLElement | null) => {
  const panel = bar?.parentElement
  return () => void panel?.style.removeProperty('transform')
}

/** The bar at a drawer's top edge: pulled down far enough, it closes the drawer. */
export function GrabBar() {
  const close = useRef<HTMLButtonElement>(null)
  const start = useRef<number | null>(null)

  const pulled = (event: PointerEvent) => (start.current === null ? 0 : Math.max(0, event.clientY - start.current))
  const draw = (event: PointerEvent, distance: number) => {
    const panel = event.currentTarget.parentElement
    if (panel) panel.style.transform = distance ? `translateY(${distance}px)` : ''
  }

  return (
    <>
      <div
        ref={letGoAtEnd}
        aria-hidden
        data-grab-bar
        className="absolute inset-x-16 top-0 z-10 flex h-4 touch-none justify-center pt-2"
        onPointerDown={(event) => {
          start.current = event.clientY
          event.currentTarget.setPointerCapture(event.pointerId)
        }}
        onPointerMove={(event) => draw(event, pulled(event))}
        onPointerUp={(event) => {
          if (pulled(event) > FAR_ENOUGH) close.current?.click()
          start.current = null
          draw(event, 0)
        }}
        onPointerCancel={(event) => {
          start.current = null
          draw(event, 0)
        }}
      >
        <span className="h-1 w-9 rounded-full bg-border-strong" />
      </div>
      <parts.Dialog.Close ref={close} aria-hidden tabIndex={-1} className="hidden" />
    </>
  )
}
