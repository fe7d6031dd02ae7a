import { LoaderCircle, Search, SearchX, X } from 'lucide-react'
import { type KeyboardEvent, type ReactNode, useState } from 'react'
import { type SearchSource, useGlobalSearch, useSearchSources } from '@/data/shell/search'
import { countOf } from '@/lib/count-of'
import { useCan } from '@/lib/me'
import { Button } from '@/ui/base/button'
import { FilterChip } from '@/ui/base/filter-chip'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { useDebouncedValue } from '@/ui/debounced-value'
import { CommandGroup, CommandInput, CommandList, GuidedCommand } from '@/ui/picker/command'
import { useHighlight } from '@/ui/picker/highlight'
import type { NavSection } from '../navigation/nav-entry'
import { isMeant, matchActions, matchPages } from './matches'
import { forgetRecentSearches, type RecentSearch, readRecentSearches } from './recent-searches'
import { SearchResultRow, type SearchRow } from './search-result-row'
import { actionRows, hitRows, pageRows, type RowGroup, recentRows } from './search-rows'

const PAUSE = 220

const isPageOrAction = ({ key }: SearchRow) => key.startsWith('page-') || key.startsWith('action-')

/**
 * The rows that Enter may take. Pages and actions are there at once, and one that the text means stays the first when
 * the records arrive, so that nothing slips under the finger. The only record found is meant, whatever it is called.
 */
function toEntries(rows: SearchRow[], query: string, settled: boolean) {
  const isAtOnce = (row: SearchRow) =>
    isPageOrAction(row) && [row.title, row.keywords].some((text) => text && isMeant(text, query))
  const atOnce = query ? rows.filter(isAtOnce) : []
  const others = settled ? rows.filter((row) => !atOnce.includes(row)) : []
  return [...atOnce, ...others].map(({ key, title, subtitle }) => ({
    value: key,
    label: title,
    names: rows.length === 1 ? [query] : [title, subtitle],
  }))
}

interface SearchPaletteProps {
  sections: NavSection[]
  onOpenPage: (href: string, recent?: RecentSearch) => void
}

/** Finds records on the platform, and pages and actions in the navigation, from one field. */
export function SearchPalette({ sections, onOpenPage }: SearchPaletteProps) {
  const can = useCan()
  const [text, setText] = useState('')
  const [source, setSource] = useState<string | null>(null)
  const [recents, setRecents] = useState(readRecentSearches)

  const query = text.trim()
  const asked = useDebouncedValue(query, PAUSE)
  const sources = useSearchSources().data?.data ?? []
  const search = useGlobalSearch(asked, source ?? '')
  const settled = asked === query && !search.isFetching && !search.isPlaceholderData

  // Pages and actions stand in no source.
  const everywhere = source === null || !query
  const actions = actionRows(everywhere ? matchActions(can, query) : [], onOpenPage)
  const pages = pageRows(everywhere ? matchPages(sections, query) : [], onOpenPage)
  const hits = search.data?.groups ?? []
  const groups: RowGroup[] = query
    ? [
        { heading: 'Create', query, rows: actions },
        ...hits.map((group) => ({ heading: group.label, query: asked, rows: hitRows(group, onOpenPage) })),
        { heading: 'Pages', query, rows: pages },
      ]
    : [
        { heading: 'Recent', query, rows: recentRows(recents, onOpenPage) },
        { heading: 'Create', query, rows: actions },
        { heading: 'Go to', query, rows: pages },
      ]
  const shown = groups.filter((group) => group.rows.length > 0)
  const count = shown.reduce((sum, group) => sum + group.rows.length, 0)

  const found = shown.flatMap(({ rows }) => rows)
  const highlight = useHighlight({
    typed: query,
    entries: toEntries(found, query, settled),
    isWaiting: !settled,
    onChoose: (key) => found.find((row) => row.key === key)?.onOpen(),
  })

  const turnFilter = (event: KeyboardEvent) => {
    if (event.key !== 'Tab') return
    event.preventDefault()
    const ring = [null, ...sources.map(({ key }) => key)]
    const step = event.shiftKey ? -1 : 1
    setSource(ring.at((ring.indexOf(source) + step) % ring.length) ?? null)
  }
  const forget = () => {
    forgetRecentSearches()
    setRecents([])
  }

  return (
    <GuidedCommand
      {...highlight}
      loop
      onKeyDown={(event) => {
        turnFilter(event)
        highlight.onKeyDown(event)
      }}
      className="flex-1"
    >
      <CommandInput
        autoFocus
        value={text}
        onValueChange={setText}
        placeholder="Search orders, products, customers, pages…"
        icon={search.isFetching ? <LoaderCircle aria-hidden className="animate-spin" /> : <Search aria-hidden />}
        trailing={
          text && (
            <button
              type="button"
              aria-label="Clear search"
              onClick={() => setText('')}
              className="relative touch-target p-1"
            >
              <X aria-hidden />
            </button>
          )
        }
      />
      {sources.length > 0 && <Sources sources={sources} chosen={source} onChoose={setSource} />}
      <div className="relative min-h-0 flex-1 overflow-y-auto overscroll-contain p-1 md:max-h-[60dvh]">
        {!query && recents.length > 0 && <ClearRecents onClear={forget} />}
        <CommandList className="max-h-none overflow-visible">
          {shown.map(({ heading, query, rows }) => (
            <CommandGroup key={heading} heading={heading}>
              {rows.map((row) => (
                <SearchResultRow key={row.key} row={row} query={query} />
              ))}
            </CommandGroup>
          ))}
        </CommandList>
        {query && settled && search.isLoadingError && (
          <LoadFailed what="Search results" form="notice" read={search} className="m-2" />
        )}
        {count === 0 && !settled && <Placeholders />}
        {count === 0 && settled && !search.isLoadingError && (
          <NoMatch text={text} onSearchEverything={source === null ? undefined : () => setSource(null)} />
        )}
      </div>
      <Footer>{query && settled && countOf(count, 'result')}</Footer>
    </GuidedCommand>
  )
}

