/*
 * Lets the user tick labels in a searchable popover and shows the chosen ones as chips below the
 * trigger. The chosen ids belong to the owner: an entry, the Enter key and a chip all go through
 * one toggle, which hands the owner a new array. What is typed lives here and narrows the labels
 * before they reach the list, because GuidedCommand does no filtering of its own. The highlight
 * hook gets the same narrowed labels, so the keyboard and the drawn entries agree.
 */
import { Check, Plus } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import type { Right } from '@/lib/rights'
import { holds } from '@/lib/search-match'
import { Can } from '@/ui/base/can'
import { LoadFailed } from '@/ui/base/load-failed'
import type { PartRead } from '@/ui/base/part-read'
import { Popover, PopoverContent, PopoverTrigger } from '@/ui/overlay/popover'
import { toggled } from '@/ui/toggled'
import { CommandEmpty, CommandInput, CommandItem, CommandList, GuidedCommand } from './command'
import { useHighlight } from './highlight'
import { PickerTrigger } from './picker-trigger'

interface LabelPickerProps<Label> {
  /**
   * The data is undefined until the first answer, and then the picker works with an empty list.
   */
  read: PartRead & { data: { data: Label[] } | undefined }
  /** Ids, in the order in which they were chosen. */
  value: number[]
  onChange: (ids: number[]) => void
  /**
   * Goes straight into the CSS background of the dot before the name.
   */
  colorOf: (label: Label) => string
  /** Stands at the end of the label's entry. */
  noteOf?: (label: Label) => ReactNode
  /** A chosen label below the field, with the way to take it away. */
  chip: (label: Label, onRemove: () => void) => ReactNode
  /**
   * Shows when the list has no entry to draw and the read isn't pending, so also when the typed
   * text fits no label.
   */
  emptyText?: string
  placeholder?: string
  /**
   * Gets neither the typed text nor a place in the selection: the owner has to add the new id to
   * the value himself.
   */
  onCreateNew: () => void
  /** What making a label needs. */
  createRight: Right
  id?: string
}

/** Coloured labels that group records. Several can be chosen, and new ones made on the way. */
export function LabelPicker<Label extends { id: number; name: string }>({
  read,
  value,
  onChange,
  colorOf,
  noteOf,
  chip,
  emptyText = 'No labels.',
  placeholder = 'Select labels…',
  onCreateNew,
  createRight,
  ...field
}: LabelPickerProps<Label>) {
  const [open, setOpen] = useState(false)
  const [typed, setTyped] = useState('')
  const labels = read.data?.data ?? []
  // Follows the order of the read, not that of the value. An id without a label in the list gets
  // no chip and isn't counted, yet it stays in the value: with ids 4 and 9 and only label 4 read,
  // the trigger says "1 selected".
  const chosen = labels.filter((label) => value.includes(label.id))
  const toggle = (id: number) => onChange(toggled(value, id))
  const found = labels.filter((label) => holds(label.name, typed))
  // The entries carry no names, so an Enter pressed while the read is pending is matched against
  // the label's name. It waits for the answer, and takes a label if the text is still the same and
  // exactly one is called so.
  const highlight = useHighlight({
    typed,
    entries: found.map(({ id, name }) => ({ value: String(id), label: name })),
    isWaiting: read.isPending,
    // The list knows its entries by text, the owner by number: "7" becomes 7 again.
    onChoose: (id) => toggle(Number(id)),
  })
  // Runs on opening and on closing. The text is held outside the popover, so without the reset an
  // old search would still narrow the next opening.
  const show = (next: boolean) => {
    setOpen(next)
    setTyped('')
  }
  return (
    <div className="grid min-w-0 grid-cols-1 gap-1.5">
      <Popover open={open} onOpenChange={show}>
        <PopoverTrigger>
          <PickerTrigger
            {...field}
            chosen={chosen.length > 0 && `${chosen.length} selected`}
            placeholder={placeholder}
            aria-expanded={open}
          />
        </PopoverTrigger>
        <PopoverContent align="start" aria-label="Labels" className="w-(--radix-popover-trigger-width) p-0">
          <GuidedCommand {...highlight}>
            <CommandInput autoFocus placeholder="Search labels…" value={typed} onValueChange={setTyped} />
            <CommandList>
              {read.isLoadingError ? (
                <LoadFailed what="Labels" form="notice" read={read} className="m-1" />
              ) : (
                <CommandEmpty>{read.isPending ? 'Loading…' : emptyText}</CommandEmpty>
              )}
              {found.map((label) => (
                <CommandItem key={label.id} value={String(label.id)} onSelect={() => toggle(label.id)}>
                  <span
                    aria-hidden
                    className="size-3 shrink-0 rounded-full inset-ring inset-ring-border-strong"
                    style={{ background: colorOf(label) }}
                  />
                  <span className="min-w-0 flex-1 truncate">{label.name}</span>
                  {noteOf && <span className="text-small text-muted-text">{noteOf(label)}</span>}
                  {value.includes(label.id) && <Check aria-label="chosen" className="text-primary" />}
                </CommandItem>
              ))}
            </CommandList>
            <Can ability={createRight}>
              <div className="border-t p-1">
                <button
                  type="button"
                  onClick={() => {
                    // Goes through show rather than setOpen, because a controlled popover doesn't
                    // report a change that its owner makes, and the typed text would stay.
                    show(false)
                    onCreateNew()
                  }}
                  className="flex min-h-control w-full items-center gap-2.5 rounded-small px-2.5 text-table text-primary hover:bg-muted"
                >
                  <Plus aria-hidden className="size-4" />
                  Create new label
                </button>
              </div>
            </Can>
          </GuidedCommand>
        </PopoverContent>
      </Popover>
      {chosen.length > 0 && (
        <div className="flex flex-wrap gap-1">{chosen.map((label) => chip(label, () => toggle(label.id)))}</div>
      )}
    </div>
  )
}
