import { X } from 'lucide-react'
import { useRef } from 'react'
import { Button } from '@/ui/base/button'
import { Input } from '@/ui/base/input'

interface MessageInputProps {
  /** Its place in the strip, counted from 1. */
  number: number
  value: string
  placeholder: string
  onChange: (message: string) => void
}

export function MessageInput({ number, value, placeholder, onChange }: MessageInputProps) {
  const field = useRef<HTMLInputElement>(null)
  const clear = () => {
    onChange('')
    field.current?.focus()
  }
  return (
    <div className="relative flex items-center gap-2">
      <span
        aria-hidden
        className="grid size-5 shrink-0 place-items-center rounded-full bg-muted text-small font-medium tabular-nums"
      >
        {number}
      </span>
      <Input
        ref={field}
        aria-label={`Message ${number}`}
        value={value}
        placeholder={placeholder}
        maxLength={120}
        onChange={(event) => onChange(event.target.value)}
        className={value && 'pr-10'}
      />
      {value && (
        <Button
          variant="ghost"
          size="icon"
          aria-label={`Clear message ${number}`}
          onClick={clear}
          className="absolute right-0 text-muted-text"
        >
          <X aria-hidden />
        </Button>
      )}
    </div>
  )
}
