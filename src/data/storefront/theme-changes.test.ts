import { expect, test } from 'vitest'
import { applyThemeChanges } from './theme-changes'
import { EMPTY_CARD, THEME_DEFAULTS, type ThemeSettings, toThemeSettings } from './theme-settings'

const cards = (...titles: string[]) => ({ hero_cards: titles.map((title) => ({ ...EMPTY_CARD, title })) })

/** "1Eid 2" holds a slide with the picture 1 and the headline "Eid", and one with the picture 2 and none. */
const slides = (text: string) =>
  toThemeSettings({
    hero_slides: text
      .split(' ')
      .map((slide) => ({ image: { id: Number(slide[0]), url: slide[0] }, headline: slide.slice(1) })),
  }).hero_slides

test.each<[string, ...Partial<ThemeSettings>[]]>([
  ['different cards', cards('a', 'b'), cards('a', 'b2'), cards('a1', 'b'), cards('a1', 'b2')],
  ['the first two cards of a new shop', {}, cards('', 'b'), cards('a', ''), cards('a', 'b')],
  ['a smaller layout drops what is left over', cards('a', 'b', 'c', 'd'), {}, cards('a1', 'b'), cards('a1', 'b')],
  [
    'but not what was written since',
    cards('a', 'b'),
    cards('a', 'b', 'c', ''),
    cards('a1', 'b'),
    cards('a1', 'b', 'c', ''),
  ],
  ['messages', {}, { topbar_left: 'Eid' }, { topbar_right: 'Sale' }, { topbar_left: 'Eid', topbar_right: 'Sale' }],
])('two people edit %s', (_, before, theirs, mine, result) => {
  const from = { ...THEME_DEFAULTS, ...before }
  expect(applyThemeChanges({ from, to: mine }, { ...from, ...theirs })).toEqual({ ...from, ...theirs, ...result })
})

test.each([
  ['texts', '1Eid 2Puja', '1Eid 2Sale', '1Winter 2Puja', '1Winter 2Sale'],
  ['a text and a picture', '1Eid 2Puja', '3Eid 2Puja', '1 2Puja', '3 2Puja'],
  ['a text, and its slide moved', '1Eid 2Puja', '2Puja 1Eid', '1Eid 2Sale', '2Sale 1Eid'],
  ['a new slide each', '1Eid', '1Eid 2Puja', '1Eid 3Sale', '1Eid 2Puja 3Sale'],
  ['a slide that was replaced', '1Eid 2Puja', '3Sale 2Puja', '1Winter 2Puja', '3Sale 2Puja'],
])('two people change %s', (_, before, theirs, mine, result) => {
  const [from, now, to] = [before, theirs, mine].map((text) => ({ hero_slides: slides(text) }))
  expect(applyThemeChanges({ from, to }, { ...THEME_DEFAULTS, ...now }).hero_slides).toEqual(slides(result))
})
