import type { CSSProperties } from 'react'
import type { ThemeSettings } from '@/data/storefront/theme-settings'

const LOOKS: Record<ThemeSettings['button_style'], (theme: ThemeSettings) => CSSProperties> = {
  solid: ({ thread }) => ({ background: thread, color: '#ffffff' }),
  gradient: ({ thread }) => ({
    background: `linear-gradient(135deg, ${thread} 0%, color-mix(in srgb, ${thread} 88%, black 12%) 100%) border-box`,
    color: '#ffffff',
  }),
  soft: ({ oat, thread }) => ({ background: oat, color: thread }),
  outline: ({ thread }) => ({ background: 'transparent', color: thread, borderColor: thread }),
}

/** How the storefront draws its primary buttons. */
export const buttonLook = (theme: ThemeSettings, style = theme.button_style): CSSProperties => ({
  borderWidth: 1.5,
  borderStyle: 'solid',
  borderColor: 'transparent',
  borderRadius: theme.radius_sm,
  ...LOOKS[style](theme),
})
