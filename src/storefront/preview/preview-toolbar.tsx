import { ExternalLink, RotateCw } from 'lucide-react'
import { storefrontPreviewUrl } from '@/data/storefront/storefront-address'
import { Button } from '@/ui/base/button'
import { DeviceSwitch } from '@/ui/editor/device-switch'
import { PREVIEW_DEVICES, type PreviewViewport } from './viewports'

interface PreviewToolbarProps {
  slug: string
  viewport: PreviewViewport
  onViewport: (viewport: PreviewViewport) => void
  onReload: () => void
  demo: boolean
  /** Without it the shop's own goods are always shown. */
  onDemoChange?: (demo: boolean) => void
}

/** Acts on a `PreviewFrame`. Where there is no room for one, only the way to the storefront is left. */
export const PreviewToolbar = ({ slug, viewport, onViewport, onReload, demo, onDemoChange }: PreviewToolbarProps) => (
  <div className="ml-auto flex items-center gap-2">
    <div className="flex items-center gap-2 max-lg:hidden">
      <DeviceSwitch devices={PREVIEW_DEVICES} value={viewport} onChange={onViewport} />
      {onDemoChange && (
        <Button
          variant="outline"
          size="sm"
          aria-pressed={demo}
          title="Show demo products and categories in the preview"
          onClick={() => onDemoChange(!demo)}
        >
          Demo
        </Button>
      )}
      <Button variant="outline" size="icon-sm" aria-label="Reload preview" onClick={onReload}>
        <RotateCw aria-hidden />
      </Button>
    </div>
    {slug && (
      <Button asChild variant="outline" size="sm" className="max-lg:size-control-small max-lg:px-0">
        <a href={storefrontPreviewUrl(slug)} target="_blank" rel="noopener noreferrer">
          <ExternalLink aria-hidden />
          <span className="max-lg:sr-only">Visit</span>
        </a>
      </Button>
    )}
  </div>
)
