import { useState } from 'react'
import type { PreviewViewport } from '../preview/viewports'

/** How an editor's preview is shown: `toolbar` is for `PreviewToolbar`, the rest for `PreviewFrame`. */
export function usePreviewControls() {
  const [viewport, onViewport] = useState<PreviewViewport>('desktop')
  const [demo, onDemoChange] = useState(false)
  const [loads, setLoads] = useState(0)
  const reload = () => setLoads((count) => count + 1)
  return { viewport, demo, loads, reload, toolbar: { viewport, onViewport, demo, onDemoChange, onReload: reload } }
}
