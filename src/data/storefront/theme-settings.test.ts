import { expect, test } from 'vitest'
import { contrastRatio } from './contrast'
import { EMPTY_CARD, THEME_DEFAULTS, type ThemeSettings, toThemeSettings } from './theme-settings'

test('gives a complete record whatever is stored', () => {
  for (const stored of [null, undefined, 'red', 5, [], { unknown: 1 }]) {
    expect(toThemeSettings(stored)).toEqual(THEME_DEFAULTS)
  }
  expect(Object.keys(THEME_DEFAULTS)).toHaveLength(88)
  expect(toThemeSettings(THEME_DEFAULTS)).toEqual(THEME_DEFAULTS)
})

const picture = { id: 7, url: 'https://files.test/7.png' }

test.each<[keyof ThemeSettings, unknown, unknown]>([
  ['ink', '   ', '#1f2328'],
  ['ink', 'red', 'red'],
  ['topbar_left', ' Eid offer ', ' Eid offer '],
  ['heading_font', 'comic', 'siliguri'],
  ['language', 'BN', 'en'],
  ['topbar_mode', 'Marquee', 'static'],
  ['grid_columns', 7, 4],
  ['grid_columns', 3.5, 3.5],
  ['grid_columns', '5', 4],
  ['logo_size', 23.6, 24],
  ['logo_size', 45.5, 46],
  ['logo_size', '50', 44],
  ['footer_logo_size', 250, 200],
  ['footer_bg_opacity', -5, 0],
  ['footer_bg_opacity', 150, 100],
  ['hero_overlay', 150, 45],
  ['hero_autoplay_speed', 1999, 5000],
  ['hero_autoplay_speed', 90_000, 90_000],
  ['topbar_enabled', 'false', true],
  ['topbar_enabled', false, false],
  ['topbar_dismissible', 'true', false],
  ['logo', { ...picture, width: 80 }, picture],
  ['logo', { ...picture, id: '7' }, null],
  ['logo', picture.url, null],
  [
    'social_links',
    [
      { platform: 'facebook', url: 5 },
      { platform: 'orkut', url: '' },
    ],
    [{ platform: 'facebook', url: '' }],
  ],
  ['hero_cards', ['card', {}], [EMPTY_CARD]],
  [
    'hero_slides',
    [null, { overlay: 150, align: 'top' }],
    [{ image: null, headline: '', subline: '', cta: '', url: '', overlay: 65, align: 'left' }],
  ],
])('reads %s %j as %j', (key, stored, usable) => {
  expect(toThemeSettings({ [key]: stored })).toEqual({ ...THEME_DEFAULTS, [key]: usable })
})

test.each([
  ['#000000', '#ffffff', 21],
  [' FFFFFF ', '000000', 21],
  ['#ef4a23', '#ef4a23', 1],
  ['#fff', '#000000', null],
  ['white', '#000000', null],
])('the contrast of %s and %s is %s', (one, other, ratio) => {
  expect(contrastRatio(one, other)).toBe(ratio)
})
