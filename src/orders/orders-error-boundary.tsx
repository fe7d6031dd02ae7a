import { useQueryClient } from '@tanstack/react-query'
import { TriangleAlert } from 'lucide-react'
import { useEffect } from 'react'
import { reportClientError } from '@/lib/client-errors'
import { Button } from '@/ui/base/button'
import { EmptyState } from '@/ui/base/empty-state'

/** Stands in place of an order page that failed while it was drawn; the frame around it stays. */
export function OrdersErrorBoundary({ error, reset }: { error: unknown; reset: () => void }) {
  useEffect(() => {
    console.error('Orders page error:', error)
    reportClientError(error, 'dashboard/orders')
  }, [error])
  const cache = useQueryClient()
  const retry = async () => {
    // With the same answers the page would only fail again.
    await cache.resetQueries()
    reset()
  }
  return (
    <EmptyState
      isPage
      icon={TriangleAlert}
      tone="failed"
      title="Something went wrong loading this page"
      description="An unexpected error occurred. You can try again, or go back and retry from the list."
      action={<Button onClick={retry}>Try again</Button>}
    />
  )
}
