/*
 * A row of category buttons that a mouse can drag sideways, while touch keeps the browser's own
 * scrolling. A press notes where it began, moves beyond the slack turn it into a drag, and the
 * click that follows a drag is stopped before it reaches a button. The state lives in refs, so
 * dragging draws nothing anew.
 */
import { type MouseEvent, type PointerEvent, useRef } from 'react'
import { cn } from '@/ui/cn'

interface CategoryStripProps {
  /** Their names, "All" first. */
  categories: string[]
  value: string
  onChange: (category: string) => void
}

/** A press moves further than this before it counts as dragging. */
const SLACK = 4

/** The categories in one row, which a finger scrolls and a mouse drags. */
export function CategoryStrip({ categories, value, onChange }: CategoryStripProps) {
  const press = useRef<{ x: number; scroll: number }>(null)
  const dragged = useRef(false)

  const begin = ({ pointerType, clientX, currentTarget }: PointerEvent<HTMLElement>) => {
    // Cleared at the next press and not at the end of a drag, because the click comes after the
    // pointer is released and still has to see it.
    dragged.current = false
    if (pointerType === 'mouse') press.current = { x: clientX, scroll: currentTarget.scrollLeft }
  }
  const move = ({ clientX, pointerId, currentTarget }: PointerEvent<HTMLElement>) => {
    if (!press.current) return
    const way = clientX - press.current.x
    if (!dragged.current && Math.abs(way) > SLACK) {
      dragged.current = true
      // From here on the moves arrive even when the mouse is outside the strip. Captured at the
      // press already, a plain click could miss its button.
      currentTarget.setPointerCapture(pointerId)
    }
    // Pressed at 300 with the strip at 50, then moved to 260: the way is -40, and the strip
    // scrolls to 90.
    if (dragged.current) currentTarget.scrollLeft = press.current.scroll - way
  }
  const end = () => {
    press.current = null
  }
  /** The click that ends a drag chooses nothing; one by keyboard is never such. */
  const dropDragClick = (event: MouseEvent) => {
    // Runs in the capture phase, ahead of the button's own handler. A click made by keyboard has a
    // detail of 0 and passes, even if the last press was a drag.
    if (dragged.current && event.detail > 0) event.stopPropagation()
  }

  return (
    <fieldset
      aria-label="Categories"
      onPointerDown={begin}
      onPointerMove={move}
      onPointerUp={end}
      onPointerCancel={end}
      onPointerLeave={end}
      onClickCapture={dropDragClick}
      className={cn(
        'flex min-w-0 shrink-0 gap-1.5 overflow-x-auto p-3 pr-10 [scrollbar-width:none]',
        'mask-[linear-gradient(to_left,transparent,#000_2.5rem)]',
      )}
    >
      {categories.map((category) => (
        <button
          key={category}
          type="button"
          aria-pressed={category === value}
          onClick={() => onChange(category)}
          className={cn(
            'h-control-small shrink-0 rounded-control border px-3 text-table font-medium whitespace-nowrap',
            category === value
              ? 'border-transparent bg-brand-gradient bg-origin-border text-brand-foreground'
              : 'border-border-strong text-heading hover:bg-muted',
          )}
        >
          {category}
        </button>
      ))}
    </fieldset>
  )
}
