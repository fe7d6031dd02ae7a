import type { ReactNode } from 'react'
import { PageFoot } from './page-foot'

interface SaveBarProps {
  /** The page holds changes that are not stored yet. */
  changed: boolean
  /** The buttons; the one that saves comes last. */
  children: ReactNode
}

/** The end of a page's form. */
export const SaveBar = ({ changed, children }: SaveBarProps) => (
  <PageFoot className="mt-6 justify-end">
    <p
      role="status"
      className="mr-auto flex min-w-0 items-center gap-2 font-medium text-warning-strong max-md:max-w-16 max-md:text-small"
    >
      {changed && (
        <>
          <span aria-hidden className="size-2 shrink-0 rounded-full bg-warning max-md:hidden" />
          Unsaved changes
        </>
      )}
    </p>
    {children}
  </PageFoot>
)
