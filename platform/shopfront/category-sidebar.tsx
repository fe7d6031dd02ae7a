import { MenuLinks } from './menu-links'
import { useVisit } from './visit'

const WIDTHS = { narrow: '13rem', medium: '16rem', wide: '20rem' }

/** The shop's categories, and the links of the menu where they stand here. */
export function CategorySidebar() {
  const { base, theme, words, categories, goods } = useVisit()
  const shows = theme.category_sidebar_shows
  return (
    <nav
      className={`sidebar is-${theme.category_sidebar_side}`}
      style={{
        width: WIDTHS[theme.category_sidebar_width],
        background: theme.category_sidebar_bg || theme.card,
        color: theme.category_sidebar_ink || theme.ink,
      }}
    >
      {shows !== 'categories' && theme.header_menu_enabled && <MenuLinks location="header" />}
      {shows !== 'links' && <strong>{words.categories}</strong>}
      {shows !== 'links' &&
        categories.map(({ id, name, image }) => (
          <a key={id} href={`${base}/products?category=${id}`}>
            {theme.category_sidebar_images && image && <img src={image} alt="" />}
            {name}
            {theme.category_sidebar_counts && <small>{goods.filter((one) => one.category_id === id).length}</small>}
          </a>
        ))}
    </nav>
  )
}
