import { expect, test } from 'vitest'
import type { StorefrontSection } from '@/data/storefront/section-documents'
import { THEME_DEFAULTS } from '@/data/storefront/theme-settings'
import { previewAddress } from './preview-address'

const documentOf = (type: string, settings?: StorefrontSection['settings']) => ({
  order: [],
  sections: { [type]: { id: type, type, settings } },
})

const LOOK =
  'header_template=standard&hero_template=two-card&category_template=grid&product_grid_template=grid&footer_template=detailed&header_menu_enabled=1&footer_menu_enabled=1&header_menu_in_sidebar=0'

test.each([
  [{}, false, '?preview=1'],
  [{ demo: true }, true, '?preview=1&select=1&demo=1'],
  [
    { path: '/products?category=4&preview=0', settings: THEME_DEFAULTS },
    false,
    `/products?category=4&preview=1&${LOOK}`,
  ],
  [
    {
      sectionDocument: documentOf('product-details', {
        layout: 'gallery',
        whatsapp_number: '+880',
        whatsapp_message: 'a b',
      }),
    },
    false,
    '?preview=1&product_layout=gallery&product_whatsapp=%2B880&product_whatsapp_msg=a+b',
  ],
  [
    { sectionDocument: documentOf('product-details', { whatsapp_number: '+880', show_whatsapp_number: false }) },
    false,
    '?preview=1&product_whatsapp_off=1',
  ],
  [
    { sectionDocument: documentOf('checkout-settings', { layout: 'stepper' }) },
    false,
    '?preview=1&checkout_layout=stepper',
  ],
  [{ sectionDocument: documentOf('product-details') }, false, '?preview=1'],
])('%j, selecting: %s', (page, selecting, address) => {
  expect(previewAddress({ slug: 'abc', demo: false, ...page }, selecting)).toMatch(
    new RegExp(`/abc${address.replaceAll(/[?+]/g, '\\$&')}$`),
  )
})
