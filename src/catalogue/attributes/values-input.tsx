import { X } from 'lucide-react'
import { type KeyboardEvent, useState } from 'react'
import { Badge } from '@/ui/base/badge'
import type { FieldAttributes } from '@/ui/base/field'
import { Input } from '@/ui/base/input'

interface ValuesInputProps extends FieldAttributes {
  value: string[]
  onChange: (values: string[]) => void
}

/** A list of words: Enter adds the typed one, the cross of a chip takes its word out. */
export function ValuesInput({ value, onChange, ...field }: ValuesInputProps) {
  const [typed, setTyped] = useState('')
  const addOnEnter = (event: KeyboardEvent) => {
    // The Enter that ends a word in a Bengali keyboard's list of suggestions adds nothing yet.
    if (event.key !== 'Enter' || event.nativeEvent.isComposing) return
    event.preventDefault()
    const word = typed.trim()
    if (word && !value.includes(word)) onChange([...value, word])
    setTyped('')
  }
  return (
    <div className="grid gap-2">
      <Input
        {...field}
        placeholder="Type & press Enter to add"
        enterKeyHint="enter"
        value={typed}
        onChange={({ target }) => setTyped(target.value)}
        onKeyDown={addOnEnter}
      />
      {value.length > 0 && (
        <ul className="flex flex-wrap gap-1.5">
          {value.map((word) => (
            <li key={word} className="min-w-0">
              <Badge variant="secondary" className="h-7 pr-1 text-table">
                <span className="truncate">{word}</span>
                <button
                  type="button"
                  aria-label={`Remove ${word}`}
                  onClick={() => onChange(value.filter((one) => one !== word))}
                  className="grid size-5 place-items-center rounded-full hover:bg-hover"
                >
                  <X aria-hidden />
                </button>
              </Badge>
            </li>
          ))}
        </ul>
      )}
    </div>
  )
}
