import { DEFAULT_WORDING, labelOf, SOCIAL_PLATFORMS } from '@/data/storefront/theme-vocabularies'
import { isWebAddress } from '@/lib/read-url'
import { cssUrl, faded } from './look'
import { MenuLinks } from './menu-links'
import { Logo } from './shop-header'
import { useVisit } from './visit'

export function ShopFooter({ name }: { name: string }) {
  const { shop, theme, words } = useVisit()
  // Left empty, one is not for the public, whatever the shop's own settings hold.
  const contacts = [theme.contact_phone, theme.contact_email, theme.business_address].filter(Boolean)
  return (
    <footer
      className={`shop-footer is-${theme.footer_template}`}
      style={{
        background: faded(theme.footer_bg || theme.ink, theme.footer_bg_color_opacity),
        color: theme.footer_ink || theme.paper,
      }}
    >
      {theme.footer_bg_image && (
        <div
          className="ground"
          style={{ backgroundImage: cssUrl(theme.footer_bg_image.url), opacity: theme.footer_bg_opacity / 100 }}
        />
      )}
      <div className="wide">
        <div>
          <Logo name={name} place="footer" />
          <p>{theme.footer_text || DEFAULT_WORDING[theme.language].footer_text}</p>
        </div>
        {theme.footer_menu_enabled && (
          <nav>
            <MenuLinks location="footer" />
          </nav>
        )}
        {contacts.length > 0 && (
          <address>
            <strong>{words.contact}</strong>
            {contacts.map((line) => (
              <span key={line}>{line}</span>
            ))}
          </address>
        )}
        <nav className="social">
          {theme.social_links
            .filter(({ url }) => isWebAddress(url))
            .map(({ platform, url }) => (
              <a key={`${platform} ${url}`} href={url.trim()} rel="noopener">
                {labelOf(SOCIAL_PLATFORMS, platform)}
              </a>
            ))}
        </nav>
        <small>
          <span>
            © {shop.today().slice(0, 4)} {name}
          </span>
          <span>Powered by Marquelo</span>
        </small>
      </div>
    </footer>
  )
}
