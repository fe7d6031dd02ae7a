import { Check, Pencil, X } from 'lucide-react'
import { type ComponentPropsWithRef, useRef, useState } from 'react'
import { flushSync } from 'react-dom'
import { useCan } from '@/lib/me'
import { Button } from '@/ui/base/button'
import { Input } from '@/ui/base/input'
import { cn } from '@/ui/cn'
import { Absent } from '@/ui/table/column-kinds'

interface CellEditorProps extends Pick<ComponentPropsWithRef<'input'>, 'inputMode' | 'placeholder'> {
  value: string
  /** Stands in the cell while there is no value. */
  unset: string
  /** What a press on the cell does. */
  title?: string
  saveLabel: string
  /** Gets what was typed. The editor stays open when it fails or answers false. */
  onSave: (text: string) => unknown
  align?: 'right'
}

/** A value of a row that is changed where it stands, by whoever may change the stock. */
export function CellEditor({ value, unset, title, saveLabel, onSave, align, ...input }: CellEditorProps) {
  const mayChange = useCan()('inventory.update')
  const [text, setText] = useState<string>()
  const [isSaving, setSaving] = useState(false)
  const cell = useRef<HTMLButtonElement>(null)
  const close = () => {
    flushSync(() => setText(undefined))
    cell.current?.focus()
  }

  const save = async () => {
    if (text === undefined) return
    setSaving(true)
    try {
      if ((await onSave(text.trim())) !== false) close()
    } catch {
      // The change itself has told why.
    } finally {
      setSaving(false)
    }
  }

  if (!mayChange) return value || <Absent />
  if (text === undefined) {
    return (
      <button
        type="button"
        title={title}
        ref={cell}
        onClick={() => setText(value)}
        className={cn(
          'group/cell -mx-2 -my-2 max-md:-my-2.5 inline-flex h-control-small items-center gap-1.5 rounded-small px-2 hover:bg-hover hover:text-heading',
          align && 'flex-row-reverse',
          !value && 'text-muted-text',
        )}
      >
        {value || unset}
        <Pencil
          aria-hidden
          className="size-3.5 text-muted-text opacity-0 group-hover/cell:opacity-100 group-focus-visible/cell:opacity-100"
        />
      </button>
    )
  }
  return (
    <span className={cn('relative -mx-2 inline-block align-top max-md:w-48 md:-my-2', align ? 'md:w-24' : 'md:w-28')}>
      <Input
        {...input}
        autoFocus
        aria-label={saveLabel.replace('Save ', '')}
        value={text}
        disabled={isSaving}
        onChange={(event) => setText(event.target.value)}
        onKeyDown={(event) => {
          if (event.key === 'Enter') void save()
          if (event.key === 'Escape') close()
        }}
        className="pl-2 max-md:pr-21 md:h-control-small md:pr-13 md:text-table"
      />
      <span className="absolute inset-y-0 right-0.5 flex items-center max-md:*:size-10 md:*:size-6">
        <Button variant="ghost" size="icon-sm" aria-label={saveLabel} loading={isSaving} onClick={save}>
          {!isSaving && <Check aria-hidden className="text-primary" />}
        </Button>
        <Button variant="ghost" size="icon-sm" aria-label="Cancel" disabled={isSaving} onClick={close}>
          <X aria-hidden />
        </Button>
      </span>
    </span>
  )
}
