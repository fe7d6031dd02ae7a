import { useSyncExternalStore } from 'react'
import { createListeners } from '@/lib/listeners'
import { keyOfStore } from '@/lib/session'
import { remember } from '@/lib/storage'

const { subscribe, tell } = createListeners()

const key = () => keyOfStore('onboarding-collapsed')

const isFolded = () => localStorage.getItem(key()) !== null

export function setFolded(folded: boolean) {
  remember(key(), folded ? '1' : null)
  tell()
}

/** Whether the user has folded the checklist of this store. */
export const useFolded = () => useSyncExternalStore(subscribe, isFolded, () => false)
