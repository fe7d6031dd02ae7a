import { Monitor, Smartphone, Tablet } from 'lucide-react'
import type { Device } from '@/ui/editor/device-switch'

/** The greatest width of the frame. */
export const PREVIEW_VIEWPORTS = { desktop: '100%', tablet: '834px', mobile: '390px' }

export type PreviewViewport = keyof typeof PREVIEW_VIEWPORTS

export const PREVIEW_DEVICES: Device<PreviewViewport>[] = [
  { value: 'desktop', label: 'Desktop preview', icon: Monitor },
  { value: 'tablet', label: 'Tablet preview', icon: Tablet },
  { value: 'mobile', label: 'Mobile preview', icon: Smartphone },
]