interface SourcesProps {
  sources: SearchSource[]
  chosen: string | null
  onChoose: (source: string | null) => void
}

const Sources = ({ sources, chosen, onChoose }: SourcesProps) => (
  <div className="flex shrink-0 gap-1.5 overflow-x-auto border-b px-3 py-2 [scrollbar-width:none]">
    <FilterChip pressed={chosen === null} onPress={() => onChoose(null)}>
      All
    </FilterChip>
    {sources.map(({ key, label }) => (
      <FilterChip key={key} pressed={chosen === key} onPress={() => onChoose(key)}>
        {label}
      </FilterChip>
    ))}
  </div>
)

/** Stands at the end of the first heading, outside of the list, which holds nothing but its options. */
const ClearRecents = ({ onClear }: { onClear: () => void }) => (
  <button
    type="button"
    onClick={onClear}
    className="absolute top-2 right-3 z-10 px-1.5 py-1 text-small text-primary hover:underline"
  >
    Clear
  </button>
)

const Placeholders = () => (
  <div role="status" aria-label="Searching" className="grid gap-3 p-2.5">
    {['w-3/5', 'w-2/5', 'w-1/2'].map((width) => (
      <div key={width} className="flex items-center gap-3">
        <Skeleton className="size-8" />
        <Skeleton className={`h-4 ${width}`} />
      </div>
    ))}
  </div>
)

const NoMatch = ({ text, onSearchEverything }: { text: string; onSearchEverything?: () => void }) => (
  <div className="grid justify-items-center gap-2 px-6 py-12 text-center">
    <SearchX aria-hidden className="size-6 text-muted-text" />
    <p className="font-semibold text-heading">No match for “{text}”</p>
    <p className="max-w-96 text-table text-muted-text">
      {onSearchEverything
        ? 'Try clearing the filter, or search by phone, SKU or order number.'
        : 'Try a phone number, SKU, barcode or order number — Banglish works too (“Rahim” also finds রহিম).'}
    </p>
    {onSearchEverything && (
      <Button variant="outline" size="sm" onClick={onSearchEverything}>
        Search everything
      </Button>
    )}
  </div>
)

const KEYS = [
  ['↑↓', 'navigate'],
  ['↵', 'open'],
  ['Tab', 'filter'],
]

const Footer = ({ children }: { children: ReactNode }) => (
  <div className="flex shrink-0 items-center gap-4 border-t px-3 py-2 text-small text-muted-text max-md:hidden">
    {KEYS.map(([key, word]) => (
      <span key={key} className="flex items-center gap-1.5">
        <kbd className="rounded-[4px] border px-1 font-sans text-text">{key}</kbd>
        {word}
      </span>
    ))}
    <span className="ml-auto">{children}</span>
  </div>
)
