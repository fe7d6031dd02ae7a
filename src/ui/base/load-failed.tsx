import { CloudOff, RotateCw, TriangleAlert } from 'lucide-react'
import { errorText } from '@/lib/api'
import { cn } from '@/ui/cn'
import { Alert, AlertDescription, AlertTitle } from './alert'
import { Button } from './button'
import { EmptyState } from './empty-state'

/** A read that failed: every query is one. */
export interface FailedRead {
  /** Why: the server's own words, such as a missing right, say more than a guess. */
  error: unknown
  refetch: () => unknown
  /** True while the repeated read runs. */
  isFetching?: boolean
}

interface LoadFailedProps extends Partial<Pick<FailedRead, 'error'>> {
  /** What could not be loaded, as the sentence's subject: "Products", "The order". */
  what: string
  read?: FailedRead
  onRetry?: () => unknown
  retrying?: boolean
  /** "notice" is the small form for cards, pickers and figures. */
  form?: 'panel' | 'notice'
  className?: string
}

/** A read that failed never looks like "nothing here": it says so and why, and offers to try again. */
export function LoadFailed({
  what,
  onRetry = () => {},
  error,
  retrying,
  read = { error, refetch: onRetry, isFetching: retrying },
  form = 'panel',
  className,
}: LoadFailedProps) {
  const retry = (
    <Button variant="outline" size="sm" loading={read.isFetching} onClick={() => read.refetch()}>
      {form === 'panel' && !read.isFetching && <RotateCw aria-hidden />}
      Try again
    </Button>
  )
  const title = `${what} could not be loaded`
  if (form === 'notice') {
    return (
      <Alert variant="destructive" className={className}>
        <TriangleAlert aria-hidden />
        <AlertTitle className="whitespace-normal">{title}</AlertTitle>
        <AlertDescription className="grid justify-items-start gap-2">
          {errorText(read.error, 'Check your connection.')}
          {retry}
        </AlertDescription>
      </Alert>
    )
  }
  return (
    <div role="alert">
      <EmptyState
        icon={CloudOff}
        tone="failed"
        title={title}
        description={errorText(read.error, 'Check your connection. Nothing is lost.')}
        action={retry}
        className={cn(className)}
      />
    </div>
  )
}
