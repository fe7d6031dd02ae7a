import { type StorefrontMenu, useMenus } from '@/data/storefront/menus'
import type { ThemeSettings } from '@/data/storefront/theme-settings'
import { EmptyState } from '@/ui/base/empty-state'
import { Skeleton } from '@/ui/base/skeleton'
import type { usePreviewControls } from '../editor/preview-controls'
import { PreviewFrame } from '../preview/preview-frame'

/** Changes when menus are saved: the storefront reads them when it loads. */
const fingerprint = (menus: StorefrontMenu[] = []) =>
  JSON.stringify(menus.map(({ location, items }) => [location, items.map(({ label, url }) => [label, url])]))

interface ThemePreviewProps {
  /** The shop's handle. */
  slug: string
  settings: ThemeSettings
  controls: ReturnType<typeof usePreviewControls>
}

/** The storefront's home page with the theme as edited. */
export function ThemePreview({ slug, settings, controls }: ThemePreviewProps) {
  const menus = useMenus()
  if (!slug) return <EmptyState title="Preview unavailable" description="No store slug resolved." />
  // Shown before the menus are known, the frame would load twice. One failed read is reason enough not to wait.
  if (menus.isPending && menus.failureCount === 0) return <Skeleton />
  return (
    <PreviewFrame
      slug={slug}
      settings={settings}
      viewport={controls.viewport}
      demo={controls.demo}
      nonce={`${controls.loads}#${fingerprint(menus.data?.data)}`}
    />
  )
}
