/*
 * Builds the list of fonts offered for printing and the address of the stylesheet that loads them.
 * The list puts the system font first, adds a monospace one and then takes the other storefront
 * fonts, with a family name where `SERVED` has one. Only fonts with such a name add to the
 * address.
 */
import { FONT_OPTIONS, type FontOption, withBengali } from '@/data/storefront/fonts'
import { FONT_SERVICE_ADDRESS } from '@/lib/config'

export interface PrintFontOption extends FontOption {
  /** The family's name at a font service. */
  family?: string
}

const SERVED: Record<string, string> = {
  siliguri: 'Hind Siliguri',
  hanken: 'Hanken Grotesk',
  archivo: 'Archivo',
  serif: 'Noto Serif Bengali',
}

const SYSTEM = FONT_OPTIONS.find(({ value }) => value === 'system') as FontOption

export const PRINT_FONT_OPTIONS: PrintFontOption[] = [
  { ...SYSTEM, label: 'System default — no download' },
  {
    value: 'mono',
    label: 'Monospace — the classic till slip',
    css: withBengali("ui-monospace, 'SFMono-Regular', 'Menlo', 'Consolas', monospace"),
    bangla: false,
  },
  ...FONT_OPTIONS.filter((font) => font !== SYSTEM).map((font) => ({
    ...font,
    label: `${font.label} — ${font.bangla ? 'Bangla & English' : 'English only'}`,
    family: SERVED[font.value],
  })),
]

/** The address of a stylesheet with these fonts, where the build names an outside service for them. */
export function fontStylesheet(fonts: PrintFontOption[], service = FONT_SERVICE_ADDRESS) {
  // `?? []` makes `flatMap` skip fonts without a family, and the set merges repeats.
  const families = new Set(fonts.flatMap(({ family }) => family ?? []))
  if (!service || families.size === 0) return null
  const terms = [...families].map((family) => `family=${family.replaceAll(' ', '+')}:wght@400;500;600;700;800;900`)
  return `${service}/css2?${terms.join('&')}&display=swap`
}
