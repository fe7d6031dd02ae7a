import { Search } from 'lucide-react'
import { EmptyState } from '@/ui/base/empty-state'
import { Input } from '@/ui/base/input'
import { cn } from '@/ui/cn'

interface TopicSearchProps {
  value: string
  onChange: (value: string) => void
  className?: string
}

export const TopicSearch = ({ value, onChange, className }: TopicSearchProps) => (
  <div className={cn('relative', className)}>
    <Search
      aria-hidden
      className="pointer-events-none absolute top-1/2 left-3 size-4 -translate-y-1/2 text-muted-text"
      strokeWidth={1.75}
    />
    <Input
      type="search"
      enterKeyHint="search"
      aria-label="Search help articles"
      placeholder="Search help articles…"
      value={value}
      onChange={({ target }) => onChange(target.value)}
      className="pl-9"
    />
  </div>
)

interface NoTopicsProps {
  search: string
  /** What to say when nothing was searched for. */
  title: string
  description: string
}

export const NoTopics = ({ search, title, description }: NoTopicsProps) =>
  search.trim() ? (
    <EmptyState
      icon={Search}
      title="No results"
      description={`Nothing matches "${search.trim()}". Try a different word.`}
    />
  ) : (
    <EmptyState icon={Search} title={title} description={description} />
  )
