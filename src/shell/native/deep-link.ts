/** The page of this dashboard that an address opened elsewhere on the phone means, or null. */
export function pageOf(address: string) {
  try {
    const { pathname, search } = new URL(address)
    const page = new URL(pathname + search, window.location.origin)
    const isHere = /^\/(?!\/)/.test(pathname) && page.origin === window.location.origin
    return isHere ? page.pathname + page.search : null
  } catch {
    return null
  }
}
