import { ChevronDown, ChevronUp } from 'lucide-react'
import { flushSync } from 'react-dom'
import { Button } from '@/ui/base/button'

interface MoveButtonsProps {
  /** What moves, as in "Move slide 2 up". */
  name: string
  index: number
  count: number
  onMove: (step: -1 | 1) => void
}

/**
 * Move a row of a list. The focus goes along, so that the next press moves the same row on; the rows are list items
 * that keep their places while their contents change.
 */
export function MoveButtons({ name, index, count, onMove }: MoveButtonsProps) {
  const move = (step: -1 | 1, button: HTMLElement) => {
    const row = button.closest('li')
    flushSync(() => onMove(step))
    const place = step < 0 ? row?.previousElementSibling : row?.nextElementSibling
    const [up, down] = place?.querySelectorAll<HTMLButtonElement>('[data-move]') ?? []
    const [same, other] = step < 0 ? [up, down] : [down, up]
    ;(same?.disabled ? other : same)?.focus()
  }
  return (
    <>
      <Button
        data-move
        variant="ghost"
        size="icon-sm"
        disabled={index === 0}
        aria-label={`Move ${name} up`}
        onClick={(event) => move(-1, event.currentTarget)}
      >
        <ChevronUp aria-hidden />
      </Button>
      <Button
        data-move
        variant="ghost"
        size="icon-sm"
        disabled={index === count - 1}
        aria-label={`Move ${name} down`}
        onClick={(event) => move(1, event.currentTarget)}
      >
        <ChevronDown aria-hidden />
      </Button>
    </>
  )
}
