import type { ThemeSettings } from '@/data/storefront/theme-settings'

/** What every editor of theme settings takes. Nothing is stored before the merchant publishes. */
export interface ThemeEditorProps {
  value: ThemeSettings
  /** Takes the keys that have changed. */
  onChange: (changes: Partial<ThemeSettings>) => void
}
