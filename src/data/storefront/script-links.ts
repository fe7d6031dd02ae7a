import { ApiError } from '@/lib/api'

/** Browsers skip control characters and spaces before the scheme, and line breaks and tabs within it. */
export const isScriptLink = (url: string) => {
  const asBrowsersRead = url.replace(/^[\0- ]+|[\t\n\r]/g, '')
  return /^(javascript|vbscript|data):/i.test(asBrowsersRead)
}

/**
 * Throws, naming them, when some of a merchant's links would run as a program in the customers' browsers. Everything
 * else may be stored as typed. To be called by whatever stores links.
 */
export function refuseScriptLinks(urls: (string | null | undefined)[]) {
  const refused = urls.filter((url) => url && isScriptLink(url)).map((url) => `"${url?.trim().slice(0, 60)}"`)
  if (refused.length) throw new ApiError(422, `This is not a link to a page: ${refused.join(', ')}`)
}
