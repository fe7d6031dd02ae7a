import { TriangleAlert } from 'lucide-react'
import { errorText } from '@/lib/api'
import { Alert, AlertDescription } from '@/ui/base/alert'
import { Button } from '@/ui/base/button'
import type { FailedRead } from '@/ui/base/part-read'
import { useRolesCopy } from './roles-copy'

interface RolesFailedProps {
  read: FailedRead
}

/** The roles could not be read; in the language of their screens. */
export function RolesFailed({ read }: RolesFailedProps) {
  const copy = useRolesCopy()
  return (
    <Alert variant="destructive">
      <TriangleAlert aria-hidden />
      <AlertDescription>{errorText(read.error, copy.loadFailed)}</AlertDescription>
      <Button
        variant="outline"
        size="sm"
        className="mt-2 justify-self-start"
        loading={read.isFetching}
        onClick={() => read.refetch()}
      >
        {copy.retry}
      </Button>
    </Alert>
  )
}
