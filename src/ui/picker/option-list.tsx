import { Check, Plus } from 'lucide-react'
import { useState } from 'react'
import { cn } from '@/ui/cn'
import { Command, CommandEmpty, CommandGroup, CommandInput, CommandItem, CommandList } from './command'
import { type ComboboxOption, groupOptions } from './options'

interface OptionListProps {
  options: ComboboxOption[]
  isChosen: (value: string) => boolean
  onChoose: (value: string) => void
  /** Given where the caller searches, usually on the server; the list then does not filter by itself. */
  onSearch?: (text: string) => void
  searchPlaceholder?: string
  loading?: boolean
  create?: { label: string; onCreate: () => void }
}

const CREATE = '+create'

/** The searchable list inside the pickers. */
export function OptionList({
  options,
  isChosen,
  onChoose,
  onSearch,
  searchPlaceholder = 'Search…',
  loading,
  create,
}: OptionListProps) {
  const [highlighted, setHighlighted] = useState('')
  // Found on the server, the entries are replaced while the user types: Enter then takes the first of the new ones.
  const isListed = highlighted === CREATE || options.some((option) => option.value === highlighted)
  const highlight = onSearch && {
    value: isListed ? highlighted : (options[0]?.value ?? ''),
    onValueChange: setHighlighted,
  }
  return (
    <Command shouldFilter={!onSearch} {...highlight}>
      <CommandInput autoFocus placeholder={searchPlaceholder} onValueChange={onSearch} />
      <CommandList>
        <CommandEmpty>{loading ? 'Searching…' : 'No results.'}</CommandEmpty>
        {create && (
          <CommandGroup>
            <CommandItem value={CREATE} keywords={[create.label]} onSelect={create.onCreate} className="text-primary">
              <Plus aria-hidden />
              {create.label}
            </CommandItem>
          </CommandGroup>
        )}
        {groupOptions(options).map((group) => (
          <CommandGroup key={group.heading ?? ''} heading={group.heading}>
            {group.options.map(({ value, label }) => (
              <CommandItem
                key={value}
                value={value}
                keywords={[label]}
                onSelect={() => onChoose(value)}
                className={cn(isChosen(value) && 'font-medium text-heading')}
              >
                <span className="min-w-0 flex-1">{label}</span>
                {isChosen(value) && <Check aria-hidden className="text-primary" />}
              </CommandItem>
            ))}
          </CommandGroup>
        ))}
      </CommandList>
    </Command>
  )
}
