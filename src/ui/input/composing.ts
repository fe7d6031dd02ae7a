import { type ChangeEvent, useState } from 'react'

type Typed = ChangeEvent<HTMLInputElement>

/**
 * For fields that rewrite what is typed. A phonetic keyboard composes figures, too, and writes them once more if the field
 * rewrites them meanwhile: 1250 became 122500. So the field shows what the keyboard wrote until the word has ended.
 */
export function useComposing(value: string | number, onType: (event: Typed, isComposing: boolean) => void) {
  const [composed, setComposed] = useState<string>()
  return {
    value: composed ?? value,
    onChange(event: Typed) {
      const { isComposing } = event.nativeEvent as InputEvent
      setComposed(isComposing ? event.target.value : undefined)
      onType(event, isComposing)
    },
    /** Later: whoever goes on to the next field would have this one's figure there, too. */
    onCompositionEnd: () => void setTimeout(setComposed, 0, undefined),
  }
}
