import { TriangleAlert } from 'lucide-react'
import { errorText } from '@/lib/api'
import { Alert, AlertDescription, AlertTitle } from './alert'
import { Button } from './button'
import type { FailedRead } from './part-read'

interface OutdatedProps {
  /** The read behind what is on screen. */
  read: FailedRead & { data: unknown; isError: boolean }
}

/** Says that what is shown could not be read anew, so that nobody acts on old figures. */
export const Outdated = ({ read }: OutdatedProps) =>
  read.isError && read.data !== undefined ? (
    <Alert variant="warning">
      <TriangleAlert aria-hidden />
      <AlertTitle className="whitespace-normal">These figures may be out of date</AlertTitle>
      <AlertDescription className="grid justify-items-start gap-2">
        {errorText(read.error, 'Check your connection.')}
        <Button variant="outline" size="sm" loading={read.isFetching} onClick={() => read.refetch()}>
          Try again
        </Button>
      </AlertDescription>
    </Alert>
  ) : null
