import { Parser } from 'htmlparser2'
import { isScriptLink } from '@/data/storefront/script-links'
import { escaped } from './page'

/** What a short text may hold: emphasis, lists and links. */
const SHORT_TEXT = new Set(['p', 'div', 'br', 'b', 'strong', 'i', 'em', 'u', 'ul', 'ol', 'li', 'a'])

/** What a whole page may hold besides. */
const PAGE = new Set([
  ...SHORT_TEXT,
  ...['h1', 'h2', 'h3', 'h4', 'h5', 'h6', 'blockquote', 'hr', 's', 'sub', 'sup', 'img'],
  ...['table', 'thead', 'tbody', 'tr', 'th', 'td'],
])

const ADDRESSES: Record<string, string[]> = { a: ['href'], img: ['src', 'alt'] }
const EMPTY = new Set(['br', 'hr', 'img'])
/** Their content is no text for readers. */
const UNREAD = new Set(['script', 'style', 'title', 'textarea', 'noscript', 'iframe', 'template', 'svg', 'math'])

interface TextOptions {
  /** Headings, pictures and tables are welcome too. */
  page?: boolean
  /** Where a link leads on the page that shows the text. */
  leadTo?: (link: string) => string | undefined
}

function attributesOf(tag: string, given: Record<string, string>) {
  const wanted = (ADDRESSES[tag] ?? []).filter((name) => given[name] !== undefined)
  return wanted
    .filter((name) => name === 'alt' || !isScriptLink(given[name]) || isPicture(tag, given[name]))
    .map((name) => ` ${name}="${escaped(given[name])}"`)
    .join('')
}

/** The library keeps small pictures in their addresses. */
const isPicture = (tag: string, address: string) => tag === 'img' && /^data:image\//i.test(address)

/** Writes a text anew with the formats that it may have, and nothing else of what came in. */
export function cleanHtml(html: string, { page = false, leadTo }: TextOptions = {}) {
  const allowed = page ? PAGE : SHORT_TEXT
  let clean = ''
  let unread = 0
  const parser = new Parser({
    onopentag(tag, attributes) {
      if (UNREAD.has(tag)) unread++
      else if (!unread && allowed.has(tag)) {
        if (leadTo && attributes.href) attributes.href = leadTo(attributes.href) ?? ''
        clean += `<${tag}${attributesOf(tag, attributes)}>`
      }
    },
    ontext(text) {
      if (!unread) clean += escaped(text)
    },
    onclosetag(tag) {
      if (UNREAD.has(tag)) unread--
      else if (!unread && allowed.has(tag) && !EMPTY.has(tag)) clean += `</${tag}>`
    },
  })
  parser.end(html)
  return clean
}
