import type { ComponentProps } from 'react'
import { EditorFrame } from '../editor/editor-frame'
import type { usePreviewControls } from '../editor/preview-controls'
import { PreviewToolbar } from '../preview/preview-toolbar'

const BREADCRUMBS = [
  { label: 'Home', href: '/dashboard' },
  { label: 'Storefront', href: '/dashboard/storefront/customize' },
]

interface SectionsFrameProps
  extends Omit<ComponentProps<typeof EditorFrame>, 'tools' | 'breadcrumbs' | 'barUnderPanel'> {
  /** The shop's handle. */
  slug: string
  controls: ReturnType<typeof usePreviewControls>
}

/** The frame of the pages about sections. On phones the way to the storefront stands beside the title. */
export const SectionsFrame = ({ slug, controls, ...frame }: SectionsFrameProps) => (
  <EditorFrame
    {...frame}
    breadcrumbs={BREADCRUMBS}
    barUnderPanel
    tools={
      <div className="max-lg:absolute max-lg:top-1 max-lg:right-0 lg:contents">
        <PreviewToolbar slug={slug} {...controls.toolbar} />
      </div>
    }
  />
)
