import { errorText } from '@/lib/api'
import { Alert } from '@/ui/base/alert'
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
    <Alert
      variant="destructive"
      action={
        <Button variant="outline" size="sm" loading={read.isFetching} onClick={() => read.refetch()}>
          {copy.retry}
        </Button>
      }
    >
      {errorText(read.error, copy.loadFailed)}
    </Alert>
  )
}
