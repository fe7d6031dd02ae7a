import type { ThemeSettings } from '@/data/theme-settings'
import { DEFAULT_WORDING } from '@/data/theme-vocabularies'
import { buttonLook } from './button-look'

/** The storefront's add-to-cart button. */
export const ButtonStyleSample = ({ theme }: { theme: ThemeSettings }) => (
  <span className="inline-block max-w-full truncate px-3 py-1 text-table font-semibold" style={buttonLook(theme)}>
    {theme.action_label || DEFAULT_WORDING[theme.language].action_label}
  </span>
)
