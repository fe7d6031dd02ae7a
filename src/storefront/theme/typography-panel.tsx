import { Heading, Languages, Rows3, Type } from 'lucide-react'
import { FONT_OPTIONS } from '@/data/storefront/fonts'
import { DEFAULT_WORDING, DENSITY_OPTIONS, LANGUAGE_OPTIONS } from '@/data/storefront/theme-vocabularies'
import { type PickerOption, PickerSheet } from '../panels/picker-sheet'
import type { ThemeEditorProps } from '../panels/theme-editor-props'

const fontOptions = (sample: string, fontSize: number): PickerOption[] =>
  FONT_OPTIONS.map(({ value, label, css, bangla }) => ({
    value,
    label,
    note: bangla ? undefined : 'Bangla falls back to Hind Siliguri',
    preview: (
      <span className="block truncate font-semibold text-heading" style={{ fontFamily: css, fontSize }}>
        {sample}
      </span>
    ),
  }))

const HEADING_FONTS = fontOptions('Fresh Grocery Store', 17)
const BODY_FONTS = fontOptions('Fast home delivery', 15)

const GAPS = { compact: 2, comfortable: 5, spacious: 9 }

const DENSITIES = DENSITY_OPTIONS.map((option) => ({
  ...option,
  preview: (
    <span aria-hidden className="grid w-16 max-w-full" style={{ gap: GAPS[option.value] }}>
      {[1, 2, 3].map((bar) => (
        <span key={bar} className="h-1 rounded-xs bg-border-strong" />
      ))}
    </span>
  ),
}))

const LANGUAGES = LANGUAGE_OPTIONS.map((option) => ({
  ...option,
  preview: <span className="font-semibold text-heading">{DEFAULT_WORDING[option.value].action_label}</span>,
}))

export const TypographyPanel = ({ value, onChange }: ThemeEditorProps) => (
  <>
    <PickerSheet
      title="Heading font"
      description="Used for headings and the store name."
      hint="Pick a font to apply to your storefront."
      icon={Heading}
      value={value.heading_font}
      options={HEADING_FONTS}
      onChange={(heading_font) => onChange({ heading_font })}
    />
    <PickerSheet
      title="Body font"
      description="Used for product names, descriptions and buttons."
      hint="Pick a font to apply to your storefront."
      icon={Type}
      value={value.body_font}
      options={BODY_FONTS}
      onChange={(body_font) => onChange({ body_font })}
    />
    <PickerSheet
      title="Density"
      description="Spacing between products and sections."
      icon={Rows3}
      columns={3}
      value={value.layout_density}
      options={DENSITIES}
      onChange={(layout_density) => onChange({ layout_density })}
    />
    <PickerSheet
      title="Storefront language"
      description="The language your storefront opens in. Shoppers can still switch."
      hint="Default wording — your top bar, hero and button text — follows this. Anything you have typed yourself stays as you wrote it."
      icon={Languages}
      value={value.language}
      options={LANGUAGES}
      onChange={(language) => onChange({ language })}
    />
  </>
)
