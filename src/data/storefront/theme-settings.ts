import { isMediaRef, type MediaRef } from '@/data/catalogue/media'
import { FONT_OPTIONS } from './fonts'
import {
  BUSINESS_TYPES,
  DENSITY_OPTIONS,
  LANGUAGE_OPTIONS,
  type Option,
  SOCIAL_PLATFORMS,
  TEMPLATE_LABELS,
} from './theme-vocabularies'

const SHADOW_STYLES = ['hairline', 'subtle', 'elevated', 'flat-bold', 'glass'] as const
const BUTTON_STYLES = ['solid', 'gradient', 'soft', 'outline'] as const
const SECTION_SPACINGS = ['tight', 'normal', 'loose'] as const
export const TOPBAR_SPEEDS = ['slow', 'normal', 'fast'] as const
const TOPBAR_ICONS = ['none', 'truck', 'tag', 'spark', 'gift', 'phone', 'percent', 'clock'] as const
export const SLIDE_ALIGNS = ['left', 'center', 'right'] as const

/** Heights in pixels; `step` is that of the sliders. */
export const LOGO_SIZE = { min: 24, max: 100, step: 2, default: 44 }
export const FOOTER_LOGO_SIZE = { min: 24, max: 200, step: 4, default: 36 }

/** How much a new slide's picture is darkened, in percent. */
export const DEFAULT_SLIDE_OVERLAY = 65

// Each rule reads one stored value, whatever it is, and answers a usable one.

const text =
  (fallback = '') =>
  (stored: unknown) =>
    typeof stored === 'string' && stored.trim() ? stored : fallback

const anyText = (stored: unknown) => (typeof stored === 'string' ? stored : '')

const choice =
  <Value extends string>(values: readonly (Value | Option<Value>)[], fallback: NoInfer<Value>) =>
  (stored: unknown): Value =>
    values.map((entry) => (typeof entry === 'string' ? entry : entry.value)).find((value) => value === stored) ??
    fallback

const flag = (fallback: boolean) => (stored: unknown) => (typeof stored === 'boolean' ? stored : fallback)

const within = (min: number, max: number, fallback: number) => (stored: unknown) =>
  typeof stored === 'number' && stored >= min && stored <= max ? stored : fallback

const percent = (stored: unknown) =>
  typeof stored === 'number' && Number.isFinite(stored) ? Math.min(100, Math.max(0, stored)) : 100

const size = (bound: typeof LOGO_SIZE) => (stored: unknown) =>
  typeof stored === 'number' && Number.isFinite(stored)
    ? Math.min(bound.max, Math.max(bound.min, Math.round(stored)))
    : bound.default

const picture = (stored: unknown): MediaRef | null => (isMediaRef(stored) ? { id: stored.id, url: stored.url } : null)

type Rules = Record<string, (stored: unknown) => unknown>
type ReadBy<Table extends Rules> = { [Key in keyof Table]: ReturnType<Table[Key]> }

/** Reads every key of the table from a stored record, and drops whatever else that holds. */
const read =
  <Table extends Rules>(table: Table) =>
  (stored: unknown) => {
    const record = Object(stored)
    return Object.fromEntries(Object.entries(table).map(([key, rule]) => [key, rule(record[key])])) as ReadBy<Table>
  }

const listOf =
  <Entry>(readEntry: (stored: object) => Entry | null) =>
  (stored: unknown): Entry[] =>
    Array.isArray(stored)
      ? stored
          .filter((entry) => typeof entry === 'object' && entry !== null)
          .map(readEntry)
          .filter((entry) => entry !== null)
      : []

type SocialPlatform = (typeof SOCIAL_PLATFORMS)[number]['value']

export interface SocialLink {
  platform: SocialPlatform
  /** As typed: perhaps empty, or not yet an address. */
  url: string
}

function readSocialLink(stored: { platform?: unknown; url?: unknown }): SocialLink | null {
  const platform = SOCIAL_PLATFORMS.find(({ value }) => value === stored.platform)?.value
  return platform ? { platform, url: anyText(stored.url) } : null
}

const readCard = read({
  title: anyText,
  subtitle: anyText,
  action: choice(['button', 'search'], 'button'),
  button_text: anyText,
  button_link: anyText,
  bg_color: anyText,
  bg_image: picture,
  title_color: anyText,
  subtitle_color: anyText,
  button_color: anyText,
  search_bg: anyText,
  align: choice(SLIDE_ALIGNS, 'left'),
})

const readSlide = read({
  image: picture,
  headline: anyText,
  subline: anyText,
  cta: anyText,
  url: anyText,
  overlay: within(0, 100, DEFAULT_SLIDE_OVERLAY),
  align: choice(SLIDE_ALIGNS, 'left'),
})

export type HeroCard = ReturnType<typeof readCard>
export type HeroSlide = ReturnType<typeof readSlide>

export const EMPTY_CARD = readCard({})

/**
 * The look, the fixed wording and the details of a storefront: one flat record, which the storefront reads too. An
 * empty wording shows `DEFAULT_WORDING`, an empty colour follows the palette. Whatever is stored, though it is missing,
 * partial or of an older format, gives a complete record.
 */
