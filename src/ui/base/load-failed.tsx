import { CloudOff, RotateCw } from 'lucide-react'
import { errorText } from '@/lib/api'
import { cn } from '@/ui/cn'
import { Alert } from './alert'
import { Button } from './button'
import { EmptyState } from './empty-state'
import type { FailedRead } from './part-read'

interface LoadFailedProps {
  /** What could not be loaded, as the sentence's subject: "Products", "The order". */
  what: string
  /** The query that failed: why stands below, in the server's own words where it has answered. */
  read: FailedRead
  /** "notice" is the small form for cards, pickers and figures, "line" the one below a field. */
  form?: 'panel' | 'notice' | 'line'
  /** Nothing else stands on the page. */
  isPage?: boolean
  className?: string
}

/** A read that failed never looks like "nothing here": it says so and why, and offers to try again. */
export function LoadFailed({ what, read, form = 'panel', isPage, className }: LoadFailedProps) {
  const title = `${what} could not be loaded`
  if (form === 'line') {
    return (
      <span className={cn('text-small text-destructive', className)}>
        {`${title}. ${errorText(read.error, 'Check your connection.')} `}
        <Button variant="link" size="sm" className="text-small" onClick={() => read.refetch()}>
          Try again
        </Button>
      </span>
    )
  }
  const retry = (
    <Button variant="outline" size="sm" loading={read.isFetching} onClick={() => read.refetch()}>
      {form === 'panel' && !read.isFetching && <RotateCw aria-hidden />}
      Try again
    </Button>
  )
  if (form === 'notice') {
    return (
      <Alert variant="destructive" title={title} action={retry} className={className}>
        {errorText(read.error, 'Check your connection.')}
      </Alert>
    )
  }
  return (
    <div role="alert">
      <EmptyState
        icon={CloudOff}
        tone="failed"
        isPage={isPage}
        title={title}
        description={errorText(read.error, 'Check your connection. Nothing is lost.')}
        action={retry}
        className={className}
      />
    </div>
  )
}
