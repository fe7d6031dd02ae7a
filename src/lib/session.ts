import { browser } from './browser'

const TOKEN = 'auth_token'
const STORE = 'store_id'

export const getToken = () => localStorage.getItem(TOKEN)
export const setToken = (token: string) => localStorage.setItem(TOKEN, token)
export const clearToken = () => localStorage.removeItem(TOKEN)

export const getStoreId = () => localStorage.getItem(STORE)
export const clearStoreId = () => localStorage.removeItem(STORE)

/** Stores the id without a reload, for callers that empty the cache themselves. */
export const setActiveStoreQuiet = (id: string) => localStorage.setItem(STORE, id)

export function ensureStoreId(id: string) {
  if (getStoreId() === null) setActiveStoreQuiet(id)
}

/** Switches the store: the page starts again, so that nothing read for the old one stays on screen. */
export function setStoreId(id: string) {
  setActiveStoreQuiet(id)
  browser.reload()
}

const onChange = new Set<() => void>()

/** Called at every sign-in and sign-out, before the new session is stored. Answers the way to stop listening. */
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

/** Every way out ends here. The cache is emptied by the next sign-in, so that the page being left does not flicker. */
export function endSession() {
  clearToken()
  clearStoreId()
  for (const listener of onEnd) listener()
}

const onEnd = new Set<() => void>()

/** Called when a session has ended. Answers the way to stop listening. */
export function onSessionEnd(listener: () => void) {
  onEnd.add(listener)
  return () => void onEnd.delete(listener)
}