export const toThemeSettings = read({
  ink: text('#1f2328'),
  paper: text('#f2f3f5'),
  /** The brand colour. */
  thread: text('#ef4a23'),
  /** The accent colour. */
  denim: text('#1ba672'),
  card: text('#ffffff'),
  /** The soft tint under pictures and soft buttons. */
  oat: text('#f4f5f7'),
  line: text('#e6e8eb'),
  muted: text('#6b7178'),

  heading_font: choice(FONT_OPTIONS, 'siliguri'),
  body_font: choice(FONT_OPTIONS, 'siliguri'),
  layout_density: choice(DENSITY_OPTIONS, 'comfortable'),
  language: choice(LANGUAGE_OPTIONS, 'en'),

  /** The corners of cards. */
  radius: text('12px'),
  /** The corners of buttons, fields and badges. */
  radius_sm: text('8px'),
  shadow_style: choice(SHADOW_STYLES, 'subtle'),
  button_style: choice(BUTTON_STYLES, 'solid'),
  /** Products in a row. */
  grid_columns: within(2, 6, 4),
  container_width: text('80rem'),
  section_spacing: choice(SECTION_SPACINGS, 'normal'),

  header_template: choice(TEMPLATE_LABELS.header, 'standard'),
  hero_template: choice(TEMPLATE_LABELS.hero, 'two-card'),
  category_template: choice(TEMPLATE_LABELS.category, 'grid'),
  product_grid_template: choice(TEMPLATE_LABELS.productGrid, 'grid'),
  footer_template: choice(TEMPLATE_LABELS.footer, 'detailed'),

  /** The strip of announcements above the header. */
  topbar_enabled: flag(true),
  topbar_left: text(),
  /** Has no default wording: empty shows nothing. */
  topbar_center: text(),
  topbar_right: text(),
  topbar_mode: choice(['static', 'marquee'], 'static'),
  topbar_speed: choice(TOPBAR_SPEEDS, 'normal'),
  topbar_icon: choice(TOPBAR_ICONS, 'none'),
  topbar_link: text(),
  topbar_dismissible: flag(false),
  /** Follows `ink`. */
  topbar_bg: text(),
  /** Follows `paper`. */
  topbar_ink: text(),

  header_menu_enabled: flag(true),
  header_menu_in_sidebar: flag(false),
  footer_menu_enabled: flag(true),
  footer_text: text(),
  header_sticky: flag(true),

  category_sidebar_enabled: flag(false),
  category_sidebar_desktop: choice(TEMPLATE_LABELS.sidebarDesktop, 'drawer'),
  category_sidebar_shows: choice(TEMPLATE_LABELS.sidebarShows, 'both'),
  category_sidebar_counts: flag(false),
  category_sidebar_images: flag(false),
  category_sidebar_width: choice(TEMPLATE_LABELS.sidebarWidth, 'medium'),
  category_sidebar_side: choice(TEMPLATE_LABELS.sidebarSide, 'left'),
  /** Follows `card`. */
  category_sidebar_bg: text(),
  /** Follows `ink`. */
  category_sidebar_ink: text(),

  /** Follows `card`. */
  header_bg: text(),
  /** Follows `ink`. */
  header_ink: text(),
  /** Follows `ink`. */
  footer_bg: text(),
  /** Follows `paper`. */
  footer_ink: text(),
  /** Laid over the colour. */
  footer_bg_image: picture,
  footer_bg_opacity: percent,
  footer_bg_color_opacity: percent,

  social_links: listOf(readSocialLink),
  copyright_enabled: flag(true),
  copyright_text: text(),

  action_label: text(),
  cart_term: text(),

  hero_headline: text(),
  hero_subline: text(),
  hero_cta: text(),
  hero_bg: text(),
  hero_bg_color_opacity: percent,
  hero_image: picture,
  hero_overlay: within(0, 100, 45),
  hero_cards: listOf(readCard),
  hero_slides: listOf(readSlide),
  hero_autoplay: flag(true),
  /** Milliseconds per slide. */
  hero_autoplay_speed: within(2000, Number.POSITIVE_INFINITY, 5000),
  hero_text_align: choice(SLIDE_ALIGNS, 'left'),

  /** Null is the shop's own logo, for the favicon too. */
  logo: picture,
  favicon: picture,
  /** Null is the header's logo. */
  footer_logo: picture,
  logo_size: size(LOGO_SIZE),
  footer_logo_size: size(FOOTER_LOGO_SIZE),

  seo_title: text(),
  seo_description: text(),
  /** Shown where the shop's address is shared. */
  seo_image: picture,
  seo_index: flag(true),
  seo_ai_index: flag(true),
  business_type: choice(BUSINESS_TYPES, 'OnlineStore'),
  contact_phone: text(),
  contact_email: text(),
  business_address: text(),
  google_site_verification: text(),
})

export type ThemeSettings = ReturnType<typeof toThemeSettings>

export const THEME_DEFAULTS = toThemeSettings({})

/** Whether the category sidebar can hold the header's links in place of the header. */
export const sidebarTakesLinks = ({ category_sidebar_enabled, category_sidebar_shows }: ThemeSettings) =>
  category_sidebar_enabled && category_sidebar_shows !== 'categories'

/** What makes up a look, as opposed to the merchant's own texts, pictures and links. */
export const LOOK_KEYS = [
  ...(['thread', 'denim', 'ink', 'paper', 'card', 'oat', 'line', 'muted'] as const),
  ...(['heading_font', 'body_font'] as const),
  ...(['radius', 'radius_sm', 'shadow_style', 'button_style'] as const),
  ...(['layout_density', 'grid_columns', 'container_width', 'section_spacing'] as const),
  ...(['header_template', 'hero_template', 'category_template', 'product_grid_template', 'footer_template'] as const),
  ...(['action_label', 'cart_term'] as const),
]
