import { PanelTop } from 'lucide-react'
import type { ThemeSettings } from '@/data/storefront/theme-settings'
import { labelOf, TEMPLATE_LABELS } from '@/data/storefront/theme-vocabularies'
import { HeroCardsEditor } from '../panels/hero-cards-editor'
import { HeroSlidesEditor } from '../panels/hero-slides-editor'
import { PickerSheet } from '../panels/picker-sheet'
import { templateOptions } from '../panels/template-options'

interface HeroFormProps {
  theme: ThemeSettings
  onThemeChange: (changes: Partial<ThemeSettings>) => void
}

/** The hero is the one section whose content belongs to the theme. */
export const HeroForm = ({ theme, onThemeChange }: HeroFormProps) => (
  <>
    <PickerSheet
      title="Hero layout"
      description={labelOf(TEMPLATE_LABELS.hero, theme.hero_template)}
      hint="Select a hero layout for your storefront."
      icon={PanelTop}
      tone="success"
      value={theme.hero_template}
      options={templateOptions(TEMPLATE_LABELS.hero)}
      onChange={(hero_template) => onThemeChange({ hero_template })}
    />
    {theme.hero_template === 'slider' ? (
      <HeroSlidesEditor
        slides={theme.hero_slides}
        autoplay={theme.hero_autoplay}
        autoplaySpeed={theme.hero_autoplay_speed}
        onChange={onThemeChange}
      />
    ) : (
      <HeroCardsEditor value={theme} onChange={onThemeChange} />
    )}
  </>
)
