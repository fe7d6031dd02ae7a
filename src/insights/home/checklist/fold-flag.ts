import { useSyncExternalStore } from 'react'
import { createListeners } from '@/lib/listeners'
import { getStoreId } from '@/lib/session'
import { remember } from '@/lib/storage'

const { subscribe, tell } = createListeners()

/** Kept for each store on this device; nothing where no store is open. */
const keyOf = (storeId: string | null) => storeId && `onboarding-collapsed:${storeId}`

function isFolded() {
  const key = keyOf(getStoreId())
  return Boolean(key && localStorage.getItem(key))
}

export function setFolded(folded: boolean) {
  const key = keyOf(getStoreId())
  if (!key) return
  remember(key, folded ? '1' : null)
  tell()
}

/** Whether the user has folded the checklist of this store. */
export const useFolded = () => useSyncExternalStore(subscribe, isFolded, () => false)
