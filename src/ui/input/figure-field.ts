import { type FocusEvent, type KeyboardEvent, useRef } from 'react'
import { plainFigure } from '@/lib/digits'

interface FigureField {
  /** Keeps of a typed text what may stand in the field. */
  clean: (typed: string) => string
  /** The text as the field leaves it, within its bounds. */
  finish: (text: string) => string
  onChange: (text: string) => void
  onFocus?: (event: FocusEvent<HTMLInputElement>) => void
  onKeyDown?: (event: KeyboardEvent<HTMLInputElement>) => void
}

/** What the fields for amounts and for counts have in common while somebody types. */
export function useFigureField({ clean, finish, onChange, onFocus, onKeyDown }: FigureField) {
  const textOf = (typed: string) => clean(plainFigure(typed))
  /** Whoever comes back from another window goes on where he was. */
  const isOnlyAway = useRef(false)
  return {
    /** Cleans what stands in the field, and leaves the caret where it was: at the end, the next digit would go astray. */
    read(field: HTMLInputElement, isComposing = false) {
      const text = textOf(field.value)
      if (text !== field.value && !isComposing) {
        const caret = textOf(field.value.slice(0, field.selectionStart ?? undefined)).length
        field.value = text
        field.setSelectionRange(caret, caret)
      }
      return text
    },
    leave(field: HTMLInputElement) {
      isOnlyAway.current = document.activeElement === field
      return finish(textOf(field.value))
    },
    events: {
      /** A figure that stands there already is marked, so that the next one replaces it. */
      onFocus(event: FocusEvent<HTMLInputElement>) {
        if (!isOnlyAway.current) event.currentTarget.select()
        isOnlyAway.current = false
        onFocus?.(event)
      },
      /** Enter sends the form before the field is left. */
      onKeyDown(event: KeyboardEvent<HTMLInputElement>) {
        if (event.key === 'Enter' && !event.nativeEvent.isComposing) {
          const { value } = event.currentTarget
          const text = finish(textOf(value))
          if (text !== value) onChange(text)
        }
        onKeyDown?.(event)
      },
    },
  }
}
