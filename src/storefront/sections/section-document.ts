import type {
  SectionDocument,
  SectionScope,
  SectionSettings,
  StorefrontSection,
} from '@/data/storefront/section-documents'
import { typesForScope } from '@/data/storefront/section-types'

/** From the top of the page to its foot. An id without a record is passed over, and stays in its place. */
export const shownSections = ({ order, sections }: SectionDocument) => order.flatMap((id) => sections[id] ?? [])

/** Sections that the storefront doesn't draw on this page, or not at all. */
export const unavailableSections = (document: SectionDocument, scope: SectionScope) => {
  const available = typesForScope(scope).map(({ type }) => type)
  return shownSections(document).filter(({ type }) => !available.includes(type))
}

/** What the page may still get. */
export const addableTypes = (document: SectionDocument, scope: SectionScope) => {
  const present = shownSections(document).map(({ type }) => type)
  return typesForScope(scope).filter(({ unique, type }) => !unique || !present.includes(type))
}

/**
 * The sections of a page whose sections are given: those that stand on it, and one for each that is still missing. The
 * missing ones join the document with the first change. Older documents hold its record without a place in the order.
 */
export const givenSections = (document: SectionDocument, scope: SectionScope): StorefrontSection[] => {
  const unavailable = unavailableSections(document, scope)
  const missing = addableTypes(document, scope).filter(({ unique }) => unique)
  return [
    ...shownSections(document).filter((section) => !unavailable.includes(section)),
    ...missing.map(({ type }) => document.sections[type] ?? { id: type, type, settings: {} }),
  ]
}

/** Stores a section; a new one goes to the foot of the page. */
export const putSection = ({ order, sections }: SectionDocument, section: StorefrontSection): SectionDocument => ({
  order: order.includes(section.id) ? order : [...order, section.id],
  sections: { ...sections, [section.id]: section },
})

/** The document with every section that the page is shown with: none changes its place when another one is edited. */
export const withGivenSections = (document: SectionDocument, scope: SectionScope) =>
  givenSections(document, scope).reduce(putSection, document)

/** Takes the settings that have changed; an undefined one is removed. */
export const changeSettings = (document: SectionDocument, section: StorefrontSection, changes: SectionSettings) => {
  const stored = document.sections[section.id] ?? section
  return putSection(document, { ...stored, settings: { ...stored.settings, ...changes } })
}

/** Hides a section from customers, or shows it again. */
export const toggleSection = (document: SectionDocument, section: StorefrontSection) => {
  const stored = document.sections[section.id] ?? section
  return putSection(document, { ...stored, disabled: !stored.disabled || undefined })
}

export const removeSections = ({ order, sections }: SectionDocument, removed: StorefrontSection[]): SectionDocument => {
  const ids = removed.map(({ id }) => id)
  return {
    order: order.filter((id) => !ids.includes(id)),
    sections: Object.fromEntries(Object.entries(sections).filter(([id]) => !ids.includes(id))),
  }
}

/** A section takes the place of another one, and those between shift by one. */
export function moveSection(document: SectionDocument, id: string, placeOf: string): SectionDocument {
  const order = document.order.filter((each) => each !== id)
  order.splice(document.order.indexOf(placeOf), 0, id)
  return { ...document, order }
}
