import { expect, test } from 'vitest'
import { BUILT_IN_PRESETS } from './built-in-presets'
import { applyPreset, defaultSettingsFor, matchPreset } from './theme-presets'
import { EMPTY_CARD, THEME_DEFAULTS } from './theme-settings'

const [verdant, atelier] = BUILT_IN_PRESETS

test('recognises the look that was applied, until one value of it changes', () => {
  const settings = applyPreset({ ...THEME_DEFAULTS, seo_title: 'Mitali' }, atelier)
  expect(matchPreset(settings, BUILT_IN_PRESETS)).toBe(atelier)
  expect(settings.seo_title).toBe('Mitali')
  expect(matchPreset({ ...settings, radius: '5px' }, BUILT_IN_PRESETS)).toBeNull()
  expect(matchPreset(THEME_DEFAULTS, BUILT_IN_PRESETS)).toBeNull()
})

test('fills in starter content only where the merchant has none', () => {
  const content = { hero_headline: 'Fresh today', footer_text: 'From the garden', hero_cards: [EMPTY_CARD] }
  const settings = applyPreset({ ...THEME_DEFAULTS, footer_text: 'Since 1998' }, { ...verdant, content })
  expect(settings).toMatchObject({ ...content, footer_text: 'Since 1998' })
})

test('the stock look is that of the theme, else of the matching preset, else of a new shop', () => {
  const settings = applyPreset(THEME_DEFAULTS, atelier)
  expect(defaultSettingsFor(settings, 'verdant', BUILT_IN_PRESETS)).toBe(verdant.settings)
  expect(defaultSettingsFor(settings, 'gone', BUILT_IN_PRESETS)).toBe(atelier.settings)
  const stock = defaultSettingsFor({ ...settings, ink: '#123456' }, null, BUILT_IN_PRESETS)
  expect(Object.keys(stock).sort()).toEqual(Object.keys(atelier.settings).sort())
  expect(stock).toMatchObject({ thread: '#ef4a23', grid_columns: 4, action_label: '' })
})
