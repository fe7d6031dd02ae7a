import { Search } from 'lucide-react'
import { EmptyState } from '@/ui/base/empty-state'
import { SearchInput } from '@/ui/base/search-input'

interface TopicSearchProps {
  value: string
  onChange: (value: string) => void
  className?: string
}

export const TopicSearch = ({ value, onChange, className }: TopicSearchProps) => (
  <SearchInput
    aria-label="Search help articles"
    placeholder="Search help articles…"
    value={value}
    onChange={({ target }) => onChange(target.value)}
    className={className}
  />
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
