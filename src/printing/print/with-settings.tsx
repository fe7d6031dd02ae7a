import type { ReactNode } from 'react'
import { useSettings } from '@/data/settings'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'

/** Nothing prints before the shop's name, currency and paper are known. */
export function WithSettings({ children }: { children: ReactNode }) {
  const { data, isError, isFetching, refetch } = useSettings()
  if (data) return children
  return isError ? (
    <LoadFailed what="The print settings" onRetry={refetch} retrying={isFetching} />
  ) : (
    <Skeleton className="h-64" />
  )
}
