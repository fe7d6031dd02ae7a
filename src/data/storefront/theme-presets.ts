import { useQuery } from '@tanstack/react-query'
import type { List } from '@/data/query'
import { get } from '@/lib/api'
import { BUILT_IN_PRESETS } from './built-in-presets'
import { LOOK_KEYS, THEME_DEFAULTS, type ThemeSettings } from './theme-settings'

/** A named look to start from, with starter content where the shop has none yet. */
export interface ThemePreset {
  key: string
  label: string
  /** The kind of shop that it suits. */
  vertical: string
  description: string
  settings: Partial<ThemeSettings>
  content?: Partial<ThemeSettings>
}

const CONTENT_KEYS = [
  ...(['hero_headline', 'hero_subline', 'hero_cta', 'hero_cards', 'hero_slides', 'hero_image', 'hero_bg'] as const),
  ...(['topbar_left', 'topbar_right', 'footer_text'] as const),
]

/** The looks of the platform, or the built-in ones until it has answered, and where it has none. */
export function useThemePresetList() {
  const { data } = useQuery({
    queryKey: ['storefront-presets'],
    queryFn: () => get<List<ThemePreset>>('/v1/storefront/presets'),
    staleTime: Number.POSITIVE_INFINITY,
  })
  return data?.data.length ? data.data : BUILT_IN_PRESETS
}

/** The preset whose look the settings have, value for value. */
export const matchPreset = (settings: ThemeSettings, presets: ThemePreset[]) =>
  presets.find((preset) => LOOK_KEYS.every((key) => preset.settings[key] === settings[key])) ?? null

const isEmpty = (value: unknown) => value == null || value === '' || (Array.isArray(value) && value.length === 0)

/** Takes over the preset's look, and its content where the merchant has none. */
export function applyPreset(settings: ThemeSettings, { settings: look, content = {} }: ThemePreset): ThemeSettings {
  const missing = CONTENT_KEYS.filter((key) => key in content && isEmpty(settings[key]))
  return { ...settings, ...look, ...Object.fromEntries(missing.map((key) => [key, content[key]])) }
}

/** The stock look of a theme, to be laid over its settings. */
export function defaultSettingsFor(
  settings: ThemeSettings,
  presetKey: string | null,
  presets: ThemePreset[],
): Partial<ThemeSettings> {
  const preset = presets.find(({ key }) => key === presetKey) ?? matchPreset(settings, presets)
  return preset?.settings ?? Object.fromEntries(LOOK_KEYS.map((key) => [key, THEME_DEFAULTS[key]]))
}
