export interface FontOption {
  /** As the shop's settings and themes store it. */
  value: string
  label: string
  /** The font stack. */
  css: string
  /** The face itself has Bengali letters. */
  bangla: boolean
}

/**
 * The app's own Hind Siliguri has nothing but Bengali letters and ৳. It stands first in every stack: from further back
 * Chromium may fetch it too late, and leave boxes.
 */
export const withBengali = (stack: string) => `'Hind Siliguri', ${stack}`

/** The faces that a shop can choose for its storefront and its paper. `styles/fonts/shop-fonts.css` loads them. */
export const FONT_OPTIONS: FontOption[] = [
  {
    value: 'siliguri',
    label: 'Hind Siliguri',
    css: withBengali("'Hind Siliguri Latin', 'Inter Variable', sans-serif"),
    bangla: true,
  },
  {
    value: 'hanken',
    label: 'Hanken Grotesk',
    css: withBengali("'Hanken Grotesk', 'Inter Variable', sans-serif"),
    bangla: false,
  },
  { value: 'archivo', label: 'Archivo', css: withBengali("'Archivo', 'Inter Variable', sans-serif"), bangla: false },
  { value: 'serif', label: 'Serif', css: "'Noto Serif Bengali', Georgia, serif", bangla: true },
  {
    value: 'system',
    label: 'System default',
    css: withBengali("system-ui, -apple-system, 'Segoe UI', sans-serif"),
    bangla: true,
  },
]
