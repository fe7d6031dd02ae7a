import type { ReactNode } from 'react'
import { type Crumb, PageHeader } from '@/ui/base/page-header'
import { cn } from '@/ui/cn'
import { useMediaQuery } from '@/ui/media-query'

interface EditorFrameProps {
  title: string
  description: string
  breadcrumbs?: Crumb[]
  /** What acts on the whole page or on its preview. */
  tools?: ReactNode
  /** The storefront as edited. Without room for it, it is neither drawn nor loaded. */
  preview: ReactNode
  /** An `EditorBar`. */
  bar?: ReactNode
  /** The bar ends where the panel ends, and the preview goes down to the page's end. */
  barUnderPanel?: boolean
  /** An `EditorPanel`. */
  children: ReactNode
}

/** An editor of the storefront: the panel and its live preview side by side, filling the page, which doesn't scroll. */
export function EditorFrame({
  title,
  description,
  breadcrumbs,
  tools,
  preview,
  bar,
  barUnderPanel = false,
  children,
}: EditorFrameProps) {
  const hasRoom = useMediaQuery('(min-width: 64rem)')
  return (
    <div
      className={cn(
        // Without the preview the page scrolls; the bar stands at its end, however short the panel is.
        'max-lg:relative max-lg:flex max-lg:min-h-[calc(100dvh-7.75rem)] max-lg:flex-col max-md:min-h-[calc(100dvh-11.75rem)]',
        'lg:absolute lg:inset-0 lg:grid lg:grid-cols-[22.5rem_minmax(0,1fr)] lg:gap-x-6 lg:px-6 lg:pt-5',
        'lg:grid-rows-[auto_minmax(0,1fr)_auto]',
      )}
    >
      <PageHeader title={title} description={description} breadcrumbs={breadcrumbs} className="max-lg:mb-3" />
      <div className="mb-4 flex flex-wrap items-center gap-2 lg:self-end">{tools}</div>
      {children}
      {hasRoom && (
        <div
          className={cn(
            'mb-4 grid min-h-0 min-w-0 rounded-card bg-background p-3 lg:col-start-2 lg:row-start-2',
            barUnderPanel && 'lg:row-span-2',
          )}
        >
          {preview}
        </div>
      )}
      {bar && (
        <div
          className={cn(
            // Here nothing scrolls under the bar, which needs no room above it for the assistant's button.
            'max-lg:contents lg:row-start-3 lg:[&>:first-child]:hidden',
            barUnderPanel ? 'lg:*:mr-0 lg:*:pr-0' : 'lg:col-span-2',
          )}
        >
          {bar}
        </div>
      )}
    </div>
  )
}
