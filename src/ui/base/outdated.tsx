import { errorText } from '@/lib/api'
import { Alert } from './alert'
import { Button } from './button'
import type { FailedRead } from './part-read'

interface OutdatedProps {
  /** The read behind what is on screen. */
  read: FailedRead & { data: unknown; isError: boolean }
}

/** Says that what is shown could not be read anew, so that nobody acts on old figures. */
export const Outdated = ({ read }: OutdatedProps) =>
  read.isError && read.data !== undefined ? (
    <Alert
      variant="warning"
      title="These figures may be out of date"
      action={
        <Button variant="outline" size="sm" loading={read.isFetching} onClick={() => read.refetch()}>
          Try again
        </Button>
      }
    >
      {errorText(read.error, 'Check your connection.')}
    </Alert>
  ) : null
