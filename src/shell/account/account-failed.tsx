import { useMe } from '@/lib/me'
import { LoadFailed } from '@/ui/base/load-failed'

/** Stands where the user's stores and rights are missing because they could not be read. */
export function AccountFailed({ className }: { className?: string }) {
  const me = useMe()
  if (!me.isLoadingError) return null
  return <LoadFailed form="notice" what="Your account" read={me} className={className} />
}
