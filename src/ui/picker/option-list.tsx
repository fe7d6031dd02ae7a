import { Check, Plus } from 'lucide-react'
import { type UIEvent, useMemo, useState } from 'react'
import { cn } from '@/ui/cn'
import { Command, CommandEmpty, CommandGroup, CommandInput, CommandItem, CommandList } from './command'
import { type ComboboxOption, fits, groupOptions, searchOptions } from './options'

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
/** Thousands of entries would take a second to draw. More follow as the user scrolls to the end. */
const AT_ONCE = 100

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
  const [typed, setTyped] = useState('')
  const [limit, setLimit] = useState(AT_ONCE)
  const [highlighted, setHighlighted] = useState('')
  const wanted = onSearch ? '' : typed
  const found = useMemo(() => searchOptions(options, wanted), [options, wanted])
  const shown = found.slice(0, limit)
  const offersCreate = create && fits(create.label, wanted)
  // The entries are replaced while the user types: Enter then takes the first of the new ones.
  const isListed = (highlighted === CREATE && offersCreate) || shown.some((option) => option.value === highlighted)

  const search = (text: string) => {
    setTyped(text)
    setLimit(AT_ONCE)
    onSearch?.(text)
  }
  const drawMore = ({ currentTarget: list }: UIEvent<HTMLElement>) => {
    if (limit < found.length && list.scrollTop + 2 * list.clientHeight > list.scrollHeight) setLimit(limit + AT_ONCE)
  }
  return (
    <Command
      shouldFilter={false}
      value={isListed ? highlighted : (shown[0]?.value ?? CREATE)}
      onValueChange={setHighlighted}
    >
      <CommandInput autoFocus placeholder={searchPlaceholder} value={typed} onValueChange={search} />
      <CommandList onScroll={drawMore}>
        <CommandEmpty>{loading ? 'Searching…' : 'No results.'}</CommandEmpty>
        {create && offersCreate && (
          <CommandGroup>
            <CommandItem value={CREATE} onSelect={create.onCreate} className="text-primary">
              <Plus aria-hidden />
              {create.label}
            </CommandItem>
          </CommandGroup>
        )}
        {groupOptions(shown).map((group) => (
          <CommandGroup key={group.heading ?? ''} heading={group.heading}>
            {group.options.map(({ value, label }) => (
              <CommandItem
                key={value}
                value={value}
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
