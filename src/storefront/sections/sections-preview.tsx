import type { ComponentProps } from 'react'
import type { SectionScope } from '@/data/storefront/section-documents'
import { Alert } from '@/ui/base/alert'
import { EmptyState } from '@/ui/base/empty-state'
import { Skeleton } from '@/ui/base/skeleton'
import { Warning } from '../panels/warning'
import { PreviewFrame } from '../preview/preview-frame'
import { usePreviewPath } from './preview-path'

interface SectionsPreviewProps extends Omit<ComponentProps<typeof PreviewFrame>, 'path'> {
  scope: SectionScope
  /** What is to be shown has not been read yet. */
  isWaiting: boolean
}

/** The page as edited, and what to know about that. */
export function SectionsPreview({ scope, isWaiting, sectionDocument, ...frame }: SectionsPreviewProps) {
  const { path, isLoading, lacksPage } = usePreviewPath(scope, frame.slug)
  return (
    <div className="flex min-h-0 min-w-0 flex-col gap-3">
      {scope !== 'home' && (
        <Warning>
          Your storefront doesn't render this page from its sections yet — only the Home Page does. You can arrange and
          publish these now, but the preview shows the page as customers currently see it.
        </Warning>
      )}
      {lacksPage && (
        <Alert variant="info" role="note">
          No published custom page to preview, so the frame shows your home page instead. Add one under Storefront →
          Custom Pages.
        </Alert>
      )}
      <div className="min-h-0 flex-1">
        {!frame.slug ? (
          <EmptyState title="No store slug resolved." />
        ) : isWaiting || isLoading ? (
          <Skeleton className="size-full" />
        ) : (
          // The home page that stands in for a missing one has its own sections.
          <PreviewFrame {...frame} path={path} sectionDocument={lacksPage ? undefined : sectionDocument} />
        )}
      </div>
    </div>
  )
}
