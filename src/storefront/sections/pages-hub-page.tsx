import {
  ArrowRight,
  FileText,
  LayoutGrid,
  LayoutList,
  type LucideIcon,
  MonitorOff,
  Package,
  ShoppingCart,
} from 'lucide-react'
import { SCOPES, type SectionScope } from '@/data/storefront/section-documents'
import { useMe } from '@/lib/me'
import { Link } from '@/lib/navigation'
import { EmptyState } from '@/ui/base/empty-state'
import { cn } from '@/ui/cn'
import { TONES, type Tone, ToneIcon } from '@/ui/editor/setup-card'
import { usePreviewControls } from '../editor/preview-controls'
import { PreviewFrame } from '../preview/preview-frame'
import { SectionsFrame } from './sections-frame'

const SCOPE_LINKS: Record<SectionScope, { path: string; icon: LucideIcon; tone: Tone }> = {
  home: { path: 'home', icon: LayoutList, tone: 'primary' },
  collection: { path: 'category', icon: LayoutGrid, tone: 'info' },
  product: { path: 'product', icon: Package, tone: 'success' },
  cart: { path: 'cart', icon: ShoppingCart, tone: 'warning' },
  page: { path: 'custom-page', icon: FileText, tone: 'brand' },
}

/** Leads to the editor of each page of the storefront. */
export default function PagesHubPage() {
  const slug = useMe().data?.store.slug ?? ''
  const preview = usePreviewControls()
  return (
    <SectionsFrame
      title="Pages"
      description="Choose which sections each page shows, and in what order."
      slug={slug}
      controls={preview}
      preview={
        slug ? (
          <PreviewFrame slug={slug} viewport={preview.viewport} demo={preview.demo} nonce={String(preview.loads)} />
        ) : (
          <EmptyState icon={MonitorOff} title="Preview unavailable" description="No store slug resolved." />
        )
      }
    >
      <nav
        aria-label="Pages"
        className="grid min-h-0 grid-cols-1 content-start gap-2 lg:-mx-1 lg:overflow-y-auto lg:px-1 lg:pb-4"
      >
        {SCOPES.map(({ key, label, description }) => {
          const { path, icon, tone } = SCOPE_LINKS[key]
          return (
            <Link
              key={key}
              href={`/dashboard/storefront/sections/${path}`}
              className={cn(
                'group flex items-center gap-3 rounded-card border bg-card p-3 transition-colors duration-(--time-press)',
                TONES[tone].hover,
              )}
            >
              <ToneIcon icon={icon} tone={tone} />
              <span className="min-w-0 flex-1">
                <span className="block font-medium text-heading">{label}</span>
                <span className="block truncate text-table text-muted-text">{description}</span>
              </span>
              <ArrowRight
                aria-hidden
                className="size-4 shrink-0 text-muted-text transition-transform duration-(--time-press) group-hover:translate-x-0.5"
              />
            </Link>
          )
        })}
      </nav>
    </SectionsFrame>
  )
}
