import {
  Image,
  type LucideIcon,
  Palette,
  PanelBottom,
  PanelTop,
  Search,
  ShoppingCart,
  Type,
  WandSparkles,
} from 'lucide-react'
import type { ReactNode } from 'react'
import { FONT_OPTIONS } from '@/data/storefront/fonts'
import { applyPreset, matchPreset, type ThemePreset, useThemePresetList } from '@/data/storefront/theme-presets'
import type { ThemeSettings } from '@/data/storefront/theme-settings'
import { DEFAULT_WORDING, DENSITY_OPTIONS, labelOf, TEMPLATE_LABELS } from '@/data/storefront/theme-vocabularies'
import { SetupCard } from '@/ui/editor/setup-card'
import { Swatch } from '@/ui/editor/swatch'
import { PresetPreview } from '../editor/preset-preview'
import { ButtonStyleSample } from '../panels/button-style-sample'
import { type PickerOption, PickerSheet } from '../panels/picker-sheet'
import type { ThemeEditorProps } from '../panels/theme-editor-props'
import type { PanelName } from './panel-names'

interface Entry {
  panel: PanelName
  title: string
  icon: LucideIcon
  description: (theme: ThemeSettings) => string
  preview?: (theme: ThemeSettings) => ReactNode
}

const ENTRIES: Entry[] = [
  {
    panel: 'colors',
    title: 'Colours',
    icon: Palette,
    description: () => 'Brand, accent, text and background',
    preview: ({ thread, denim, ink, paper }) => (
      <span className="flex gap-1">
        {Object.entries({ thread, denim, ink, paper }).map(([key, color]) => (
          <Swatch key={key} color={color} className="size-5 rounded-full" />
        ))}
      </span>
    ),
  },
  {
    panel: 'typography',
    title: 'Typography & layout',
    icon: Type,
    description: (theme) =>
      `${labelOf(FONT_OPTIONS, theme.heading_font)} · ${labelOf(DENSITY_OPTIONS, theme.layout_density)}`,
  },
  {
    panel: 'header',
    title: 'Header',
    icon: PanelTop,
    description: (theme) => labelOf(TEMPLATE_LABELS.header, theme.header_template),
  },
  {
    panel: 'footer',
    title: 'Footer',
    icon: PanelBottom,
    description: (theme) => labelOf(TEMPLATE_LABELS.footer, theme.footer_template),
  },
  {
    panel: 'cart',
    title: 'Cart & buttons',
    icon: ShoppingCart,
    description: (theme) => theme.action_label || DEFAULT_WORDING[theme.language].action_label,
    preview: (theme) => (
      <span className="flex">
        <ButtonStyleSample theme={theme} />
      </span>
    ),
  },
  {
    panel: 'branding',
    title: 'Branding',
    icon: Image,
    description: ({ logo }) => (logo ? 'Logo set' : 'No logo uploaded'),
    preview: ({ logo }) => logo && <img src={logo.url} alt="" className="h-8 max-w-full object-contain" />,
  },
  {
    panel: 'seo',
    title: 'SEO',
    icon: Search,
    description: (theme) => theme.seo_title || 'Defaults to the store name',
  },
]

interface RootPanelProps extends ThemeEditorProps {
  onNavigate: (panel: PanelName) => void
  /** The panel that was just left: its card gets the focus back. */
  cameFrom?: PanelName
}

/** The start of the customizer: a whole look to begin with, and the way to each of its parts. */
export const RootPanel = ({ value, onChange, onNavigate, cameFrom }: RootPanelProps) => (
  <>
    <PresetPicker value={value} onChange={onChange} />
    {ENTRIES.map(({ panel, title, icon, description, preview }) => (
      <div key={panel} ref={panel === cameFrom ? focusCard : undefined} className="min-w-0">
        <SetupCard
          title={title}
          icon={icon}
          description={description(value)}
          preview={preview?.(value)}
          onClick={() => onNavigate(panel)}
        />
      </div>
    ))}
  </>
)

function focusCard(card: HTMLElement | null) {
  // In the middle, since on phones the save bar lies over the page's end.
  card?.scrollIntoView({ block: 'center' })
  card?.querySelector('button')?.focus({ preventScroll: true })
}

const presetOption = (preset: ThemePreset): PickerOption => ({
  value: preset.key,
  label: preset.label,
  note: preset.vertical,
  preview: <PresetPreview preset={preset} />,
})

const CUSTOM: PickerOption = {
  value: 'custom',
  label: 'Custom',
  note: 'Your own colours and fonts',
  disabled: true,
  preview: <span className="text-table text-muted-text">Edit the cards below to fine-tune any theme.</span>,
}

function PresetPicker({ value, onChange }: ThemeEditorProps) {
  const presets = useThemePresetList()
  const current = matchPreset(value, presets)
  const apply = (key: string) => {
    const preset = presets.find((one) => one.key === key)
    if (preset) onChange(applyPreset(value, preset))
  }
  return (
    <PickerSheet
      title="Theme"
      description="A starting point for colours, fonts and spacing."
      hint="Applying a theme replaces your colours, fonts and density."
      icon={WandSparkles}
      value={current?.key ?? CUSTOM.value}
      options={[...presets.map(presetOption), ...(current ? [] : [CUSTOM])]}
      onChange={apply}
    />
  )
}
