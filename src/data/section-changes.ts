import type { SectionDocument, StorefrontSection } from './section-documents'

/** How a page's sections were, and how somebody wants them. */
export interface SectionChanges {
  from: SectionDocument
  to: SectionDocument
}

const differ = (one: unknown, other: unknown) => JSON.stringify(one) !== JSON.stringify(other)

const isEmpty = ({ disabled, settings = {} }: StorefrontSection) =>
  !disabled && Object.values(settings).every((value) => value === undefined || value === '')

/** The sections as they are by now with somebody's changes on them: what others have stored meanwhile stays. */
export function applyChanges({ from, to }: SectionChanges, now: SectionDocument): SectionDocument {
  if (from === now) return to
  const isChanged = (id: string) => {
    const [before, after] = [from.sections[id], to.sections[id]]
    // Added on both sides, an empty one gives way to what somebody has written.
    if (!before && after && now.sections[id] && isEmpty(after)) return false
    return differ(before, after)
  }
  const sections = Object.keys({ ...now.sections, ...to.sections })
    .map((id) => (isChanged(id) ? to : now).sections[id])
    .filter((section) => section !== undefined)
  const ids = sections.map(({ id }) => id)
  const orders = differ(from.order, to.order) ? [to.order, now.order] : [now.order, to.order]
  return {
    order: [...new Set(orders.flat())].filter((id) => ids.includes(id)),
    sections: Object.fromEntries(sections.map((section) => [section.id, section])),
  }
}
