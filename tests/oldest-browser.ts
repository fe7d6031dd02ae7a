/**
 * Takes away what browsers have learned since the oldest ones that the README names, so that nothing comes to rely on
 * it. It is also sent to other pages as text, and so needs nothing from outside.
 */
export function playOldestBrowser() {
  const newer: [object, string[]][] = [
    [URL, ['canParse', 'parse']],
    [Array, ['fromAsync']],
    [Array.prototype, ['toSorted', 'toReversed', 'toSpliced', 'with']],
    [Set.prototype, ['union', 'intersection', 'difference', 'isSubsetOf', 'isSupersetOf', 'isDisjointFrom']],
    [String.prototype, ['isWellFormed', 'toWellFormed']],
    [Object, ['groupBy']],
    [Map, ['groupBy']],
    [Promise, ['withResolvers', 'try']],
    [AbortSignal, ['any']],
    [Intl, ['Segmenter']],
    [Element.prototype, ['checkVisibility']],
    [HTMLElement.prototype, ['showPopover', 'hidePopover', 'togglePopover']],
    [window, ['requestIdleCallback', 'cancelIdleCallback', 'Iterator', 'navigation', 'scheduler']],
  ]
  for (const [owner, names] of newer) {
    for (const name of names) Reflect.deleteProperty(owner, name)
  }
}
