import { Plus, X } from 'lucide-react'
import { type KeyboardEvent, useId, useRef, useState } from 'react'
import { holds } from '@/lib/search-match'
import { menuItemClass } from '@/ui/base/dropdown-menu'
import { fieldClass } from '@/ui/base/input'
import { cn } from '@/ui/cn'

interface TagOption<Key> {
  key: Key
  label: string
  selected: boolean
}

interface TagPickerProps<Key> {
  options: TagOption<Key>[]
  /** Picks an option, or takes it out. */
  onToggle: (key: Key) => void
  /** Gets a text that no option has. */
  onCreate: (text: string) => void
  /** After a pick the list stays closed until it is wanted again, since what comes next stands below it. */
  closesOnPick?: boolean
  placeholder?: string
  disabled?: boolean
  id?: string
  'aria-describedby'?: string
}

const isSame = (a: string, b: string) => a.toLowerCase() === b.toLowerCase()

/** Chooses several out of a short list by typing, and adds to the list on the way. */
export function TagPicker<Key extends string | number>({
  options,
  onToggle,
  onCreate,
  closesOnPick = false,
  placeholder = 'Type to add…',
  disabled = false,
  ...field
}: TagPickerProps<Key>) {
  const listId = useId()
  const box = useRef<HTMLInputElement>(null)
  const [typed, setTyped] = useState('')
  const [open, setOpen] = useState(false)
  const [highlighted, setHighlighted] = useState(-1)

  const text = typed.trim()
  const chosen = options.filter((option) => option.selected)
  const exact = options.find((option) => isSame(option.label, text))
  const found = options.filter(({ label, selected }) => !selected && holds(label, text))
  const entries = found.map(({ key, label }) => ({ label, pick: () => onToggle(key) }))
  if (text && !exact) entries.push({ label: `Create new: "${text}"`, pick: () => onCreate(text) })

  const type = (next: string) => {
    setTyped(next)
    setHighlighted(-1)
    setOpen(true)
  }
  const pick = (act: () => void) => {
    act()
    type('')
    box.current?.focus()
    setOpen(!closesOnPick)
  }
  const enter = () => {
    if (entries[highlighted]) pick(entries[highlighted].pick)
    else if (exact) pick(() => exact.selected || onToggle(exact.key))
    else if (text) pick(() => onCreate(text))
  }
  const press = (event: KeyboardEvent) => {
    // The Enter that ends a word in a Bengali keyboard's list of suggestions picks nothing yet.
    if (event.nativeEvent.isComposing) return
    if (event.key === 'Backspace' && typed === '') {
      const last = chosen.at(-1)
      if (last) onToggle(last.key)
      return
    }
    const act = {
      Enter: enter,
      Escape: () => {
        type('')
        setOpen(false)
      },
      ArrowDown: () => {
        setOpen(true)
        setHighlighted(Math.min(highlighted + 1, entries.length - 1))
      },
      ArrowUp: () => setHighlighted(Math.max(highlighted - 1, -1)),
    }[event.key]
    if (!act || (event.key === 'Escape' && !open)) return
    event.preventDefault()
    // Escape closes the list, not the panel around it.
    event.stopPropagation()
    act()
  }

  return (
    <div className="relative min-w-0">
      <div
        className={cn(
          fieldClass,
          'flex min-h-control flex-wrap items-center gap-1 px-1.5 py-1 focus-within:border-primary focus-within:ring-[3px] focus-within:ring-primary/22',
          disabled && 'border-border bg-muted text-muted-text shadow-none',
        )}
      >
        {chosen.map(({ key, label }) => (
          <Tag key={key} label={label} disabled={disabled} onRemove={() => onToggle(key)} />
        ))}
        <input
          {...field}
          ref={box}
          role="combobox"
          aria-expanded={open && entries.length > 0}
          aria-controls={listId}
          aria-activedescendant={highlighted >= 0 ? `${listId}-${highlighted}` : undefined}
          autoComplete="off"
          disabled={disabled}
          placeholder={chosen.length > 0 ? undefined : placeholder}
          value={typed}
          onChange={(event) => type(event.target.value)}
          onFocus={() => setOpen(!closesOnPick)}
          onClick={() => setOpen(true)}
          onBlur={() => setOpen(false)}
          onKeyDown={press}
          className="h-7 min-w-12 flex-1 bg-transparent px-1.5 outline-none focus-visible:outline-none"
        />
      </div>
      {open && entries.length > 0 && (
        <div
          id={listId}
          role="listbox"
          aria-label={placeholder}
          className="absolute inset-x-0 top-full z-20 mt-1 max-h-60 overflow-y-auto rounded-card bg-card p-1 shadow-float"
        >
          {entries.map(({ label, pick: act }, place) => (
            <button
              key={label}
              type="button"
              role="option"
              id={`${listId}-${place}`}
              aria-selected={place === highlighted}
              tabIndex={-1}
              // The box keeps the focus, or the list would close before the press has ended.
              onPointerDown={(event) => event.preventDefault()}
              onMouseDown={(event) => event.preventDefault()}
              onClick={() => pick(act)}
              className={cn(
                menuItemClass,
                'w-full text-start hover:bg-muted md:min-h-9',
                place === highlighted && 'bg-muted text-heading',
                place === found.length && 'text-primary',
              )}
            >
              {place === found.length ? <Plus aria-hidden /> : null}
              <span className="min-w-0 flex-1 truncate">
                {place < found.length ? <Match label={label} part={text} /> : label}
              </span>
            </button>
          ))}
        </div>
      )}
    </div>
  )
}

interface TagProps {
  label: string
  disabled: boolean
  onRemove: () => void
}

const Tag = ({ label, disabled, onRemove }: TagProps) => (
  <span className="inline-flex h-8 max-w-full items-center rounded-small bg-secondary pl-2 text-table font-medium text-heading md:h-[1.625rem]">
    <span className="truncate">{label}</span>
    <button
      type="button"
      aria-label={`Remove ${label}`}
      disabled={disabled}
      onClick={onRemove}
      className="grid h-full w-8 shrink-0 place-items-center text-muted-text hover:text-heading md:w-6"
    >
      <X aria-hidden className="size-3" />
    </button>
  </span>
)

/** An option with the typed part in bold. */
function Match({ label, part }: { label: string; part: string }) {
  const start = label.toLowerCase().indexOf(part.toLowerCase())
  if (!part || start < 0) return label
  const end = start + part.length
  return (
    <>
      {label.slice(0, start)}
      <b className="font-semibold text-heading">{label.slice(start, end)}</b>
      {label.slice(end)}
    </>
  )
}
