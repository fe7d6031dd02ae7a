import { plainDigits } from './digits'

/**
 * A browser that translates the page puts elements of its own in place of the texts. React would go on writing into texts
 * that nobody sees: amounts would stand still, and the page would end with the first text to be removed. So each text
 * returns before React touches it, and the browser translates what has changed.
 */

/** The browser's element in place of a text, and the other way round. */
const translations = new WeakMap<Node, Node>()
const texts = new WeakMap<Node, Text>()

/** What an element has said when its figures were changed by a translation. */
const doubted = new WeakMap<Node, string>()

/** Answers whether this change was the browser's. */
function noteTranslation({ removedNodes, addedNodes, previousSibling, nextSibling }: MutationRecord) {
  const [text] = removedNodes
  if (!(text instanceof Text) || text.parentNode) return false
  const translation = [...addedNodes, previousSibling, nextSibling].find(
    (node) => node?.nodeName === 'FONT' && !texts.has(node),
  )
  if (!translation) return false
  translations.set(text, translation)
  texts.set(translation, text)
  return true
}

/** Brings back all texts of an element: a translation may have drawn several into one. */
function bringBackAll(parent: Node) {
  for (const node of [...parent.childNodes]) {
    const text = texts.get(node)
    if (text) parent.replaceChild(text, node)
  }
}

function bringBack(text: Node | null) {
  const parent = text && !text.parentNode && translations.get(text)?.parentNode
  if (parent) bringBackAll(parent)
}

const figures = (text: string) => [...plainDigits(text).replace(/\D/g, '')].sort().join()

/** A translation that was asked for before its text changed still says the old amount. It is asked for once more. */
function checkFigures(parent: Node) {
  const translated = [...parent.childNodes].filter((node) => texts.has(node))
  const meant = translated.map((node) => texts.get(node)?.data).join('')
  const said = translated.map((node) => node.textContent).join('')
  if (figures(meant) === figures(said) || doubted.get(parent) === meant) return
  doubted.set(parent, meant)
  bringBackAll(parent)
}

/** From the first translation on, texts return before they are changed, moved or removed. */
function watchChanges() {
  const { appendChild, insertBefore, removeChild } = Node.prototype
  const nodeValue = Object.getOwnPropertyDescriptor(Node.prototype, 'nodeValue') as PropertyDescriptor
  Node.prototype.appendChild = function <T extends Node>(node: T) {
    bringBack(node)
    return appendChild.call(this, node) as T
  }
  Node.prototype.insertBefore = function <T extends Node>(node: T, before: Node | null) {
    bringBack(node)
    bringBack(before)
    return insertBefore.call(this, node, before) as T
  }
  Node.prototype.removeChild = function <T extends Node>(node: T) {
    bringBack(node)
    return removeChild.call(this, node) as T
  }
  Object.defineProperty(Node.prototype, 'nodeValue', {
    ...nodeValue,
    set(text: string | null) {
      bringBack(this)
      nodeValue.set?.call(this, text)
    },
  })
  return () => {
    Object.assign(Node.prototype, { appendChild, insertBefore, removeChild })
    Object.defineProperty(Node.prototype, 'nodeValue', nodeValue)
  }
}

/** Lets the page go on while a browser translates it. Answers the way to stop. */
export function outlastTranslation() {
  let stopWatching: (() => void) | undefined
  const observer = new MutationObserver((records) => {
    const translated = new Set(records.filter(noteTranslation).map(({ target }) => target))
    if (translated.size > 0) stopWatching ??= watchChanges()
    for (const parent of translated) checkFigures(parent)
  })
  observer.observe(document, { childList: true, subtree: true })
  return () => {
    observer.disconnect()
    stopWatching?.()
  }
}
