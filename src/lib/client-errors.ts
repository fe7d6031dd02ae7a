import { api } from './api'
import { getStoreId } from './session'

const LONGEST_STACK = 2000

/** The page's address without what would let its reader in or pay: invitation tokens, hand-off codes, signatures. */
function reportedAddress(href: string) {
  const url = new URL(href)
  if (url.pathname.startsWith('/invite/')) url.pathname = '/invite/'
  if (url.pathname.startsWith('/pay/subscription')) url.search = ''
  url.searchParams.delete('code')
  return url.href
}

/**
 * A mistake in the dashboard's own code that is no failed request and took no page down: without this it would leave no
 * trace.
 */
export function reportMistake(error: unknown, source: string) {
  reportError(error)
  reportClientError(error, source)
}

/** Tells the platform what broke and where. It never raises and nobody waits for it. */
export function reportClientError(error: unknown, source: string) {
  const { message, stack, digest } = (error ?? {}) as Partial<Error> & { digest?: string }
  const body = {
    source,
    message: message || 'Unknown error',
    digest: digest ?? null,
    stack: stack?.slice(0, LONGEST_STACK) ?? null,
    url: reportedAddress(window.location.href),
    store_id: getStoreId(),
  }
  api('/v1/platform/client-errors', { method: 'POST', body }).catch(() => {})
}
