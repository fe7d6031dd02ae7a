/*
 * Lets the user choose several values in a popover list and take them away again by chips below
 * the trigger. The owner holds the values; an entry and a chip's button call the same toggle,
 * which passes him a new array. The search text lives in OptionList, and goes out through onSearch
 * where the owner searches. Chips beyond a given number fold behind a button, whose state is kept
 * apart from the selection.
 */
import { X } from 'lucide-react'
import { useState } from 'react'
import { Badge } from '@/ui/base/badge'
import type { FieldAttributes } from '@/ui/base/field'
import type { PartRead } from '@/ui/base/part-read'
import { cn } from '@/ui/cn'
import { Popover, PopoverContent, PopoverTrigger } from '@/ui/overlay/popover'
import { toggled } from '@/ui/toggled'
import { OptionList } from './option-list'
import type { ComboboxOption } from './options'
import { PickerTrigger } from './picker-trigger'

interface MultiComboboxProps extends FieldAttributes {
  /**
   * What the list offers now. With a server search these are the current hits, which needn't
   * include the chosen values.
   */
  options: ComboboxOption[]
  value: string[]
  onChange: (value: string[]) => void
  placeholder?: string
  /**
   * Its presence stops the list from filtering by itself. It is also called with an empty text
   * whenever the popover closes.
   */
  onSearch?: (text: string) => void
  searchPlaceholder?: string
  /**
   * Where loading is left out, OptionList goes by whether this read is pending.
   */
  read?: PartRead
  /** The options don't belong to the typed text yet: Enter waits for them. */
  loading?: boolean
  className?: string
  /** The records of the chosen values, for lists that a server search replaces. */
  selectedOptions?: ComboboxOption[]
  /**
   * How many chips show before the rest fold away; left out, none do.
   */
  collapseChipsAfter?: number
}

/** Several values out of a searchable list, shown as chips below it. */
export function MultiCombobox({
  options,
  value,
  onChange,
  placeholder = 'Select…',
  onSearch,
  searchPlaceholder,
  read,
  loading,
  className,
  selectedOptions,
  collapseChipsAfter = Number.POSITIVE_INFINITY,
  ...field
}: MultiComboboxProps) {
  const [open, show] = useState(false)
  // Used for every change of the popover, so that closing also resets the owner's search. Calling
  // show alone would leave the options narrowed to the last text.
  const setOpen = (next: boolean) => {
    show(next)
    // The next opening begins with an empty search, and so with everything.
    if (!next) onSearch?.('')
  }
  // Follows the order of the records, not that of the values. A value without a record has no chip
  // and isn't counted, though it stays in the value. With a server search and no selectedOptions,
  // chips would come and go with the hits.
  const chosen = (selectedOptions ?? options).filter((option) => value.includes(option.value))
  // Leaves the popover open, so that several can be chosen in one go.
  const toggle = (target: string) => onChange(toggled(value, target))

  return (
    <div className={cn('grid min-w-0 grid-cols-1 gap-1.5', className)}>
      <Popover open={open} onOpenChange={setOpen}>
        <PopoverTrigger>
          <PickerTrigger
            {...field}
            chosen={chosen.length > 0 && `${chosen.length} selected`}
            placeholder={placeholder}
            aria-expanded={open}
          />
        </PopoverTrigger>
        <PopoverContent
          align="start"
          aria-label={placeholder}
          className="w-(--radix-popover-trigger-width) p-0 max-md:p-4"
        >
          <OptionList
            options={options}
            isChosen={(candidate) => value.includes(candidate)}
            onChoose={toggle}
            onSearch={onSearch}
            searchPlaceholder={searchPlaceholder}
            read={read}
            loading={loading}
          />
        </PopoverContent>
      </Popover>
      {chosen.length > 0 && <Chips chosen={chosen} onRemove={toggle} collapseAfter={collapseChipsAfter} />}
    </div>
  )
}

interface ChipsProps {
  chosen: ComboboxOption[]
  /**
   * Gets the toggle of the list, which takes the value out because a chip stands only for a chosen
   * one.
   */
  onRemove: (value: string) => void
  collapseAfter: number
}

function Chips({ chosen, onRemove, collapseAfter }: ChipsProps) {
  // Lasts as long as there are chips: removing the last one unmounts this component, and the next
  // choice starts folded again.
  const [all, setAll] = useState(false)
  // Eight chosen with a limit of 5 give 3: five chips and "+3 more". Four give -1, and no button.
  // The default limit gives minus infinity, so there is no button, and slice up to infinity keeps
  // the whole array. The number doesn't change on unfolding, so the button stays to fold the chips
  // again.
  const hidden = chosen.length - collapseAfter
  return (
    <div className="flex flex-wrap items-center gap-1">
      {(all ? chosen : chosen.slice(0, collapseAfter)).map(({ value, label }) => (
        <Badge key={value} variant="outline" className="h-auto min-h-5 overflow-visible pr-1">
          <span className="truncate">{label}</span>
          <button
            type="button"
            aria-label={`Remove ${label}`}
            onClick={() => onRemove(value)}
            className="relative touch-target grid size-7 shrink-0 place-items-center rounded-full hover:bg-secondary md:size-4"
          >
            <X aria-hidden />
          </button>
        </Badge>
      ))}
      {hidden > 0 && (
        <Badge asChild variant="secondary" className="h-7 md:h-5">
          <button type="button" onClick={() => setAll(!all)} className="relative touch-target overflow-visible">
            {all ? 'Show less' : `+${hidden} more`}
          </button>
        </Badge>
      )}
    </div>
  )
}
