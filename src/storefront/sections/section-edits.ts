import { useMemo, useState } from 'react'
import { applyChanges, type SectionChanges } from '@/data/storefront/section-changes'
import {
  EMPTY_DOCUMENT,
  type SectionDocument,
  type SectionScope,
  useTemplate,
} from '@/data/storefront/section-documents'

/**
 * A page's sections with what this visit has changed, which stays here until it is published. Whatever others publish
 * meanwhile shows through, and is not taken back.
 */
export function useSectionEdits(scope: SectionScope) {
  const [outdatedBefore, setOutdatedBefore] = useState(Date.now)
  const read = useTemplate(scope)
  const [edited, setEdited] = useState<SectionChanges>()
  const stored = read.data?.document ?? EMPTY_DOCUMENT
  const document = useMemo(() => (edited ? applyChanges(edited, stored) : stored), [edited, stored])
  return {
    read,
    /** Editing waits for a read of this opening, and after a discard for the next one. */
    isReady: read.data !== undefined && read.dataUpdatedAt >= outdatedBefore,
    hasDraft: read.data?.has_draft ?? false,
    document,
    change: (edit: (now: SectionDocument) => SectionDocument) =>
      setEdited((now) => ({ from: stored, to: edit(now ? applyChanges(now, stored) : stored) })),
    /** The changes are stored, or no longer wanted. `since` says from when on a read shows how things stand. */
    forget: (since = outdatedBefore) => {
      setEdited(undefined)
      setOutdatedBefore(since)
    },
    /** To be stored; null while everything is as it was. */
    changes: edited && JSON.stringify(document) !== JSON.stringify(stored) ? edited : null,
  }
}

export type SectionEdits = ReturnType<typeof useSectionEdits>
