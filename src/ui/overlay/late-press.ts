/** What opens above the page. */
const PANEL = '[role="dialog"], [role="alertdialog"], [role="menu"]'
/** What may leave with the press that chooses it. */
const CHOICE = `[role="option"], [role="menuitem"], [role="listbox"], ${PANEL}`

interface Press {
  event: PointerEvent
  /** The entry, list or panel that was pressed. */
  choice: Element | null
  button: Element | null
}

/** The last two presses of this page, the latest first. */
let presses: Press[] = []

/** The second press of a double click on the button that opens a panel lies outside of it. It must not close it again. */
export function isSecondPress() {
  const [second, first] = presses.map(({ event }) => event)
  return (
    first !== undefined &&
    second.timeStamp - first.timeStamp < 500 &&
    Math.hypot(second.clientX - first.clientX, second.clientY - first.clientY) < 16
  )
}

/**
 * What is on its way out takes no more presses: a double click would do everything twice. Nor does a double click press
 * what has come under the pointer since its first half, such as the "Delete" of a panel that this has opened, the next
 * entry of a list whose chosen one has left, or the page below a list that has closed.
 */
function isLate({ target, detail }: MouseEvent) {
  if (!(target instanceof Element)) return false
  const panel = target.closest<HTMLElement>(PANEL)
  if (panel?.dataset.state === 'closed') return true
  const first = presses[1]
  if (detail < 2 || !first) return false
  // The bin of a row that is gone: the next row has come under the pointer. An "Add" that became a "+" goes on adding.
  if (first.button?.isConnected === false && !target.closest('[data-adds]')) return true
  return first.choice?.isConnected === false || (panel !== null && !panel.contains(first.event.target as Node))
}

if (typeof window !== 'undefined') {
  const remember = (event: PointerEvent) => {
    const target = event.target instanceof Element ? event.target : null
    presses = [
      { event, choice: target?.closest(CHOICE) ?? null, button: target?.closest('button') ?? null },
      ...presses.slice(0, 1),
    ]
  }
  const drop = (event: MouseEvent) => {
    // iPhones and iPads count each touch as a first one.
    const isTouch = presses[0]?.event.pointerType === 'touch'
    if (isTouch && event.detail === 1 && isSecondPress()) Object.defineProperty(event, 'detail', { value: 2 })
    if (!isLate(event)) return
    event.preventDefault()
    event.stopPropagation()
  }
  window.addEventListener('pointerdown', remember, true)
  window.addEventListener('click', drop, true)
}
