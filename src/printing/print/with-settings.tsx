import type { ReactNode } from 'react'
import { useSettings } from '@/data/settings/settings'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'

/** Nothing prints before the shop's name, currency and paper are known. */
export function WithSettings({ children }: { children: ReactNode }) {
  const read = useSettings()
  if (read.data) return children
  return read.isLoadingError ? <LoadFailed what="The print settings" read={read} /> : <Skeleton className="h-64" />
}
