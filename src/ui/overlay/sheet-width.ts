import { type CSSProperties, type KeyboardEvent, type PointerEvent, useState } from 'react'
import { remember } from '@/lib/storage'

const LEAST = 320
const MARGIN = 48
const STEP = 32

/** Sheets with the same width class share one remembered width. */
const memoryKey = (classes: string) => `sheet-w:${/max-w-\S+/.exec(classes)?.[0] ?? 'default'}`

function remembered(key: string) {
  const width = Number(localStorage.getItem(key))
  return width >= LEAST ? width : null
}

const clamp = (width: number) => Math.round(Math.max(LEAST, Math.min(width, window.innerWidth - MARGIN)))

/** A sheet's width as its user left it, and the handlers of the edge that changes it. */
export function useSheetWidth(classes = '') {
  const key = memoryKey(classes)
  const [width, setWidth] = useState(() => remembered(key))
  const style: CSSProperties | undefined = width === null ? undefined : { width, maxWidth: `calc(100vw - ${MARGIN}px)` }

  const drag = (event: PointerEvent) => {
    if (event.currentTarget.hasPointerCapture(event.pointerId)) setWidth(clamp(window.innerWidth - event.clientX))
  }
  const handle = {
    onPointerDown: (event: PointerEvent) => event.currentTarget.setPointerCapture(event.pointerId),
    onPointerMove: drag,
    onPointerUp: () => remember(key, width),
    onKeyDown: (event: KeyboardEvent) => {
      const direction = { ArrowLeft: 1, ArrowRight: -1 }[event.key]
      if (!direction) return
      event.preventDefault()
      const drawn = event.currentTarget.parentElement?.getBoundingClientRect().width || LEAST
      const next = clamp(drawn + direction * STEP)
      setWidth(next)
      remember(key, next)
    },
    onDoubleClick: () => {
      setWidth(null)
      remember(key, null)
    },
  }
  return { style, handle }
}
