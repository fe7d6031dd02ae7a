import { type LucideIcon, SearchX } from 'lucide-react'
import type { ReactNode } from 'react'
import { ApiError } from '@/lib/api'
import { useNameAmongStores } from '@/lib/me'
import { Link } from '@/lib/navigation'
import { Button } from './button'
import { EmptyState } from './empty-state'
import { LoadFailed } from './load-failed'
import type { PartRead } from './part-read'

interface RecordPageProps<Data> {
  /** 0 or NaN when the address names no record. */
  id: number
  read: PartRead & { data: Data | undefined }
  /** What could not be loaded, as in "The order could not be loaded". */
  what: string
  missing: { icon?: LucideIcon; title: string; description: string; list: { label: string; href: string } }
  skeleton: ReactNode
  children: (data: Data) => ReactNode
}

/** The page of one record: its shape while it loads, then the record, or why there is none. */
export function RecordPage<Data>({ id, read, what, missing, skeleton, children }: RecordPageProps<Data>) {
  const hasSeveralStores = useNameAmongStores() !== undefined
  // Only the server can say that there is no such record; all else, such as a missing right, is worth another try.
  const isMissing = !id || (read.error instanceof ApiError && read.error.status === 404)
  if (isMissing) {
    const { list, description, ...words } = missing
    const elsewhere = hasSeveralStores ? ' The link may also belong to another of your stores.' : ''
    const wayOn = (
      <Button asChild variant="outline">
        <Link href={list.href}>{list.label}</Link>
      </Button>
    )
    return <EmptyState isPage icon={SearchX} {...words} description={description + elsewhere} action={wayOn} />
  }
  if (read.data !== undefined) return children(read.data)
  if (read.isLoadingError) return <LoadFailed isPage what={what} read={read} />
  return skeleton
}
