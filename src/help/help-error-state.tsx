import { CircleAlert } from 'lucide-react'
import { Button } from '@/ui/base/button'
import { EmptyState } from '@/ui/base/empty-state'

interface HelpErrorStateProps {
  onRetry: () => unknown
  retrying: boolean
}

export const HelpErrorState = ({ onRetry, retrying }: HelpErrorStateProps) => (
  <div role="alert">
    <EmptyState
      icon={CircleAlert}
      tone="failed"
      title="Couldn't load help content"
      description="Something went wrong loading the help center. Check your connection and try again."
      action={
        <Button variant="outline" size="sm" loading={retrying} onClick={onRetry}>
          Retry
        </Button>
      }
    />
  </div>
)
