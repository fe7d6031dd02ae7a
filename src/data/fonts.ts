export interface FontOption {
  /** As the shop's settings and themes store it. */
  value: string
  label: string
  /** The font stack. The app's own Hind Siliguri brings the Bengali letters and ৳ into every face. */
  css: string
  /** The face itself has Bengali letters. */
  bangla: boolean
}

/** The faces that a shop can choose for its storefront and its paper. `styles/fonts/shop-fonts.css` loads them. */
export const FONT_OPTIONS: FontOption[] = [
  {
    value: 'siliguri',
    label: 'Hind Siliguri',
    css: "'Hind Siliguri', 'Hind Siliguri Latin', 'Inter Variable', sans-serif",
    bangla: true,
  },
  {
    value: 'hanken',
    label: 'Hanken Grotesk',
    css: "'Hanken Grotesk', 'Hind Siliguri', 'Inter Variable', sans-serif",
    bangla: false,
  },
  {
    value: 'archivo',
    label: 'Archivo',
    css: "'Archivo', 'Hind Siliguri', 'Inter Variable', sans-serif",
    bangla: false,
  },
  { value: 'serif', label: 'Serif', css: "'Noto Serif Bengali', 'Hind Siliguri', Georgia, serif", bangla: true },
  {
    value: 'system',
    label: 'System default',
    css: "system-ui, -apple-system, 'Segoe UI', 'Hind Siliguri', sans-serif",
    bangla: true,
  },
]
