/** The address that a text is; null where it is none. */
export function readUrl(text: string): URL | null {
  try {
    return new URL(text)
  } catch {
    return null
  }
}

/** Whether a text is the whole address of a page on the web. No other kind becomes a link. */
export const isWebAddress = (text: string) => /^https?:$/.test(readUrl(text)?.protocol ?? '')
