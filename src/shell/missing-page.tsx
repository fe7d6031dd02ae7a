import { Hammer, SearchX } from 'lucide-react'
import { Link, usePath } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { EmptyState } from '@/ui/base/empty-state'
import { currentPage } from './navigation/active-page'

/** Any address of the dashboard without a screen: either its page is still to come, or it was mistyped. */
export default function MissingPage() {
  const page = currentPage(usePath())
  const isPlanned = page !== undefined && page.href !== '/dashboard'
  return (
    <EmptyState
      icon={isPlanned ? Hammer : SearchX}
      title={isPlanned ? 'This page is not here yet' : 'This page does not exist'}
      description={isPlanned ? 'We are still building it.' : 'The address may be mistyped, or the page has moved.'}
      action={
        <Button asChild variant="outline">
          <Link href="/dashboard">Go to the dashboard</Link>
        </Button>
      }
      className="min-h-[60dvh] border-none"
    />
  )
}
