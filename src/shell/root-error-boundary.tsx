import { TriangleAlert } from 'lucide-react'
import { useEffect } from 'react'
import { reportClientError } from '@/lib/client-errors'
import { Button } from '@/ui/base/button'
import { EmptyState } from '@/ui/base/empty-state'

/** Stands in place of a page that failed while it was drawn. */
export function RootErrorBoundary({ error, reset }: { error: unknown; reset: () => void }) {
  useEffect(() => {
    console.error('Unhandled application error:', error)
    reportClientError(error, 'app-root')
  }, [error])
  return (
    <main className="grid min-h-dvh place-items-center p-4">
      <EmptyState
        icon={TriangleAlert}
        tone="failed"
        title="Something went wrong"
        description="An unexpected error occurred. You can try again, or reload the page."
        action={<Button onClick={reset}>Try again</Button>}
        className="w-full max-w-md bg-card"
      />
    </main>
  )
}
