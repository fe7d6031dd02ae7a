import { textOf } from './body-text'
import { hearTime } from './clock'
import { API_ADDRESS } from './config'
import { expireSession, getStoreId, getToken, nameUser, unnamedToken } from './session'
import { endWhenSilent, patienceFor, readPatience } from './silence'

/**
 * Of a request that nobody has answered: "unsent" where there was no connection, "unknown" where a change may have been
 * carried out, and "repeatable" where it then counts once though it is sent again.
 */
type Fate = 'unsent' | 'unknown' | 'repeatable'

export class ApiError extends Error {
  override name = 'ApiError'
  fate?: Fate

  constructor(
    readonly status: number,
    message: string,
    /** Field name to its messages, the first of which stands under the field. */
    readonly errors?: Record<string, string[]>,
    readonly code?: string,
  ) {
    super(message)
  }
}

/** No answer has come, or none that can be read. What was sent may have been carried out. */
export class ConnectionError extends Error {
  override name = 'ConnectionError'
  fate?: Fate
}

export interface ApiOptions {
  method?: 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE'
  /** Any JSON value; null is a body, undefined is none. */
  body?: unknown
  /** Sends the session's headers. */
  auth?: boolean
  signal?: AbortSignal
  /** Delivers the request though its page is closed meanwhile. */
  keepalive?: boolean
}

/** The absolute address of an API path. */
export const apiUrl = (path: string) => `${API_ADDRESS || window.location.origin}/api${path}`

/** The headers by which the platform knows the user and the shop. */
export function sessionHeaders(): Record<string, string> {
  const token = getToken()
  const store = getStoreId()
  return { ...(token && { Authorization: `Bearer ${token}` }), ...(store && { 'X-Store-Id': store }) }
}

/** The one request function. Answers the parsed JSON, or null where the server sent nothing. */
export async function api<T = unknown>(
  path: string,
  { method = 'GET', body, auth = false, signal, keepalive }: ApiOptions = {},
): Promise<T> {
  if (auth && unnamedToken() !== null) await askForUser()
  const token = auth ? getToken() : undefined
  const sent = body === undefined ? undefined : JSON.stringify(body)
  const isOffline = !navigator.onLine
  const request = {
    method,
    headers: {
      Accept: 'application/json',
      ...(sent !== undefined && { 'Content-Type': 'application/json' }),
      ...(auth && sessionHeaders()),
    },
    body: sent,
    keepalive,
  }
  try {
    const patience = method === 'GET' ? readPatience(path) : patienceFor(sent?.length)
    const { ok, status, text } = await ask(apiUrl(path), request, patience, signal)
    if (!ok) throw failure(status, readJson(text) ?? null, token)
    if (!text) return null as T
    const answer = readJson(text)
    // A success that can't be read, such as the page of a Wi-Fi login, is no answer: nothing may have been stored.
    if (answer === undefined) throw new ConnectionError('The answer could not be read')
    return answer
  } catch (error) {
    if (isOffline && error instanceof ConnectionError) error.fate = 'unsent'
    // A switch shows by now how it stands: whoever pressed it again would turn it back.
    else if (isLost(error) && method !== 'GET') {
      error.fate = hasKey(body) && !path.endsWith('/toggle') ? 'repeatable' : 'unknown'
    }
    throw error
  }
}

/** Whether a change tells its repetitions from others, be it row by row. */
const hasKey = (body: unknown): boolean =>
  typeof body === 'object' &&
  body !== null &&
  ('request_key' in body || ('rows' in body && Array.isArray(body.rows) && body.rows.some(hasKey)))

/** Who has signed in in another tab may go on here, though that tab was closed at once. */
async function askForUser() {
  const token = unnamedToken() ?? ''
  const headers = { Accept: 'application/json', Authorization: `Bearer ${token}` }
  const path = '/v1/auth/me'
  const { ok, text } = await ask(apiUrl(path), { headers }, readPatience(path))
  const id = ok && readJson(text)?.user?.id
  if (id) nameUser(token, id)
}

/** Sends a request and waits for the whole answer. */
async function ask(address: string, request: RequestInit, patience: number, caller?: AbortSignal) {
  try {
    return await endWhenSilent(
      patience,
      async (signal, heard) => {
        const askedAt = Date.now()
        const response = await fetch(address, { ...request, signal })
        heard()
        hearTime(response.headers, askedAt)
        let text = ''
        for await (const piece of textOf(response, heard)) text += piece
        return { ok: response.ok, status: response.status, text }
      },
      caller,
    )
  } catch (cause) {
    // Whoever gave up waiting knows it.
    if (cause instanceof DOMException && cause.name === 'AbortError') throw cause
    throw new ConnectionError('No answer', { cause })
  }
}

function readJson(text: string) {
  try {
    return JSON.parse(text)
  } catch {}
}

const signedIn =
  (method: ApiOptions['method']) =>
  <T = unknown>(path: string, body?: unknown, signal?: AbortSignal) =>
    api<T>(path, { method, body, auth: true, signal })

/** The calls of the signed-in dashboard. */
export const get = <T = unknown>(path: string, signal?: AbortSignal) => api<T>(path, { auth: true, signal })
export const post = signedIn('POST')
export const put = signedIn('PUT')
export const patch = signedIn('PATCH')
export const remove = signedIn('DELETE')

/** Stands in for the server's own sentence, which every refusal brings that is the platform's. */
const UNSAID = 'Request failed'

/** Read by those alone who stay on their page for the sake of unsaved work. */
const SESSION_OVER = 'Your session has ended. Sign in again in another tab, then go on here.'

/** Turns a failed answer into an error and, when it says that the session is over, ends it. */
function failure(status: number, answer: Partial<ApiError> | null, token?: string | null) {
  // Only a call with a session can tell that it is over: a wrong code at the sign-in is no more than that.
  const expired = token !== undefined && status === 401 && answer?.code === 'unauthenticated'
  // A late answer to an old session must not sign out the new one.
  if (expired && token === getToken()) expireSession()
  return new ApiError(
    status,
    expired ? SESSION_OVER : (answer?.message ?? UNSAID),
    answer?.errors ?? undefined,
    answer?.code ?? undefined,
  )
}

/** The server has said no. Anything else may have been carried out all the same, or go better a second time. */
export const isRefused = (error: unknown): error is ApiError => error instanceof ApiError && error.status < 500

/** Nobody knows whether it was carried out: no answer has come, or the platform has broken off. */
const isLost = (error: unknown): error is ApiError | ConnectionError =>
  error instanceof ConnectionError || (error instanceof ApiError && !isRefused(error))

/**
 * Whether the user's rights don't allow it. Trying again won't help. A firewall on the way that lets nobody through knows
 * nothing of rights, and says no more than the status.
 */
export const isForbidden = (error: unknown): error is ApiError =>
  error instanceof ApiError && error.status === 403 && error.message !== UNSAID

/** What a failed change says to the user: the server's words, else the screen's own. */
export const errorText = (error: unknown, fallback: string) =>
  error instanceof ApiError && error.message && error.message !== UNSAID ? error.message : fallback

/** The same, where a wrong field's own words say more than the sentence above them. */
export function fieldErrorText(error: unknown, fallback: string) {
  const [wrong] = error instanceof ApiError ? Object.values(error.errors ?? {}) : []
  return wrong?.[0] || errorText(error, fallback)
}
