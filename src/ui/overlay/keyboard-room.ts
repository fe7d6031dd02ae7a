/**
 * iPhones lay the keyboard over a page, which keeps its size. So a panel is told in `--keyboard` how much of the page
 * lies below it, until the answer is called.
 */
export function leaveRoomForKeyboard(panel: HTMLElement) {
  const view = window.visualViewport
  const measure = () => {
    // A page that was enlarged with two fingers shows a part of itself, too.
    const isWhole = view?.scale === 1
    const covered = isWhole ? window.innerHeight - view.height - view.offsetTop : 0
    panel.style.setProperty('--keyboard', `${Math.max(0, Math.round(covered))}px`)
  }
  measure()
  for (const change of ['resize', 'scroll']) view?.addEventListener(change, measure)
  return () => {
    for (const change of ['resize', 'scroll']) view?.removeEventListener(change, measure)
  }
}
