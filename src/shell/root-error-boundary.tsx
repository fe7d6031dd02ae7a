import { QueryClientContext } from '@tanstack/react-query'
import { TriangleAlert } from 'lucide-react'
import { useContext, useEffect } from 'react'
import { reportClientError } from '@/lib/client-errors'
import { Button } from '@/ui/base/button'
import { EmptyState } from '@/ui/base/empty-state'

/** Stands in place of a page that failed while it was drawn. */
export function RootErrorBoundary({ error, reset }: { error: unknown; reset: () => void }) {
  // Absent where the providers themselves have failed.
  const cache = useContext(QueryClientContext)
  const retry = async () => {
    // With the same answers the page would only fail again.
    await cache?.resetQueries()
    reset()
  }
  useEffect(() => {
    console.error('Unhandled application error:', error)
    reportClientError(error, 'app-root')
  }, [error])
  return (
    <main className="grid min-h-dvh place-items-center p-4">
      <EmptyState
        isPage
        icon={TriangleAlert}
        tone="failed"
        title="Something went wrong"
        description="An unexpected error occurred. You can try again, or reload the page."
        action={<Button onClick={retry}>Try again</Button>}
        className="w-full max-w-md bg-card"
      />
    </main>
  )
}
