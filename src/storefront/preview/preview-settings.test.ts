import { expect, test } from 'vitest'
import { EMPTY_CARD, THEME_DEFAULTS, toThemeSettings } from '@/data/storefront/theme-settings'
import { toPreviewSettings } from './preview-settings'

test('pictures travel as addresses, and what is unfinished stays at home', () => {
  const picture = { id: 1, url: 'https://pictures.test/1.png' }
  const settings = toThemeSettings({
    logo: picture,
    hero_cards: [{ bg_image: picture }, {}],
    hero_slides: [{ headline: 'No picture yet' }, { image: picture }],
    social_links: [
      { platform: 'facebook', url: ' HTTPS://facebook.com/shop' },
      { platform: 'youtube', url: 'shop' },
    ],
  })
  expect(toPreviewSettings(settings)).toEqual({
    ...THEME_DEFAULTS,
    logo: picture.url,
    ...{ favicon: '', footer_logo: '', hero_image: '', footer_bg_image: '', seo_image: '' },
    hero_cards: [
      { ...EMPTY_CARD, bg_image: picture.url },
      { ...EMPTY_CARD, bg_image: '' },
    ],
    hero_slides: [settings.hero_slides[1]],
    social_links: [settings.social_links[0]],
  })
})
