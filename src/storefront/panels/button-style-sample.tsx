import type { ThemeSettings } from '@/data/storefront/theme-settings'
import { DEFAULT_WORDING } from '@/data/storefront/theme-vocabularies'
import { buttonLook } from './button-look'

/** A picture of the storefront's add-to-cart button: its words and colours are the merchant's, not this page's. */
export function ButtonStyleSample({ theme }: { theme: ThemeSettings }) {
  const words = theme.action_label || DEFAULT_WORDING[theme.language].action_label
  return (
    <span
      role="img"
      aria-label={words}
      data-words={words}
      className="inline-block max-w-full truncate px-3 py-1 text-table font-semibold before:content-[attr(data-words)]"
      style={buttonLook(theme)}
    />
  )
}
