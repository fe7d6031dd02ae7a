import { readUrl } from '@/lib/read-url'

/** Whether a text is the whole address of a page on the web. No other kind becomes a link. */
export const isWebAddress = (text: string) => /^https?:$/.test(readUrl(text)?.protocol ?? '')
