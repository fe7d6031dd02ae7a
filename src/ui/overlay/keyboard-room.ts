/**
 * iPhones lay the keyboard over a page, which keeps its size. So `--keyboard` tells panels how much of the page lies
 * below it. Their opening doesn't measure: the browser would have to lay the page out twice.
 */
function measure() {
  const view = window.visualViewport
  // A page that was enlarged with two fingers shows a part of itself, too.
  const isWhole = view?.scale === 1
  const covered = isWhole ? Math.max(0, Math.round(window.innerHeight - view.height - view.offsetTop)) : 0
  const { style } = document.documentElement
  if (style.getPropertyValue('--keyboard') === `${covered}px`) return
  style.setProperty('--keyboard', `${covered}px`)
  // What was touched may lie behind the panel's buttons by now.
  if (covered > 0) document.activeElement?.scrollIntoView({ block: 'nearest' })
}

if (typeof window !== 'undefined') {
  for (const change of ['resize', 'scroll']) window.visualViewport?.addEventListener(change, measure)
}
