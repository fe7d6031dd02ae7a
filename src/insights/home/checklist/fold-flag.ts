import { useSyncExternalStore } from 'react'
import { getStoreId } from '@/lib/session'

const listeners = new Set<() => void>()

/** Kept for each store on this device; nothing where no store is open. */
const keyOf = (storeId: string | null) => storeId && `onboarding-collapsed:${storeId}`

function isFolded() {
  const key = keyOf(getStoreId())
  return Boolean(key && localStorage.getItem(key))
}

export function setFolded(folded: boolean) {
  const key = keyOf(getStoreId())
  if (!key) return
  if (folded) localStorage.setItem(key, '1')
  else localStorage.removeItem(key)
  for (const listener of listeners) listener()
}

function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** Whether the user has folded the checklist of this store. */
export const useFolded = () => useSyncExternalStore(subscribe, isFolded, () => false)
