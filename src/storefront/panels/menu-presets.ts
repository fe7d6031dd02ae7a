import type { MenuItem, MenuLocation } from '@/data/storefront/menus'
import type { StorefrontPage } from '@/data/storefront/pages'

export interface MenuPreset {
  key: string
  label: string
  description: string
  suits: MenuLocation
  items: { label: string; url: string }[]
}

/** Sets of links to start a menu with. */
export const MENU_PRESETS: MenuPreset[] = [
  {
    key: 'essentials',
    label: 'Essentials',
    description: 'The three links most stores need',
    suits: 'header',
    items: [
      { label: 'Home', url: '/' },
      { label: 'Shop', url: '/products' },
      { label: 'Contact', url: '/page/contact' },
    ],
  },
  {
    key: 'catalogue',
    label: 'Catalogue-led',
    description: 'For stores with a wide range',
    suits: 'header',
    items: [
      { label: 'Home', url: '/' },
      { label: 'All products', url: '/products' },
      { label: 'New arrivals', url: '/products?sort=newest' },
      { label: 'Track order', url: '/page/track-order' },
    ],
  },
  {
    key: 'support',
    label: 'Support-led',
    description: 'Puts help and returns up front',
    suits: 'footer',
    items: [
      { label: 'Shop', url: '/products' },
      { label: 'FAQ', url: '/page/faq' },
      { label: 'Returns', url: '/page/returns' },
      { label: 'Contact', url: '/page/contact' },
    ],
  },
  {
    key: 'legal',
    label: 'Legal & policies',
    description: 'The pages a checkout usually has to link',
    suits: 'footer',
    items: [
      { label: 'Privacy policy', url: '/page/privacy-policy' },
      { label: 'Terms & conditions', url: '/page/terms' },
      { label: 'Refund policy', url: '/page/refund-policy' },
      { label: 'About us', url: '/page/about' },
    ],
  },
]

/** The addresses of custom pages among the links that nobody has written yet. */
export function missingPages(items: MenuItem[], pages: Pick<StorefrontPage, 'slug'>[]) {
  const slugs = items.flatMap(({ url }) => url?.match(/^\/page\/([a-z0-9-]+)$/)?.[1] ?? [])
  return slugs.filter((slug) => !pages.some((page) => page.slug === slug)).map((slug) => `/page/${slug}`)
}
