import { type ReactNode, useState } from 'react'
import { useSettings } from '@/data/settings/settings'
import { EditorPanel } from '../editor/editor-panel'
import type { ThemeEditorProps } from '../panels/theme-editor-props'
import { BrandingPanel } from './branding-panel'
import { CartButtonsPanel } from './cart-buttons-panel'
import { ColorsPanel } from './colors-panel'
import { FooterPanel } from './footer-panel'
import { HeaderPanel } from './header-panel'
import { PANEL_TITLES, type PanelName } from './panel-names'
import { RootPanel } from './root-panel'
import { SeoPanel } from './seo-panel'
import { TypographyPanel } from './typography-panel'

/** The editing side of the customizer: a first panel, and one behind each of its cards. */
export function ThemePanel(props: ThemeEditorProps) {
  const [panel, setPanel] = useState<PanelName>()
  const [cameFrom, setCameFrom] = useState<PanelName>()
  const shop = useSettings().data?.data

  if (!panel) {
    return (
      <EditorPanel
        key="root"
        title="Theme settings"
        hint="Applies across every page. Published straight to your live store."
      >
        <RootPanel {...props} onNavigate={setPanel} cameFrom={cameFrom} />
      </EditorPanel>
    )
  }
  const storeName = shop?.store_title || shop?.name
  const contents: Record<PanelName, ReactNode> = {
    colors: <ColorsPanel {...props} />,
    typography: <TypographyPanel {...props} />,
    header: <HeaderPanel {...props} />,
    footer: <FooterPanel {...props} />,
    cart: <CartButtonsPanel {...props} />,
    branding: <BrandingPanel {...props} storeLogo={shop?.store_logo_url} storeName={storeName} />,
    seo: (
      <SeoPanel
        {...props}
        storeName={storeName}
        suggested={{ phone: shop?.store_phone, email: shop?.store_email, address: shop?.store_address }}
      />
    ),
  }
  const back = () => {
    setCameFrom(panel)
    setPanel(undefined)
  }
  return (
    <EditorPanel key={panel} title={PANEL_TITLES[panel]} back={{ label: 'Back', onClick: back }}>
      {contents[panel]}
    </EditorPanel>
  )
}
