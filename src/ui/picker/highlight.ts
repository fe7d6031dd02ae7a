import { type KeyboardEvent, useEffect, useEffectEvent, useState } from 'react'
import { type ComboboxOption, namedSo } from './options'

/** Is called like no entry. */
const NOTHING = '+nothing'

interface HighlightOptions {
  typed: string
  /** The entries that may be taken, in their order: none that was found for an earlier text. */
  entries: Pick<ComboboxOption, 'value' | 'label' | 'names'>[]
  /** What was found for the typed text is still to come. */
  isWaiting: boolean
  onChoose: (value: string) => void
  /** Of several that are called as was typed, none is taken before the user has moved to it. */
  asksWhich?: boolean
}

/**
 * Which entry of a list is highlighted while its user types: the first, until he moves. Whoever presses Enter before the
 * answer is here hasn't seen what he takes, so he gets the entry that is called exactly as he typed, or none.
 */
export function useHighlight({ typed, entries, isWaiting, onChoose, asksWhich }: HighlightOptions) {
  const [moved, setMoved] = useState({ typed, value: '' })
  const [sent, setSent] = useState<string>()
  const isHere = moved.typed === typed && entries.some(({ value }) => value === moved.value)
  const isOpen = asksWhich && typed.trim() && namedSo(entries, typed).length > 1
  const value = isHere ? moved.value : (!isOpen && entries[0]?.value) || NOTHING

  const take = useEffectEvent(() => {
    const meant = sent === typed ? namedSo(entries, typed) : []
    setSent(undefined)
    if (meant.length === 1) onChoose(meant[0].value)
  })
  useEffect(() => {
    if (sent !== undefined && !isWaiting) take()
  }, [sent, isWaiting])

  return {
    value,
    onValueChange: (next: string) => setMoved({ typed, value: next }),
    onKeyDown: (event: KeyboardEvent) => {
      if ((event.key === 'ArrowDown' || event.key === 'ArrowUp') && value === NOTHING) {
        // The list itself would begin above them, or among those that it still shows for an earlier text.
        event.preventDefault()
        if (entries.length > 0) setMoved({ typed, value: entries[0].value })
      }
      if (event.key !== 'Enter' || event.nativeEvent.isComposing) return
      if (isWaiting && value === NOTHING && typed.trim()) setSent(typed)
    },
  }
}
