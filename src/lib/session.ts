import { browser } from './browser'
import { createListeners } from './listeners'
import { remember } from './storage'

const TOKEN = 'auth_token'
const STORE = 'store_id'
const USER = 'user_id'
/** Whom the user looked up in this store. */
export const RECENT_SEARCHES = 'quicksearch_recents'
/** What the user may do in this store. */
const RIGHTS = 'rights'

/** Whose records this page shows. Another tab may have signed in somebody else, in whose name nothing may be sent here. */
let user: string | null = null

/** The platform has said who is signed in. */
export function knowUser(id: number) {
  user = String(id)
  localStorage.setItem(USER, user)
}

export const getToken = () =>
  user === null || user === localStorage.getItem(USER) ? localStorage.getItem(TOKEN) : null
export const setToken = (token: string) => localStorage.setItem(TOKEN, token)
export const clearToken = () => localStorage.removeItem(TOKEN)

/**
 * The store of this page, once another one was chosen here or in another tab. The page starts again then, but its user
 * may stay for the sake of unsaved work: that must not reach the other store.
 */
let leftStore: string | null = null

/** Each tab keeps its own store, whatever is opened in the next one. A new tab begins with the last that was chosen. */
export function getStoreId() {
  const last = localStorage.getItem(STORE)
  if (last !== null && sessionStorage.getItem(STORE) === null) sessionStorage.setItem(STORE, last)
  return leftStore ?? sessionStorage.getItem(STORE)
}

/** This page's session has ended, or its store was left for another one: loaded again, it would be a different page. */
export const isLeft = () => leftStore !== null || getToken() === null

/** Stores the id without a reload, for callers that empty the cache themselves. */
export function setActiveStoreQuiet(id: string) {
  leftStore = null
  sessionStorage.setItem(STORE, id)
  localStorage.setItem(STORE, id)
}

export function ensureStoreId(id: string) {
  if (getStoreId() === null) setActiveStoreQuiet(id)
}

/** Nothing that this device keeps of a store may show in the next one, or to the next person. */
export function clearStoreId() {
  leftStore = null
  sessionStorage.removeItem(STORE)
  localStorage.removeItem(STORE)
  localStorage.removeItem(RECENT_SEARCHES)
  localStorage.removeItem(RIGHTS)
}

interface StoreRights {
  id: number
  role: string
  permissions: string[]
}

/** Of each store that was open on this device, the latest first. */
function allRights(): StoreRights[] {
  try {
    const { others = [], ...latest } = JSON.parse(localStorage.getItem(RIGHTS) ?? '{}')
    return [latest, ...others].filter(({ permissions }) => Array.isArray(permissions))
  } catch {
    return []
  }
}

/** Keeps what the platform has said, so that the next page begins with it and nothing on it moves later. */
export function keepRights({ id, role, permissions }: StoreRights) {
  if (leftStore !== null) return
  const others = allRights().filter((kept) => kept.id !== id)
  remember(RIGHTS, JSON.stringify({ id, role, permissions, others }))
}

/** Nothing, where the platform has not yet said anything about the user in this page's store. */
export function keptRights(): StoreRights | undefined {
  const store = getStoreId()
  // Without a chosen store, the platform names the same one as the last time.
  return allRights().find(({ id }) => store === null || store === String(id))
}

/** The user doesn't belong to this store any more: the page starts again without one, and the platform names another. */
export function forgetStore() {
  if (leftStore !== null || getStoreId() === null) return
  const left = getStoreId()
  clearStoreId()
  leftStore = left
  browser.reload()
}

/** Switches the store: the page starts again, so that nothing read for the old one stays on screen. */
export function setStoreId(id: string) {
  const left = getStoreId()
  clearStoreId()
  setActiveStoreQuiet(id)
  leftStore = left
  browser.reload()
}

/** Where a page has stood whose user stayed for the sake of unsaved work, though its session is over. */
let stayedAt = ''

function forgetUser() {
  user = null
  stayedAt = ''
  localStorage.removeItem(USER)
}

const beginning = createListeners()

/** Called at every sign-in, before the new session is stored. Answers the way to stop listening. */
export const onSessionChange = beginning.subscribe

/** Every way in ends here: whatever was kept of the last user goes first. */
export function beginSession(token: string, storeId?: number | string | null) {
  clearStoreId()
  forgetUser()
  beginning.tell()
  setToken(token)
  if (storeId !== undefined && storeId !== null) setActiveStoreQuiet(String(storeId))
}

const ending = createListeners()

/** Called when a session has ended. Answers the way to stop listening. */
export const onSessionEnd = ending.subscribe

/** Every way out ends here. The cache is emptied by the next sign-in, so that the page being left does not flicker. */
export function endSession() {
  clearToken()
  clearStoreId()
  localStorage.removeItem(USER)
  ending.tell()
}

/** Leaves a page whose session is over. Its user may stay for the sake of unsaved work, and is then asked no more. */
function leave(go: () => void) {
  if (stayedAt === window.location.href) return
  stayedAt = window.location.href
  go()
}

/**
 * The platform knows this page's session no more. Whoever stays can sign in again in another tab, and then save here:
 * into the same store.
 */
export function expireSession() {
  const left = getStoreId()
  // Without a token here, the stored one is somebody else's.
  if (getToken() !== null) endSession()
  leftStore = left
  if (window.location.pathname !== '/login') leave(() => browser.load('/login'))
}

/** Somebody has signed in in another tab: the same user goes on here, and may be asked again another time. */
function hearUser(next: string) {
  stayedAt = ''
  if (next !== user) leave(browser.reload)
}

/** The token of another tab that was left before it knew whose it is. Until somebody says so, nothing is sent here. */
export const unnamedToken = () =>
  user !== null && localStorage.getItem(USER) === null ? localStorage.getItem(TOKEN) : null

/** This page has asked for itself whose that token is. */
export function nameUser(token: string, id: number) {
  if (token !== unnamedToken()) return
  localStorage.setItem(USER, String(id))
  hearUser(String(id))
}

// All tabs share one session. When another tab has left it, or its store, this page would send what it shows there.
if (typeof window !== 'undefined') {
  // Known before another tab can choose one.
  getStoreId()
  // What is opened from here in a new tab belongs to this tab's store.
  const passOn = () => {
    const store = getStoreId()
    if (!isLeft() && store !== localStorage.getItem(STORE)) remember(STORE, store)
  }
  window.addEventListener('pointerdown', passOn, true)
  window.addEventListener('keydown', passOn, true)
  window.addEventListener('storage', ({ key, oldValue, newValue }) => {
    if (key === TOKEN && oldValue !== null) leave(browser.reload)
    if (key === USER && newValue !== null && user !== null) hearUser(newValue)
  })
}
