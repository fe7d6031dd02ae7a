import type { LucideIcon } from 'lucide-react'
import { Badge, type BadgeVariant } from '@/ui/base/badge'
import { categoryLabel } from '@/ui/format'
import { CommandItem } from '@/ui/picker/command'

/** One line of the search, whatever it leads to. */
export interface SearchRow {
  /** Unique among all rows. */
  key: string
  title: string
  /** Words that it is found by as well. */
  keywords?: string
  subtitle?: string
  icon: LucideIcon
  image?: string
  meta?: string
  /** A status code. */
  badge?: string
  onOpen: () => void
}

const BADGES: [BadgeVariant, string[]][] = [
  ['success', ['completed', 'delivered', 'paid', 'received', 'active']],
  ['warning', ['pending', 'partial', 'processing', 'shipped', 'submitted']],
  ['outline', ['draft', 'inactive']],
  ['destructive', ['cancelled', 'refunded', 'returned', 'dispatch_failed']],
]

const badgeVariant = (status: string) => BADGES.find(([, statuses]) => statuses.includes(status))?.[0] ?? 'secondary'

export const SearchResultRow = ({ row, query }: { row: SearchRow; query: string }) => (
  <CommandItem value={row.key} onSelect={row.onOpen} className="gap-3 py-1.5">
    {row.image ? (
      <img src={row.image} alt="" className="size-8 shrink-0 rounded-small object-cover" />
    ) : (
      <span className="grid size-8 shrink-0 place-items-center rounded-small bg-secondary">
        <row.icon aria-hidden />
      </span>
    )}
    <span className="min-w-0 flex-1">
      <span className="block truncate font-medium text-heading">
        <HighlightMatch text={row.title} query={query} />
      </span>
      {row.subtitle && (
        <span className="block truncate text-small text-muted-text">
          <HighlightMatch text={row.subtitle} query={query} />
        </span>
      )}
    </span>
    {row.meta && <span className="shrink-0 text-table text-text tabular-nums">{row.meta}</span>}
    {row.badge && <Badge variant={badgeVariant(row.badge)}>{categoryLabel(row.badge)}</Badge>}
  </CommandItem>
)

/** Emphasises the first place where the query occurs. */
function HighlightMatch({ text, query }: { text: string; query: string }) {
  const start = query ? text.toLowerCase().indexOf(query.toLowerCase()) : -1
  if (start < 0) return text
  const end = start + query.length
  return (
    <>
      {text.slice(0, start)}
      <mark className="bg-transparent font-semibold text-primary">{text.slice(start, end)}</mark>
      {text.slice(end)}
    </>
  )
}
