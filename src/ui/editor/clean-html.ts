import cleaner from 'dompurify'

const TAGS = [
  ...[
    'p',
    'div',
    'br',
    'hr',
    'blockquote',
    'pre',
    'h1',
    'h2',
    'h3',
    'h4',
    'h5',
    'h6',
    'ul',
    'ol',
    'li',
    'dl',
    'dt',
    'dd',
  ],
  ...[
    'b',
    'strong',
    'i',
    'em',
    'u',
    's',
    'strike',
    'del',
    'ins',
    'mark',
    'small',
    'sub',
    'sup',
    'code',
    'span',
    'font',
  ],
  ...['a', 'img', 'figure', 'figcaption'],
  ...['table', 'caption', 'colgroup', 'col', 'thead', 'tbody', 'tfoot', 'tr', 'th', 'td'],
]

const ATTRIBUTES = [
  ...['href', 'target', 'rel', 'title', 'src', 'alt', 'width', 'height', 'style', 'color', 'align', 'dir', 'lang'],
  ...['start', 'type', 'colspan', 'rowspan', 'scope'],
]

/** What a text may say about its look. Anything more could cover the page that shows it. */
const STYLES = [
  ...[
    'color',
    'background-color',
    'font-weight',
    'font-style',
    'text-align',
    'text-decoration',
    'text-decoration-line',
  ],
]

cleaner.setConfig({
  ALLOWED_TAGS: TAGS,
  ALLOWED_ATTR: ATTRIBUTES,
  ALLOW_DATA_ATTR: false,
  ALLOW_ARIA_ATTR: false,
  // Links may open an app such as a messenger. Those that run code are refused all the same.
  ALLOW_UNKNOWN_PROTOCOLS: true,
})

cleaner.addHook('afterSanitizeAttributes', (element) => {
  if (!(element instanceof HTMLElement)) return
  for (const property of [...element.style]) {
    if (!STYLES.includes(property)) element.style.removeProperty(property)
  }
  if (element.getAttribute('style') === '') element.removeAttribute('style')
  // A page in a new tab must not reach back to this one.
  if (element.hasAttribute('target')) element.setAttribute('rel', 'noopener noreferrer')
})

/** The one way for HTML that was stored, pasted or generated onto a page: only what formats a text comes through. */
export const cleanHtml = (html: string | null | undefined) => cleaner.sanitize(html ?? '')

/**
 * Text that comes from another program. Its pictures often lie on the computer on which it was written, and its colours
 * belong to another page: no button here could take them away.
 */
export function cleanPasted(html: string) {
  const page = document.createElement('template')
  page.innerHTML = html
  makeLists(page.content)
  page.innerHTML = cleanHtml(page.innerHTML)
  for (const element of page.content.querySelectorAll<HTMLElement>('*')) {
    for (const property of ['color', 'background-color']) element.style.removeProperty(property)
    if (element.getAttribute('style') === '') element.removeAttribute('style')
    element.removeAttribute('color')
    const isUnreachable = element.matches('img') && !/^(https?:|data:)/i.test(element.getAttribute('src') ?? '')
    if (isUnreachable) element.remove()
    else if (element.matches('mark')) element.replaceWith(...element.childNodes)
  }
  return page.innerHTML
}

/** Word writes a list as paragraphs, each of which begins with its point or number as letters. */
function makeLists(page: DocumentFragment) {
  for (const line of page.querySelectorAll('p[style*="mso-list:"]')) {
    const point = line.querySelector('[style*="mso-list:Ignore"]')
    const kind = /^\s*[^\W_]+[.)]/.test(point?.textContent ?? '') ? 'ol' : 'ul'
    point?.remove()
    const item = document.createElement('li')
    item.append(...line.childNodes)
    const before = line.previousElementSibling
    const list = before?.matches(`${kind}.word`) ? before : document.createElement(kind)
    list.className = 'word'
    list.append(item)
    if (list === before) line.remove()
    else line.replaceWith(list)
  }
}

/** Whether an address may stand in a link. One that runs code may not. */
export const isSafeAddress = (address: string) => cleaner.isValidAttribute('a', 'href', address)
