import { type RefObject, useEffect, useEffectEvent } from 'react'
import { isBarcode } from '@/ui/scan/barcode'
import { Scanner } from './scanner'

const isInField = ({ target }: KeyboardEvent) => target instanceof Element && target.matches(':read-write')

/** The field that takes an amount. A code that is scanned into it belongs into the cart nevertheless. */
const amountField = ({ target }: KeyboardEvent) =>
  target instanceof HTMLInputElement && target.inputMode === 'decimal' ? target : undefined

const isAmount = (typed: string) => !isBarcode(typed) && !/\p{L}/u.test(typed)

/** Writes into a field as somebody who types, so that its owner hears of it. */
function retype(field: HTMLInputElement, text: string) {
  Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(field, text)
  field.dispatchEvent(new Event('input', { bubbles: true }))
  field.select()
}

/** One that is closing has nothing left to type into, and the next customer's goods are being scanned. */
const OPEN_DIALOGS = ':is([role="dialog"], [role="alertdialog"]):not([data-state="closed"])'

/** Whether what is typed now looks for products. */
function callsSearch(event: KeyboardEvent, search: HTMLElement) {
  if ([...document.querySelectorAll(OPEN_DIALOGS)].some((dialog) => !dialog.contains(search))) return false
  const { key, ctrlKey, metaKey, altKey } = event
  if (ctrlKey || metaKey) return key.toLowerCase() === 'f'
  return !altKey && /^[\p{L}\p{N}]$/u.test(key) && !isInField(event)
}

/**
 * The keys of the whole page. A scanner's code is taken wherever no field for texts has the focus; Ctrl+F and what else is
 * typed there go to the search, where one stands.
 */
export function useKeys(search: RefObject<HTMLInputElement | null>, onCode: (code: string) => void) {
  const take = useEffectEvent(onCode)
  useEffect(() => {
    const scanner = new Scanner()
    let amountBefore = ''
    const read = (event: KeyboardEvent) => {
      if (event.isComposing) return
      const amount = amountField(event)
      const { code, isScanned, begins } = scanner.take({
        key: event.key,
        at: event.timeStamp,
        isInField: isInField(event) && !amount,
      })
      if (begins && amount) amountBefore = amount.value
      if (code && amount) {
        if (isAmount(code)) return
        retype(amount, amountBefore)
      }
      const field = search.current
      if (isScanned) {
        event.preventDefault()
        event.stopPropagation()
        // The next code replaces what has come into the search of this one.
        if (event.target === field) field?.select()
        if (code) take(code)
      } else if (field && callsSearch(event, field)) {
        if (event.ctrlKey || event.metaKey) event.preventDefault()
        field.focus()
        field.select()
      }
    }
    // Before any button gets them.
    window.addEventListener('keydown', read, { capture: true })
    return () => window.removeEventListener('keydown', read, { capture: true })
  }, [search])
}
