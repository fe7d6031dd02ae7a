/** A place on the page, known by what stands there and by what lies around it, from the inside out. */
export interface FocusSpot {
  element: HTMLElement
  around: { parent: Element; index: number }[]
}

/** Whatever goes with all of these was left, not changed. */
const BOUNDS = 'body, [role="dialog"], [role="alertdialog"], main > *'

export function spotOf(element: HTMLElement): FocusSpot {
  const around: FocusSpot['around'] = []
  let child: Element = element
  while (child.parentElement && !child.parentElement.matches(BOUNDS)) {
    const parent = child.parentElement
    around.push({ parent, index: [...parent.children].indexOf(child) })
    child = parent
  }
  return { element, around }
}

/**
 * Gives the focus to the place: to its element or, when that has gone or is off, to what stands there now, such as the
 * next row. Never to another control, which a second press of the same key would set off.
 */
export function focusSpot({ element, around }: FocusSpot): boolean {
  if (element.isConnected && !element.matches(':disabled')) {
    element.focus({ preventScroll: true })
    return true
  }
  const gap = around.find(({ parent }) => parent.isConnected)
  if (!gap) return false
  const { children } = gap.parent
  const next = children[Math.min(gap.index, children.length - 1)]
  const heir = next instanceof HTMLElement && next.tabIndex < 0 ? next : (gap.parent as HTMLElement)
  if (heir.tabIndex < 0) {
    heir.tabIndex = -1
    heir.addEventListener('blur', () => heir.removeAttribute('tabindex'), { once: true })
  }
  heir.focus({ preventScroll: true })
  return true
}
