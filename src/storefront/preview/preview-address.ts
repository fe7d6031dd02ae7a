import type { SectionDocument } from '@/data/storefront/section-documents'
import { storefrontPreviewUrl } from '@/data/storefront/storefront-address'
import type { ThemeSettings } from '@/data/storefront/theme-settings'

export interface PreviewPage {
  /** The shop's handle. */
  slug: string
  /** Of the page to show, perhaps with a query of its own. */
  path?: string
  /** What to show in place of the published look. */
  settings?: ThemeSettings
  /** The page's layout as edited. */
  sectionDocument?: SectionDocument
  /** Fills the page with demo products and categories. */
  demo: boolean
}

const TEMPLATES = [
  'header_template',
  'hero_template',
  'category_template',
  'product_grid_template',
  'footer_template',
] as const
const MENUS = ['header_menu_enabled', 'footer_menu_enabled', 'header_menu_in_sidebar'] as const

type Parameters = Record<string, string | false | undefined>

const filled = (value: unknown) => typeof value === 'string' && value !== '' && value

const lookParameters = (settings: ThemeSettings): Parameters => ({
  ...Object.fromEntries(TEMPLATES.map((name) => [name, settings[name]])),
  ...Object.fromEntries(MENUS.map((name) => [name, settings[name] ? '1' : '0'])),
})

function layoutParameters({ sections }: SectionDocument): Parameters {
  const settingsOf = (type: string) => Object.values(sections).find((section) => section.type === type)?.settings ?? {}
  const { layout, show_whatsapp_number, whatsapp_number, whatsapp_message } = settingsOf('product-details')
  return {
    product_layout: filled(layout),
    product_whatsapp: show_whatsapp_number !== false && filled(whatsapp_number),
    product_whatsapp_msg: filled(whatsapp_message),
    product_whatsapp_off: show_whatsapp_number === false && '1',
    checkout_layout: filled(settingsOf('checkout-settings').layout),
  }
}

/**
 * The address that shows a page in preview mode. What the storefront must know before it draws the page stands in it,
 * so changing that loads the page anew; `selecting` lets sections be pointed at.
 */
export function previewAddress({ slug, path = '', settings, sectionDocument, demo }: PreviewPage, selecting: boolean) {
  const [, bare, query] = /^([^?]*)\??(.*)$/s.exec(path) ?? []
  const parameters: Parameters = {
    ...(settings && lookParameters(settings)),
    preview: '1',
    select: selecting && '1',
    demo: demo && '1',
    ...(sectionDocument && layoutParameters(sectionDocument)),
  }
  const all = new URLSearchParams(query)
  for (const [name, value] of Object.entries(parameters)) if (value) all.set(name, value)
  return `${storefrontPreviewUrl(slug, { path: bare })}?${all}`
}
