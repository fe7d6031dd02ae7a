import { Menu, Search, ShoppingBag, X } from 'lucide-react'
import { sidebarTakesLinks } from '@/data/storefront/theme-settings'
import { ANNOUNCEMENT_ICONS, announcementColors, announcementMessages } from '@/storefront/panels/announcement'
import { settings } from '../records/settings'
import { CategorySidebar } from './category-sidebar'
import { MenuLinks } from './menu-links'
import { SearchForm } from './search-form'
import { addressOf, useVisit } from './visit'

const SPEEDS = { slow: '40s', normal: '24s', fast: '12s' }

function Announcements() {
  const visit = useVisit()
  const { theme, words } = visit
  const messages = announcementMessages(theme)
  if (!theme.topbar_enabled || messages.length === 0) return null
  const Mark = theme.topbar_icon !== 'none' && ANNOUNCEMENT_ICONS.find((one) => one.value === theme.topbar_icon)?.icon
  const line = messages.map((message) => (
    <span key={message}>
      {Mark && <Mark aria-hidden size={14} />}
      {message}
    </span>
  ))
  const moves = theme.topbar_mode === 'marquee'
  const Strip = theme.topbar_link ? 'a' : 'div'
  return (
    <aside className="announcements" style={announcementColors(theme)}>
      <div>
        <Strip
          href={theme.topbar_link ? addressOf(visit, theme.topbar_link) : undefined}
          className={moves ? 'is-moving' : undefined}
          style={moves ? { animationDuration: SPEEDS[theme.topbar_speed] } : undefined}
        >
          {line}
        </Strip>
      </div>
      {theme.topbar_dismissible && (
        // A new message brings the strip back.
        <label title={words.close} data-key={messages.join()}>
          <input type="checkbox" aria-label={words.close} />
          <X aria-hidden size={14} />
        </label>
      )}
    </aside>
  )
}

export function Logo({ name, place }: { name: string; place: 'header' | 'footer' }) {
  const { base, theme, shop } = useVisit()
  const own = theme.logo?.url ?? settings(shop).store_logo_url
  const picture = place === 'footer' ? (theme.footer_logo?.url ?? own) : own
  const height = place === 'footer' ? theme.footer_logo_size : theme.logo_size
  return (
    <a className="logo" href={`${base}/`}>
      {picture ? <img src={picture} alt={name} style={{ height }} /> : name}
    </a>
  )
}

export function ShopHeader({ name }: { name: string }) {
  const { base, theme, words } = useVisit()
  const hasMenu = theme.header_menu_enabled && !(theme.header_menu_in_sidebar && sidebarTakesLinks(theme))
  const place = theme.header_sticky ? 'is-sticky' : ''
  return (
    <header
      className={`shop-header is-${theme.header_template} ${place}`}
      style={{ background: theme.header_bg || theme.card, color: theme.header_ink || theme.ink }}
    >
      <Announcements />
      <div className="wide">
        {theme.category_sidebar_enabled && (
          <details className={`sidebar-button is-${theme.category_sidebar_desktop}`}>
            <summary aria-label={words.menu}>
              <Menu aria-hidden size={20} />
            </summary>
            <CategorySidebar />
          </details>
        )}
        <Logo name={name} place="header" />
        <SearchForm>
          <button type="submit" aria-label={words.find}>
            <Search aria-hidden size={18} />
          </button>
        </SearchForm>
        {hasMenu && (
          <nav className="menu">
            <MenuLinks location="header" />
          </nav>
        )}
        <a className="cart" href={`${base}/checkout`} aria-label={theme.cart_term || words.placeOrder}>
          <ShoppingBag aria-hidden size={20} />
        </a>
      </div>
    </header>
  )
}
