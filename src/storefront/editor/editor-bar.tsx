import type { ReactNode } from 'react'
import { Can } from '@/ui/base/can'
import { cn } from '@/ui/cn'
import { PageFoot } from '@/ui/form/page-foot'

interface EditorBarProps {
  /** How the work stands. */
  note: ReactNode
  /** Something is not yet as customers see it. */
  pending: boolean
  /** The buttons; the one that publishes comes last. */
  children: ReactNode
}

/** The last line of an `EditorFrame`. Whoever may only look reads there that nothing he tries can be kept. */
export const EditorBar = ({ note, pending, children }: EditorBarProps) => (
  <PageFoot className="mt-auto lg:static lg:mb-0">
    {/* The dot hangs in the margin, so that the words start where the panel does. */}
    <p role="status" className={cn('mr-auto flex min-w-0 gap-1.5 text-small text-pretty', pending && 'md:-ml-3.5')}>
      {pending && <span aria-hidden className="mt-1.5 size-2 shrink-0 rounded-full bg-warning" />}
      <Can ability="storefront.update" fallback='You can look around here. Changes need the right "Storefront: Edit".'>
        {note}
      </Can>
    </p>
    <Can ability="storefront.update">{children}</Can>
  </PageFoot>
)
