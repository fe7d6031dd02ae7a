/** The panels behind the first one, with their titles. */
export const PANEL_TITLES = {
  colors: 'Colours',
  typography: 'Typography & spacing',
  header: 'Header',
  footer: 'Footer',
  cart: 'Cart & buttons',
  branding: 'Branding',
  seo: 'SEO',
}

export type PanelName = keyof typeof PANEL_TITLES
