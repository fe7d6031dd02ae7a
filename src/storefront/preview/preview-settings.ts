import type { MediaRef } from '@/data/catalogue/media'
import type { ThemeSettings } from '@/data/storefront/theme-settings'
import { publishedForm } from '@/data/storefront/themes'

const PICTURES = ['logo', 'favicon', 'footer_logo', 'hero_image', 'footer_bg_image', 'seo_image'] as const

const addressOf = (picture: MediaRef | null) => picture?.url ?? ''

/** The settings as the storefront takes them in its preview: as published, with plain addresses for most pictures. */
export const toPreviewSettings = (settings: ThemeSettings) => ({
  ...publishedForm(settings),
  ...Object.fromEntries(PICTURES.map((name) => [name, addressOf(settings[name])])),
  hero_cards: settings.hero_cards.map((card) => ({ ...card, bg_image: addressOf(card.bg_image) })),
})
