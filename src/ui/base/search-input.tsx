import { Search } from 'lucide-react'
import type { ComponentPropsWithRef } from 'react'
import { cn } from '@/ui/cn'
import { Input } from './input'

interface SearchInputProps extends ComponentPropsWithRef<'input'> {
  /** The size of toolbars. */
  small?: boolean
}

/** The field above what it searches. `className` gives its width. */
export const SearchInput = ({ small = false, className, ...props }: SearchInputProps) => (
  <div className={cn('relative min-w-0', className)}>
    <Search
      aria-hidden
      className="pointer-events-none absolute top-1/2 left-3 size-4 -translate-y-1/2 text-muted-text"
    />
    <Input
      type="search"
      enterKeyHint="search"
      {...props}
      className={cn('pl-9 text-ellipsis', small && 'h-control-small md:text-table')}
    />
  </div>
)
