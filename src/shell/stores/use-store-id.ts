import { useMe } from '@/lib/me'
import { getStoreId } from '@/lib/session'

/** The store that every request names: the one kept on this device, else the one that the platform chose. */
export function useStoreId() {
  const chosen = useMe().data?.store.id
  const kept = typeof localStorage === 'undefined' ? null : getStoreId()
  return kept ?? (chosen === undefined ? null : String(chosen))
}
