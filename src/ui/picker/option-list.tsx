import { Check, Plus } from 'lucide-react'
import { type UIEvent, useMemo, useState } from 'react'
import { holds } from '@/lib/search-match'
import { LoadFailed } from '@/ui/base/load-failed'
import type { PartRead } from '@/ui/base/part-read'
import { cn } from '@/ui/cn'
import { CommandGroup, CommandInput, CommandItem, CommandList, GuidedCommand } from './command'
import { useHighlight } from './highlight'
import { type ComboboxOption, groupOptions, searchOptions } from './options'

interface OptionListProps {
  options: ComboboxOption[]
  isChosen: (value: string) => boolean
  onChoose: (value: string) => void
  /** Given where the caller searches, usually on the server; the list then does not filter by itself. */
  onSearch?: (text: string) => void
  searchPlaceholder?: string
  /** The read behind the options. When it fails, the list says why. */
  read?: PartRead
  noResults?: string
  /** The options don't belong to the typed text yet. */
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
  read,
  noResults = 'No results.',
  loading = read?.isPending ?? false,
  create,
}: OptionListProps) {
  const [typed, setTyped] = useState('')
  const [limit, setLimit] = useState(AT_ONCE)
  const wanted = onSearch ? '' : typed
  const found = useMemo(() => searchOptions(options, wanted), [options, wanted])
  const shown = found.slice(0, limit)
  const creation = create && holds(create.label, wanted) && { value: CREATE, label: create.label, names: [] }
  const choose = (value: string) => (value === CREATE ? create?.onCreate() : onChoose(value))
  const highlight = useHighlight({
    typed,
    // Whoever is looking for a customer who exists doesn't want a new one.
    entries: loading ? [] : [...shown, ...(creation ? [creation] : [])],
    isWaiting: loading,
    onChoose: choose,
    asksWhich: true,
  })

  const search = (text: string) => {
    setTyped(text)
    setLimit(AT_ONCE)
    onSearch?.(text)
  }
  const drawMore = ({ currentTarget: list }: UIEvent<HTMLElement>) => {
    if (limit < found.length && list.scrollTop + 2 * list.clientHeight > list.scrollHeight) setLimit(limit + AT_ONCE)
  }
  return (
    <GuidedCommand {...highlight}>
      <CommandInput autoFocus placeholder={searchPlaceholder} value={typed} onValueChange={search} />
      <CommandList onScroll={drawMore}>
        {read?.isLoadingError ? (
          <LoadFailed form="notice" what="This list" read={read} className="m-1" />
        ) : (
          shown.length === 0 && (
            <p className="px-3 py-6 text-center text-table text-muted-text">{loading ? 'Searching…' : noResults}</p>
          )
        )}
        {creation && (
          <CommandGroup>
            {/* Who is being looked for may exist. */}
            <CommandItem value={CREATE} disabled={loading} onSelect={choose} className="text-primary">
              <Plus aria-hidden />
              {creation.label}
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
    </GuidedCommand>
  )
}
