import type { SectionSettings, StorefrontSection } from '@/data/storefront/section-documents'
import { sectionType } from '@/data/storefront/section-types'
import type { ThemeSettings } from '@/data/storefront/theme-settings'
import { cn } from '@/ui/cn'
import { HeroForm } from './hero-form'
import { LayoutPicker } from './layout-picker'
import { SectionField } from './section-field'
import { shownFields } from './shown-fields'

export interface SectionFormProps {
  section: StorefrontSection
  /** The shop's handle. */
  slug: string
  /** Takes the settings that have changed; an undefined one is removed. */
  onChange: (changes: SectionSettings) => void
  /** Some of what a section shows belongs to the theme. */
  theme: ThemeSettings
  onThemeChange: (changes: Partial<ThemeSettings>) => void
  /** Stands in a card already. */
  bare?: boolean
}

const Nothing = ({ children }: { children: string }) => <p className="text-pretty">{children}</p>

/** All settings of one section. */
export function SectionForm({ bare = false, ...props }: SectionFormProps) {
  const { section, slug, theme, onChange } = props
  const definition = sectionType(section.type)
  if (section.type === 'hero') return <HeroForm theme={theme} onThemeChange={props.onThemeChange} />
  if (!definition) {
    return (
      <Nothing>Your storefront has no design for this section, so it renders nothing. Remove it from the list.</Nothing>
    )
  }
  if (section.type === 'page-content') {
    return <Nothing>This section has nothing to set up — it renders the page it is on.</Nothing>
  }
  const settings = section.settings ?? {}
  const fields = shownFields(definition, settings, theme)
  return (
    <>
      <LayoutPicker {...props} bare={bare} />
      {fields.length > 0 && (
        <div className={cn('grid grid-cols-1 gap-4', !bare && 'rounded-card border bg-card p-3')}>
          {fields.map((field) => (
            <SectionField key={field.key} {...{ definition, field, settings, slug, theme, onChange }} />
          ))}
        </div>
      )}
    </>
  )
}
