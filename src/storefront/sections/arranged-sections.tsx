import type { SectionScope } from '@/data/storefront/section-documents'
import { newSectionId, sectionType } from '@/data/storefront/section-types'
import { SortableList } from '@/ui/editor/sortable-list'
import { AddSectionMenu } from './add-section-menu'
import type { PointedSection } from './pointed-section'
import { addableTypes, moveSection, putSection, removeSections, shownSections, toggleSection } from './section-document'
import type { SectionEdits } from './section-edits'
import { SectionRow } from './section-row'
import { UnavailableNotice } from './unavailable-notice'

export interface SectionListProps {
  scope: SectionScope
  edits: SectionEdits
  pointed: PointedSection
}

interface ArrangedSectionsProps extends SectionListProps {
  /** Whoever comes back from a section finds the focus on it. */
  lastOpenId: string
  onOpen: (id: string) => void
}

/** The sections of a page on which the merchant decides what stands where. */
export function ArrangedSections({ scope, edits, pointed, lastOpenId, onOpen }: ArrangedSectionsProps) {
  const { document, change } = edits
  const sections = shownSections(document)
  const add = (type: string) => {
    // Two people may add one each, and both stay. Of a type that a page has only once, they fill in the same one.
    const id = sectionType(type)?.unique ? newSectionId(type, document.order) : `${type}-${crypto.randomUUID()}`
    change((now) => putSection(now, { id, type, settings: {} }))
    onOpen(id)
  }
  return (
    <>
      {sections.length === 0 && <p className="text-muted-text">No sections on this page yet. Add one below.</p>}
      <UnavailableNotice scope={scope} edits={edits} />
      {sections.length > 0 && (
        <SortableList
          items={sections}
          nameOf={({ type }) => sectionType(type)?.label ?? type}
          onMove={(id, placeOf) => change((now) => moveSection(now, id, placeOf))}
          className="grid grid-cols-1 gap-2"
        >
          {(section, grip, lifted) => (
            <SectionRow
              {...{ section, grip, lifted, pointed }}
              takesFocus={section.id === lastOpenId}
              onOpen={() => onOpen(section.id)}
              onToggle={() => change((now) => toggleSection(now, section))}
              onRemove={() => change((now) => removeSections(now, [section]))}
            />
          )}
        </SortableList>
      )}
      <AddSectionMenu types={addableTypes(document, scope)} onAdd={add} />
    </>
  )
}
