import { type KeyboardEvent, useEffect, useEffectEvent, useState } from 'react'
import { type ComboboxOption, findNamed } from './options'

/** Is called like no entry. */
const NOTHING = '+nothing'

interface HighlightOptions {
  typed: string
  /** The entries that may be taken, in their order: none that was found for an earlier text. */
  entries: Pick<ComboboxOption, 'value' | 'label' | 'names'>[]
  /** What was found for the typed text is still to come. */
  isWaiting: boolean
  onChoose: (value: string) => void
}

/**
 * Which entry of a list is highlighted while its user types: the first, until he moves. Whoever presses Enter before the
 * answer is here hasn't seen what he takes, so he gets the entry that is called exactly as he typed, or none.
 */
export function useHighlight({ typed, entries, isWaiting, onChoose }: HighlightOptions) {
  const [moved, setMoved] = useState({ typed, value: '' })
  const [sent, setSent] = useState<string>()
  const isHere = moved.typed === typed && entries.some(({ value }) => value === moved.value)
  const value = isHere ? moved.value : (entries[0]?.value ?? NOTHING)

  const take = useEffectEvent(() => {
    const meant = sent === typed && findNamed(entries, typed)
    setSent(undefined)
    if (meant) onChoose(meant.value)
  })
  useEffect(() => {
    if (sent !== undefined && !isWaiting) take()
  }, [sent, isWaiting])

  return {
    value,
    onValueChange: (next: string) => setMoved({ typed, value: next }),
    onKeyDown: (event: KeyboardEvent) => {
      if (event.key !== 'Enter' || event.nativeEvent.isComposing) return
      if (isWaiting && value === NOTHING && typed.trim()) setSent(typed)
    },
  }
}
