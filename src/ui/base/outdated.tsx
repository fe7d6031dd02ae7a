import { TriangleAlert } from 'lucide-react'
import { Alert, AlertDescription, AlertTitle } from './alert'
import { Button } from './button'

interface OutdatedProps {
  /** The read behind what is on screen. */
  read: { data: unknown; isError: boolean; isFetching: boolean; refetch: () => unknown }
}

/** Says that what is shown could not be read anew, so that nobody acts on old figures. */
export const Outdated = ({ read }: OutdatedProps) =>
  read.isError && read.data !== undefined ? (
    <Alert variant="warning">
      <TriangleAlert aria-hidden />
      <AlertTitle className="whitespace-normal">These figures may be out of date</AlertTitle>
      <AlertDescription className="mt-2">
        <Button variant="outline" size="sm" loading={read.isFetching} onClick={() => read.refetch()}>
          Try again
        </Button>
      </AlertDescription>
    </Alert>
  ) : null
