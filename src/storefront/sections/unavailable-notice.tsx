/*
 * Warns about sections that can't be used on this page and offers to remove them in one go. It
 * draws nothing when there are none.
 */
import { Trash2 } from 'lucide-react'
import type { SectionScope } from '@/data/storefront/section-documents'
import { Alert } from '@/ui/base/alert'
import { Button } from '@/ui/base/button'
import { removeSections, unavailableSections } from './section-document'
import type { SectionEdits } from './section-edits'

/** Sections that the platform would refuse, and the way to be rid of them. */
export function UnavailableNotice({ scope, edits }: { scope: SectionScope; edits: SectionEdits }) {
  // Worked out anew from the edited document on each render, so the notice goes away by itself
  // after the removal. The button applies that removal to the document as it is when pressed, so
  // other edits made since are kept. Nothing is sent to the platform here.
  const unavailable = unavailableSections(edits.document, scope)
  const count = unavailable.length
  if (count === 0) return null
  return (
    <Alert
      variant="warning"
      role="status"
      action={
        <Button variant="outline" size="sm" onClick={() => edits.change((now) => removeSections(now, unavailable))}>
          <Trash2 aria-hidden />
          {count === 1 ? 'Remove it' : 'Remove them all'}
        </Button>
      }
    >
      {count === 1
        ? '1 section on this page is not available here, so it renders nothing. Saving is blocked until it is removed — and removing it changes nothing customers see.'
        : `${count} sections on this page are not available here, so they render nothing. Saving is blocked until they are removed — and removing them changes nothing customers see.`}
    </Alert>
  )
}
