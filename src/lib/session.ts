import './storage'
import { browser } from './browser'

const TOKEN = 'auth_token'
const STORE = 'store_id'
/** Whom the user looked up in this store. */
export const RECENT_SEARCHES = 'quicksearch_recents'

export const getToken = () => localStorage.getItem(TOKEN)
export const setToken = (token: string) => localStorage.setItem(TOKEN, token)
export const clearToken = () => localStorage.removeItem(TOKEN)

/**
 * The store of this page, once another one was chosen here or in another tab. The page starts again then, but its user
 * may stay for the sake of unsaved work: that must not reach the other store.
 */
let leftStore: string | null = null

export const getStoreId = () => leftStore ?? localStorage.getItem(STORE)

/** Stores the id without a reload, for callers that empty the cache themselves. */
export function setActiveStoreQuiet(id: string) {
  leftStore = null
  localStorage.setItem(STORE, id)
}

export function ensureStoreId(id: string) {
  if (getStoreId() === null) setActiveStoreQuiet(id)
}

/** Nothing that this device keeps of a store may show in the next one, or to the next person. */
export function clearStoreId() {
  leftStore = null
  localStorage.removeItem(STORE)
  localStorage.removeItem(RECENT_SEARCHES)
}

/** Switches the store: the page starts again, so that nothing read for the old one stays on screen. */
export function setStoreId(id: string) {
  const left = getStoreId()
  clearStoreId()
  setActiveStoreQuiet(id)
  leftStore = left
  browser.reload()
}

const onChange = new Set<() => void>()

/** Called at every sign-in, before the new session is stored. Answers the way to stop listening. */
export function onSessionChange(listener: () => void) {
  onChange.add(listener)
  return () => void onChange.delete(listener)
}

/** Every way in ends here: whatever was kept of the last user goes first. */
export function beginSession(token: string, storeId?: number | string | null) {
  clearStoreId()
  for (const listener of onChange) listener()
  setToken(token)
  if (storeId !== undefined && storeId !== null) setActiveStoreQuiet(String(storeId))
}

const onEnd = new Set<() => void>()

/** Called when a session has ended. Answers the way to stop listening. */
export function onSessionEnd(listener: () => void) {
  onEnd.add(listener)
  return () => void onEnd.delete(listener)
}

/** Every way out ends here. The cache is emptied by the next sign-in, so that the page being left does not flicker. */
export function endSession() {
  clearToken()
  clearStoreId()
  for (const listener of onEnd) listener()
}

// All tabs share one session. When another tab has left it, or its store, this page would send what it shows there.
if (typeof window !== 'undefined') {
  window.addEventListener('storage', ({ key, oldValue }) => {
    if ((key !== TOKEN && key !== STORE) || oldValue === null) return
    if (key === STORE) leftStore ??= oldValue
    browser.reload()
  })
}
