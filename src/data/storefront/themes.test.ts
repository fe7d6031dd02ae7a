import { expect, test } from 'vitest'
import { toThemeSettings } from './theme-settings'
import { publishedForm } from './themes'

test('publishes no slide without a picture and no social link without a web address', () => {
  const image = { id: 1, url: 'https://files.test/1.png' }
  const settings = toThemeSettings({
    hero_slides: [{ image, headline: 'One' }, { headline: 'Two' }, { image, headline: 'Three' }],
    social_links: [
      { platform: 'facebook', url: ' HTTPS://social.test/mitali' },
      { platform: 'instagram', url: 'social.test/mitali' },
      { platform: 'tiktok', url: '' },
    ],
  })
  const { hero_slides, social_links } = publishedForm(settings)
  expect(hero_slides.map((slide) => slide.headline)).toEqual(['One', 'Three'])
  expect(social_links).toEqual([settings.social_links[0]])
})
