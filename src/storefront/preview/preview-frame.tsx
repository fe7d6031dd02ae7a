import { MonitorOff } from 'lucide-react'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { isStorefrontOrigin, STOREFRONT_ORIGIN } from '@/data/storefront/storefront-address'
import { EmptyState } from '@/ui/base/empty-state'
import { Skeleton } from '@/ui/base/skeleton'
import { useDebouncedValue } from '@/ui/debounced-value'
import { type PreviewPage, previewAddress } from './preview-address'
import { toPreviewSettings } from './preview-settings'
import { PREVIEW_VIEWPORTS, type PreviewViewport } from './viewports'

interface PreviewFrameProps extends PreviewPage {
  viewport: PreviewViewport
  /** A new value loads the frame anew. */
  nonce: string
  /** Marked in the storefront. With either id, or a way to report one, sections can be pointed at there. */
  selectedSectionId?: string | null
  hoveredSectionId?: string | null
  onSelectSection?: (id: string) => void
  onHoverSection?: (id: string | null) => void
}

/** The real storefront with unpublished changes on it, each shown as soon as it is made. It fills its parent. */
export function PreviewFrame({ viewport, nonce, ...page }: PreviewFrameProps) {
  // Some of its texts stand in the address: the page would load anew with every letter.
  const sectionDocument = useDebouncedValue(page.sectionDocument)
  const selecting = [page.selectedSectionId, page.hoveredSectionId, page.onSelectSection, page.onHoverSection].some(
    (part) => part !== undefined,
  )
  if (!STOREFRONT_ORIGIN) {
    return <EmptyState icon={MonitorOff} title="No preview" description="This dashboard knows no storefront to show." />
  }
  const address = previewAddress({ ...page, sectionDocument }, selecting)
  return (
    <div
      className="light relative mx-auto size-full overflow-hidden rounded-control border border-border-strong bg-card transition-[max-width] duration-300"
      style={{ maxWidth: PREVIEW_VIEWPORTS[viewport] }}
    >
      <StorefrontPage key={`${address}#${nonce}`} address={address} selecting={selecting} {...page} />
    </div>
  )
}

interface StorefrontPageProps extends Omit<PreviewFrameProps, 'viewport' | 'nonce'> {
  address: string
  selecting: boolean
}

function StorefrontPage({ address, selecting, settings, sectionDocument, ...page }: StorefrontPageProps) {
  const { selectedSectionId: selected = null, hoveredSectionId: hovered = null } = page
  const frame = useRef<HTMLIFrameElement>(null)
  /** Counts the pages that have come: a link may have been followed, and the next one knows nothing yet. */
  const [arrivals, setArrivals] = useState(0)

  const hear = useEffectEvent(({ data, origin, source }: MessageEvent) => {
    if (!isStorefrontOrigin(origin) || source !== frame.current?.contentWindow) return
    if (data?.type === 'storefront:preview-ready') setArrivals((count) => count + 1)
    if (data?.type !== 'storefront:preview-select') return
    const id = typeof data.id === 'string' ? data.id : null
    if (data.phase === 'hover') page.onHoverSection?.(id)
    else if (id !== null) page.onSelectSection?.(id)
  })
  useEffect(() => {
    const listen = (event: MessageEvent) => hear(event)
    window.addEventListener('message', listen)
    return () => window.removeEventListener('message', listen)
  }, [])

  const tell = useEffectEvent((type: string, fields: object) => {
    frame.current?.contentWindow?.postMessage({ type: `storefront:preview-${type}`, ...fields }, STOREFRONT_ORIGIN)
  })
  useEffect(() => {
    if (arrivals && settings) tell('theme', { settings: toPreviewSettings(settings) })
  }, [arrivals, settings])
  useEffect(() => {
    if (arrivals && sectionDocument) tell('sections', { document: sectionDocument })
  }, [arrivals, sectionDocument])
  useEffect(() => {
    if (arrivals && selecting) tell('highlight', { selected, hovered })
  }, [arrivals, selecting, selected, hovered])

  return (
    <>
      <iframe
        ref={frame}
        src={address}
        title="Storefront preview"
        sandbox="allow-scripts allow-same-origin allow-forms"
        className="size-full"
      />
      {!arrivals && <Skeleton className="absolute inset-0 rounded-none" />}
    </>
  )
}
