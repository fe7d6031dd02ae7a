import { type ComponentType, useDeferredValue } from 'react'
import { useWatch } from 'react-hook-form'
import type { StoreSettings } from '@/data/settings/settings-defaults'
import { storeBaseUrl, storefrontPreviewUrl } from '@/data/storefront/storefront-address'
import { useMe } from '@/lib/me'
import { usePrintForm } from './print-form'

/** What a preview is drawn from. Each is a `memo`, drawn again only for new values. */
export interface PreviewProps {
  /** As they stand in the form, unsaved changes included. */
  settings: StoreSettings
  /** What the sample documents' QR codes lead to. */
  detailsUrl: string
}

type LivePreviewProps<Extra> = Extra & { of: ComponentType<PreviewProps & Extra> }

/** Follows the form. Typing never waits for it: a sheet of labels takes longer to draw than a letter to type. */
export function LivePreview<Extra = unknown>({ of, ...extra }: LivePreviewProps<Extra>) {
  const { control } = usePrintForm()
  const settings = useDeferredValue(useWatch({ control }) as StoreSettings)
  const storefront = storeBaseUrl(useMe().data?.store) ?? storefrontPreviewUrl(settings.slug || 'demo-store')
  const Preview = of as ComponentType<PreviewProps>
  return <Preview {...extra} settings={settings} detailsUrl={storefront} />
}
