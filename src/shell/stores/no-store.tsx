import { Store } from 'lucide-react'
import { Button } from '@/ui/base/button'
import { EmptyState } from '@/ui/base/empty-state'
import { signOut } from '../account/sign-out'

/** Stands in place of the dashboard for a user who was removed from the last of his stores. */
const NoStore = () => (
  <main className="grid min-h-dvh place-items-center p-4">
    <EmptyState
      isPage
      icon={Store}
      title="You belong to no store any more"
      description="Ask its owner to invite you again, or sign in with another account."
      action={<Button onClick={signOut}>Sign out</Button>}
      className="w-full max-w-md bg-card"
    />
  </main>
)

export default NoStore
