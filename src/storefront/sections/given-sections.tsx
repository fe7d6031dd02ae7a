import type { SectionDocument } from '@/data/storefront/section-documents'
import { sectionType } from '@/data/storefront/section-types'
import { Card } from '@/ui/base/card'
import { Switch } from '@/ui/base/switch'
import { cn } from '@/ui/cn'
import type { ThemeEdits } from '../editor/theme-edits'
import type { SectionListProps } from './arranged-sections'
import { pointedClass } from './pointed-section'
import { changeSettings, givenSections, toggleSection, withGivenSections } from './section-document'
import { SectionForm } from './section-form'
import { sectionIcon } from './section-icons'
import { UnavailableNotice } from './unavailable-notice'

interface GivenSectionsProps extends SectionListProps {
  slug: string
  theme: ThemeEdits
}

/** The sections of a page that always has the same ones, with all their settings. */
export function GivenSections({ scope, edits, pointed, slug, theme }: GivenSectionsProps) {
  const change = (edit: (now: SectionDocument) => SectionDocument) =>
    edits.change((now) => edit(withGivenSections(now, scope)))
  return (
    <>
      <UnavailableNotice scope={scope} edits={edits} />
      {givenSections(edits.document, scope).map((section) => {
        const Icon = sectionIcon(section.type)
        const label = sectionType(section.type)?.label
        return (
          <Card
            key={section.id}
            {...pointed.handlers(section.id)}
            className={cn('grid grid-cols-1 gap-4 p-3', pointed.id === section.id && pointedClass)}
          >
            <div className="flex items-center gap-2">
              <Icon aria-hidden className="size-4 shrink-0" />
              <h3 className="min-w-0 flex-1 font-semibold text-heading">{label}</h3>
              <Switch
                aria-label={`Show ${label}`}
                checked={!section.disabled}
                onCheckedChange={() => change((now) => toggleSection(now, section))}
              />
            </div>
            <SectionForm
              bare
              section={section}
              slug={slug}
              onChange={(changes) => change((now) => changeSettings(now, section, changes))}
              theme={theme.settings}
              onThemeChange={theme.change}
            />
          </Card>
        )
      })}
    </>
  )
}
