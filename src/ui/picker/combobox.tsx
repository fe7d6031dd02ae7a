import { type ReactNode, useState } from 'react'
import { useCan } from '@/lib/me'
import type { Right } from '@/lib/rights'
import type { FieldAttributes } from '@/ui/base/field'
import type { PartRead } from '@/ui/base/part-read'
import { DrawerContent, DrawerTitle } from '@/ui/overlay/drawer'
import { Popover, PopoverContent, PopoverTrigger, useIsDrawer } from '@/ui/overlay/popover'
import { ClearButton } from './clear-button'
import { OptionList } from './option-list'
import type { ComboboxOption } from './options'
import { PickerTrigger } from './picker-trigger'

interface ComboboxProps extends FieldAttributes {
  options: ComboboxOption[]
  /** The chosen entry, for lists that a server search replaces. */
  selectedOption?: ComboboxOption
  value: string
  onChange: (value: string) => void
  placeholder?: string
  /** Opens the caller's form for a new record. */
  onCreateNew?: () => void
  createLabel?: string
  /** What making one needs. Nobody fills in a form that he may not save. */
  createRight?: Right
  /** Hands the typed text to the caller, who replaces `options`; without it the list filters by itself. */
  onSearch?: (text: string) => void
  read?: PartRead
  /** Said when nothing fits, where the options aren't all there are. */
  noResults?: string
  /** The options don't belong to the typed text yet: Enter waits for them. */
  loading?: boolean
  clearable?: boolean
  disabled?: boolean
  className?: string
}

/** One value out of a searchable list. */
export function Combobox({
  options,
  selectedOption,
  value,
  onChange,
  placeholder = 'Select…',
  onCreateNew,
  createLabel = 'Create new',
  createRight,
  onSearch,
  read,
  noResults,
  loading,
  clearable = true,
  disabled = false,
  className,
  ...field
}: ComboboxProps) {
  const can = useCan()
  const createNew = createRight && !can(createRight) ? undefined : onCreateNew
  const [open, show] = useState(false)
  const setOpen = (next: boolean) => {
    show(next)
    // The next opening begins with an empty search, and so with everything.
    if (!next) onSearch?.('')
  }
  const chosen = [...(selectedOption ? [selectedOption] : []), ...options].find((option) => option.value === value)
  const clears = clearable && !disabled && chosen !== undefined

  return (
    <div className="relative min-w-0">
      <Popover modal open={open} onOpenChange={setOpen}>
        <PopoverTrigger>
          <PickerTrigger
            {...field}
            chosen={chosen?.label}
            placeholder={placeholder}
            roomToClear={clears}
            disabled={disabled}
            aria-expanded={open}
            className={className}
          />
        </PopoverTrigger>
        <ListPanel title={placeholder}>
          <OptionList
            options={options}
            isChosen={(candidate) => candidate === value}
            onChoose={(next) => {
              onChange(next)
              setOpen(false)
            }}
            onSearch={onSearch}
            read={read}
            noResults={noResults}
            loading={loading}
            create={
              createNew && {
                label: createLabel,
                onCreate: () => {
                  setOpen(false)
                  createNew()
                },
              }
            }
          />
        </ListPanel>
      </Popover>
      {clears && <ClearButton onClear={() => onChange('')} />}
    </div>
  )
}

const ListPanel = ({ title, children }: { title: string; children: ReactNode }) =>
  useIsDrawer() ? (
    <DrawerContent>
      <DrawerTitle className="sr-only">{title}</DrawerTitle>
      {children}
    </DrawerContent>
  ) : (
    <PopoverContent align="start" aria-label={title} className="w-(--radix-popover-trigger-width) p-0">
      {children}
    </PopoverContent>
  )
