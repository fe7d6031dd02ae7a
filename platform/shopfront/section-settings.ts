import type { SectionScope, SectionSettings } from '@/data/storefront/section-documents'
import type { Visit } from './visit'

/** What a preview's address says of a section's settings before the layout itself has arrived. */
const PARAMETERS: Record<string, Record<string, string>> = {
  'product-details': {
    product_layout: 'layout',
    product_whatsapp: 'whatsapp_number',
    product_whatsapp_msg: 'whatsapp_message',
  },
  'checkout-settings': { checkout_layout: 'layout' },
}

/** The settings of the one section that a fixed page has. */
export function sectionSettings({ layouts, query }: Visit, scope: SectionScope, type: string): SectionSettings {
  const sections = Object.values(layouts[scope]?.sections ?? {})
  const stored = sections.find((section) => section.type === type)?.settings
  if (query.get('preview') !== '1') return { ...stored }
  const given = Object.entries(PARAMETERS[type] ?? {}).flatMap(([name, key]) => {
    const value = query.get(name)
    return value === null ? [] : [[key, value]]
  })
  const isHidden = query.get('product_whatsapp_off') === '1'
  return { ...stored, ...Object.fromEntries(given), ...(isHidden && { show_whatsapp_number: false }) }
}
