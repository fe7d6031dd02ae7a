/**
 * Runs in the preview, as text: it may use nothing from outside itself. The dashboard around the page says what its
 * merchant is changing, and the server draws the page anew with it. Nothing of that is stored.
 */
export function followDashboard() {
  const edited: { settings?: unknown; document?: unknown } = {}
  const query = new URLSearchParams(window.location.search)
  const marks = document.head.appendChild(document.createElement('style'))
  let selected: unknown = null
  let isDrawing = false
  let isOutdated = false

  const say = (type: string, fields = {}) =>
    window.parent.postMessage({ type: `storefront:preview-${type}`, ...fields }, '*')

  /** What has another `data-key` is another thing, and starts afresh. */
  const kindOf = (one: Element) => `${one.tagName} ${one.getAttribute('data-key')}`

  /** Changes only what differs: pictures stay, nothing flickers, and what moves or was opened goes on. */
  const update = (now: Node, next: Node) => {
    if (now.isEqualNode(next)) return
    if (!(now instanceof Element && next instanceof Element && kindOf(now) === kindOf(next))) {
      return now.parentNode?.replaceChild(next, now)
    }
    for (const { name } of [...now.attributes]) {
      if (!next.hasAttribute(name) && name !== 'open') now.removeAttribute(name)
    }
    for (const { name, value } of next.attributes) {
      if (now.getAttribute(name) !== value) now.setAttribute(name, value)
    }
    const [old, parts] = [[...now.childNodes], [...next.childNodes]]
    for (const [index, part] of parts.entries()) {
      if (old[index]) update(old[index], part)
      else now.append(part)
    }
    for (const part of old.slice(parts.length)) part.remove()
  }

  /** What is edited may lie far down the page, or have moved away. The window around this one must not scroll along. */
  const bringIntoView = (id: unknown) => {
    const section = [...document.querySelectorAll('[data-section]')].find(
      (one) => one.getAttribute('data-section') === id,
    )
    if (!section) return
    const { top, bottom } = section.getBoundingClientRect()
    const head = document.querySelector('.is-sticky')?.getBoundingClientRect().bottom ?? 0
    const isShown = bottom > head + 60 && top < window.innerHeight - 60
    if (!isShown) window.scrollBy({ top: top - head, behavior: 'smooth' })
  }

  const draw = async () => {
    isOutdated = true
    if (isDrawing) return
    isDrawing = true
    try {
      while (isOutdated) {
        isOutdated = false
        const answer = await fetch(window.location.href, { method: 'POST', body: JSON.stringify(edited) })
        const next = new DOMParser().parseFromString(await answer.text(), 'text/html')
        document.title = next.title
        update(document.body, next.body)
        bringIntoView(selected)
      }
    } finally {
      isDrawing = false
    }
  }

  const ring = (id: unknown, color: string) =>
    typeof id === 'string' ? `[data-section="${CSS.escape(id)}"]::after { border-color: ${color} }` : ''

  window.addEventListener('message', ({ source, data }) => {
    if (source !== window.parent) return
    if (data?.type === 'storefront:preview-highlight') {
      marks.textContent = ring(data.hovered, '#8fa8dc') + ring(data.selected, '#2049a5')
      if (data.selected !== selected) bringIntoView(data.selected)
      selected = data.selected
    }
    if (data?.type === 'storefront:preview-theme') edited.settings = data.settings
    else if (data?.type === 'storefront:preview-sections') edited.document = data.document
    else return
    void draw()
  })

  const sectionAt = (target: EventTarget | null) =>
    target instanceof Element ? (target.closest('[data-section]')?.getAttribute('data-section') ?? null) : null

  if (query.get('select') === '1') {
    let pointed: string | null = null
    const point = (id: string | null) => {
      if (id !== pointed) say('select', { id, phase: 'hover' })
      pointed = id
    }
    document.addEventListener('pointerover', ({ target }) => point(sectionAt(target)))
    document.documentElement.addEventListener('pointerleave', () => point(null))
  }

  /** The next page is a preview too; other websites would not show in the frame. */
  document.addEventListener('click', (event) => {
    const id = query.get('select') === '1' ? sectionAt(event.target) : null
    if (id !== null) {
      event.preventDefault()
      return say('select', { id, phase: 'select' })
    }
    const link = event.target instanceof Element ? event.target.closest('a') : null
    if (!link || link.getAttribute('href')?.startsWith('#')) return
    if (link.origin !== window.location.origin) return event.preventDefault()
    const address = new URL(link.href)
    for (const name of ['preview', 'select', 'demo']) {
      if (query.get(name) === '1') address.searchParams.set(name, '1')
    }
    link.href = address.href
  })

  say('ready')
}
