import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Scanner, type TypedField } from './scanner'

type TextField = HTMLInputElement | HTMLTextAreaElement

const isTextField = (element: Element | null): element is TextField =>
  (element instanceof HTMLInputElement || element instanceof HTMLTextAreaElement) && element.matches(':read-write')

/** Writes into a field as somebody who types, so that its owner hears of it. */
function retype(field: TextField, text: string) {
  Object.getOwnPropertyDescriptor(Object.getPrototypeOf(field), 'value')?.set?.call(field, text)
  field.dispatchEvent(new Event('input', { bubbles: true }))
}

/** A field as it was before a key went into it. */
interface FieldBefore extends TypedField {
  field: TextField
  restore: () => void
}

function rememberField(field: TextField, rememberSale?: () => () => void): FieldBefore {
  const { value, selectionStart, selectionEnd } = field
  const restoreSale = rememberSale?.()
  return {
    field,
    isAmount: field.inputMode === 'decimal',
    restore: () => {
      retype(field, value)
      // An e-mail address has no cursor that could be read.
      if (selectionStart !== null) field.setSelectionRange(selectionStart, selectionEnd)
      restoreSale?.()
    },
  }
}

/** One that is closing has nothing left to type into, and the next customer's goods are being scanned. */
const OPEN_DIALOGS = ':is([role="dialog"], [role="alertdialog"]):not([data-state="closed"])'

/** Whether what is typed now looks for products. */
function callsSearch(event: KeyboardEvent, search: HTMLElement) {
  if ([...document.querySelectorAll(OPEN_DIALOGS)].some((dialog) => !dialog.contains(search))) return false
  const { key, ctrlKey, metaKey, altKey } = event
  if (ctrlKey || metaKey) return key.toLowerCase() === 'f'
  return !altKey && /^[\p{L}\p{N}]$/u.test(key) && !isTextField(document.activeElement)
}

interface Seller {
  /** Where a code may have been typed it is sold only if it is a product's, and then taken out of its field. */
  sell: (code: string, takeOut?: () => void) => void
  /** Answers the way back to what the sale works out by itself, and no longer does once somebody types into it. */
  remember: () => () => void
}

/** The scanner's codes on their way to the counter. They wait while it opens. */
class Codes {
  private readonly waiting: string[] = []
  seller?: Seller

  add(code: string) {
    if (this.seller) this.seller.sell(code)
    else this.waiting.push(code)
  }

  /** Answers the way to stop. */
  sellBy(seller: Seller) {
    this.seller = seller
    // Once the counter stands: in development React takes it down again at once, and what it looked up by then.
    queueMicrotask(() => {
      for (const code of this.waiting.splice(0)) this.add(code)
    })
    return () => {
      this.seller = undefined
    }
  }
}

/**
 * The keys of the whole page. A scanner's code is taken wherever the focus stands, and out of the field that it went into;
 * Ctrl+F and what else is typed where no field takes it go to the search, where one stands.
 */
export function useKeys() {
  const searchField = useRef<HTMLInputElement>(null)
  const [codes] = useState(() => new Codes())
  useEffect(() => {
    const scanner = new Scanner<FieldBefore>()
    /** The button whose press has left the focus to the search. */
    let pressed: HTMLElement | null = null
    const read = (event: KeyboardEvent) => {
      // A password manager's have no name.
      if (event.isComposing || !event.key) return
      const search = searchField.current
      if (event.key === ' ' && pressed && document.activeElement === search) {
        event.preventDefault()
        if (!event.repeat) pressed.click()
        return
      }
      pressed = null
      if (search && callsSearch(event, search)) {
        if (event.ctrlKey || event.metaKey) event.preventDefault()
        search.focus()
        search.select()
      }
      const focused = document.activeElement
      // Firefox would open a search of its own there, and take the rest of a code.
      if (/^['/]$/.test(event.key) && !isTextField(focused)) event.preventDefault()
      const { isScanned, code, fields } = scanner.take({
        key: event.key,
        at: event.timeStamp,
        isHeld: event.repeat,
        field: isTextField(focused) ? rememberField(focused, codes.seller?.remember) : undefined,
      })
      const isSearched = code !== undefined && search !== null && focused === search
      if (!isScanned) {
        if (!code || isSearched || !isTextField(focused)) return
        return codes.seller?.sell(code, () => retype(focused, focused.value.replace(new RegExp(`${code}\\n?`), '')))
      }
      const restored = new Set<TextField | null>([isSearched ? search : null])
      for (const { field, restore } of fields ?? []) {
        if (!restored.has(field)) restore()
        restored.add(field)
      }
      // What was searched for before goes.
      if (isSearched) retype(search, code)
      // There its own Enter looks it up.
      if (isSearched && event.key === 'Enter') return
      event.preventDefault()
      event.stopPropagation()
      if (code) codes.add(code)
    }
    /** A keyboard composes only where a field has the focus: the first letter of a Bengali word would stay Latin. */
    const readyToType = ({ target, detail }: MouseEvent) => {
      const search = searchField.current
      // A key has pressed it, or what is marked to be copied would be lost.
      if (!search || detail === 0 || getSelection()?.isCollapsed === false) return
      if (isTextField(document.activeElement) || document.querySelector(OPEN_DIALOGS)) return
      pressed = target instanceof Element ? target.closest('button') : null
      // The screen's own keyboard waits for a touch of the search.
      search.inputMode = 'none'
      search.focus({ preventScroll: true })
      // What is typed or scanned next takes the place of what was searched for before.
      search.select()
    }
    const callKeyboard = ({ target }: PointerEvent) => {
      const search = searchField.current
      if (!search || target !== search || search.inputMode !== 'none') return
      search.inputMode = ''
      search.blur()
    }
    // Before any button gets them.
    window.addEventListener('keydown', read, { capture: true })
    window.addEventListener('click', readyToType)
    window.addEventListener('pointerdown', callKeyboard)
    return () => {
      window.removeEventListener('keydown', read, { capture: true })
      window.removeEventListener('click', readyToType)
      window.removeEventListener('pointerdown', callKeyboard)
    }
  }, [codes])
  return { searchField, codes }
}

export type Keys = ReturnType<typeof useKeys>

export function useSeller({ codes }: Keys, { sell, remember }: Seller) {
  const sellNow = useEffectEvent(sell)
  const rememberNow = useEffectEvent(remember)
  useEffect(() => codes.sellBy({ sell: (...code) => sellNow(...code), remember: () => rememberNow() }), [codes])
}
