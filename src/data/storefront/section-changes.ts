import { differ, layOver } from '@/data/lay-over'
import type { SectionDocument, StorefrontSection } from './section-documents'

/** How a page's sections were, and how somebody wants them. */
export interface SectionChanges {
  from: SectionDocument
  to: SectionDocument
}

const isEmpty = ({ disabled, settings = {} }: StorefrontSection) =>
  !disabled && Object.values(settings).every((value) => value === undefined || value === '')

/** A section that both sides have changed: each keeps what it set. */
const laidOver = (now: StorefrontSection, from: StorefrontSection, to: StorefrontSection): StorefrontSection => ({
  ...layOver(now, from, to),
  settings: layOver(now.settings ?? {}, from.settings ?? {}, to.settings ?? {}),
})

/** The sections as they are by now with somebody's changes on them: what others have stored meanwhile stays. */
export function applyChanges({ from, to }: SectionChanges, now: SectionDocument): SectionDocument {
  if (from === now) return to
  const sectionOf = (id: string) => {
    const [theirs, before, mine] = [now.sections[id], from.sections[id], to.sections[id]]
    if (!differ(before, mine)) return theirs
    // Added on both sides, an empty one gives way to what somebody has written.
    if (!before && mine && theirs && isEmpty(mine)) return theirs
    return theirs && before && mine ? laidOver(theirs, before, mine) : mine
  }
  const sections = Object.keys({ ...now.sections, ...to.sections })
    .map(sectionOf)
    .filter((section) => section !== undefined)
  const ids = sections.map(({ id }) => id)
  const orders = differ(from.order, to.order) ? [to.order, now.order] : [now.order, to.order]
  return {
    order: [...new Set(orders.flat())].filter((id) => ids.includes(id)),
    sections: Object.fromEntries(sections.map((section) => [section.id, section])),
  }
}
