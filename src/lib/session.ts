import { browser } from './browser'
import { createListeners } from './listeners'
import { remember } from './storage'

const TOKEN = 'auth_token'
const STORE = 'store_id'
const USER = 'user_id'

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
 * The store of this page, whatever is opened in the next tab. Loaded again, a tab keeps its own, and a new one begins with
 * that of the tab that was used last.
 */
let store: string | null = null

export const getStoreId = () => store

/** This page's session has ended, or its store was left for another one: loaded again, it would be a different page. */
export const isLeft = () => getToken() === null || sessionStorage.getItem(STORE) !== store

/** What this tab, loaded again, and new ones begin with. */
function chooseStore(id: string) {
  sessionStorage.setItem(STORE, id)
  localStorage.setItem(STORE, id)
}

/** Stores the id without a reload, for callers that empty the cache themselves. */
export function setActiveStoreQuiet(id: string) {
  store = id
  chooseStore(id)
}

export function ensureStoreId(id: string) {
  if (store === null) setActiveStoreQuiet(id)
}

/** Under which name this device keeps something that belongs to a store: another tab may show another one. */
export const keyOfStore = (name: string, id: number | string | null = store) => `${name}:${id}`

/** What the user may do in a store. */
const RIGHTS = 'rights'
/** Whom the user looked up there. */
export const RECENT_SEARCHES = 'quicksearch_recents'

/** Nothing that this device keeps of the user's stores may show to the next person. */
function forgetStores() {
  localStorage.removeItem(STORE)
  const isOfUser = (key: string) => [RIGHTS, RECENT_SEARCHES].includes(key.split(':')[0])
  for (const key of Object.keys(localStorage).filter(isOfUser)) localStorage.removeItem(key)
}

export function clearStoreId() {
  store = null
  sessionStorage.removeItem(STORE)
  forgetStores()
}

interface StoreRights {
  id: number
  role: string
  permissions: string[]
}

/** Keeps what the platform has said, so that the next page begins with it and nothing on it moves later. */
export const keepRights = ({ id, role, permissions }: StoreRights) =>
  remember(keyOfStore(RIGHTS, id), JSON.stringify({ role, permissions }))

/** Nothing, where the platform has not yet said anything about the user in this page's store. */
export function keptRights(): Omit<StoreRights, 'id'> | undefined {
  try {
    const kept = JSON.parse(localStorage.getItem(keyOfStore(RIGHTS)) ?? '{}')
    return Array.isArray(kept.permissions) ? kept : undefined
  } catch {
    return undefined
  }
}

/**
 * The user doesn't belong to this store any more. He goes on in another one of his, on its first page: what he was at, such
 * as a sale, would go on there. Whoever has never worked in this store has it from the last person at this tab.
 */
export function forgetStore() {
  if (store === null || isLeft()) return
  sessionStorage.removeItem(STORE)
  if (localStorage.getItem(STORE) === store) localStorage.removeItem(STORE)
  browser.load(keptRights() ? '/dashboard?removed=1' : '/dashboard')
}

/**
 * Switches the store: the page starts again, so that nothing read for the old one stays on screen. Its user may stay for
 * the sake of unsaved work, which then belongs to the old one.
 */
export function setStoreId(id: string) {
  chooseStore(id)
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

/**
 * Every way out ends here. The cache is emptied by the next sign-in, so that the page being left does not flicker. Until
 * then this tab keeps its store: whoever stays for unsaved work signs in in another one.
 */
export function endSession() {
  clearToken()
  forgetStores()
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
  // Without a token here, the stored one is somebody else's.
  if (getToken() !== null) endSession()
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

// All tabs share one session. When another tab has left it, this page would send what it shows there.
if (typeof window !== 'undefined') {
  store = sessionStorage.getItem(STORE) ?? localStorage.getItem(STORE)
  if (store !== null) sessionStorage.setItem(STORE, store)

  // What is opened from here in a new tab belongs to this tab's store.
  const passOn = () => {
    if (!isLeft() && store !== localStorage.getItem(STORE)) remember(STORE, store)
  }
  window.addEventListener('pointerdown', passOn, true)
  window.addEventListener('keydown', passOn, true)
  window.addEventListener('storage', ({ key, oldValue, newValue }) => {
    if (key === TOKEN && oldValue !== null) leave(browser.reload)
    if (key === USER && newValue !== null && user !== null) hearUser(newValue)
  })
  // "Back" may bring a page as it was left. It has heard nothing since, and its tab may have gone to another store.
  window.addEventListener('pageshow', ({ persisted }) => {
    if (!persisted) return
    if (user !== null && getToken() === null) leave(browser.reload)
    else if (store !== null) sessionStorage.setItem(STORE, store)
  })
}
