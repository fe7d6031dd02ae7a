import { SearchX } from 'lucide-react'
import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { EmptyState } from '@/ui/base/empty-state'

export const NoSuchPage = ({ className }: { className: string }) => (
  <EmptyState
    isPage
    icon={SearchX}
    title="This page does not exist"
    description="The address may be mistyped, or the page has moved."
    action={
      <Button asChild variant="outline">
        <Link href="/dashboard">Go to the dashboard</Link>
      </Button>
    }
    className={className}
  />
)

/** Fills the window at any address outside the dashboard. */
export const NotFoundPage = () => (
  <main className="grid min-h-dvh place-items-center p-4">
    <NoSuchPage className="w-full max-w-md bg-card" />
  </main>
)
