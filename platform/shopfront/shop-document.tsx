import type { ReactNode } from 'react'
import fonts from '@/styles/fonts/fonts.css?raw'
import shopFonts from '@/styles/fonts/shop-fonts.css?raw'
import { settings } from '../records/settings'
import { CategorySidebar } from './category-sidebar'
import { followDashboard } from './follow-dashboard'
import { lookOf } from './look'
import styles from './shop.css?raw'
import { ShopFooter } from './shop-footer'
import { ShopHeader } from './shop-header'
import { useVisit } from './visit'

/** The server of these pages finds every font below this address. */
const fontRules = (fonts + shopFonts).replaceAll('url("', 'url("/@fonts/')

const PREVIEW = `(${followDashboard})()`

/** The whole page around what it shows. */
export function ShopDocument({ title, children }: { title?: string; children: ReactNode }) {
  const { shop, theme, query } = useVisit()
  const name = settings(shop).store_title || settings(shop).name
  const icon = theme.favicon?.url ?? settings(shop).store_logo_url
  const isPreview = query.get('preview') === '1'
  return (
    <html lang={theme.language}>
      <head>
        <meta charSet="utf-8" />
        <meta name="viewport" content="width=device-width" />
        <title>{title ? `${title} · ${name}` : theme.seo_title || name}</title>
        {theme.seo_description && <meta name="description" content={theme.seo_description} />}
        {theme.seo_image && <meta property="og:image" content={theme.seo_image.url} />}
        {!theme.seo_index && <meta name="robots" content="noindex" />}
        {theme.google_site_verification && (
          <meta name="google-site-verification" content={theme.google_site_verification} />
        )}
        {icon && <link rel="icon" href={icon} />}
        {/* biome-ignore lint/security/noDangerouslySetInnerHtml: the stylesheet of these pages */}
        <style dangerouslySetInnerHTML={{ __html: fontRules + styles }} />
        {/* biome-ignore lint/security/noDangerouslySetInnerHtml: a function of this program */}
        {isPreview && <script type="module" dangerouslySetInnerHTML={{ __html: PREVIEW }} />}
      </head>
      <body style={lookOf(theme)}>
        <ShopHeader name={name} />
        {theme.category_sidebar_enabled && theme.category_sidebar_desktop === 'pinned' && (
          <aside className={`pinned is-${theme.category_sidebar_side}`}>
            <CategorySidebar />
          </aside>
        )}
        <main>{children}</main>
        <ShopFooter name={name} />
      </body>
    </html>
  )
}
