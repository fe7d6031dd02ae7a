import { defaultRangeExtractor, type Range } from '@tanstack/react-virtual'

/** Of a list that draws only what is near the window: the row that holds the focus stays, however far it is scrolled away. */
export function withFocused(range: Range, list: HTMLElement | null) {
  const near = defaultRangeExtractor(range)
  const focused = list?.querySelector<HTMLElement>('[data-index]:focus-within')
  const index = Number(focused?.dataset.index ?? near[0])
  return near.includes(index) || index >= range.count ? near : [...near, index].sort((one, other) => one - other)
}
