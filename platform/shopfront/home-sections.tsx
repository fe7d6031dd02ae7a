import type { CSSProperties, ReactNode } from 'react'
import { isMediaRef } from '@/data/catalogue/media'
import { EMPTY_DOCUMENT, type SectionSettings, type StorefrontSection } from '@/data/storefront/section-documents'
import { CATEGORIES_PER_ROW, sectionType, showKey } from '@/data/storefront/section-types'
import type { ShopGroup } from '@/data/storefront/shop-catalogue'
import type { ThemeSettings } from '@/data/storefront/theme-settings'
import { isWebAddress } from '@/lib/read-url'
import { shownFields } from '@/storefront/sections/shown-fields'
import { FormattedText } from './formatted-text'
import { GoodsShelf } from './goods-shelf'
import { Hero } from './hero'
import { cssUrl, faded } from './look'
import { useVisit } from './visit'

const CORNERS = { none: '0', small: 'var(--radius-small)', medium: 'var(--radius)', circle: '50%' }
const SIZES = { small: '0.85', medium: '1', large: '1.25' }

/** Reads a section's settings, which may hold anything. What the merchant has hidden counts as empty. */
function reader(settings: SectionSettings = {}) {
  const read = (key: string) => (settings[showKey(key)] === false ? undefined : settings[key])
  return {
    isHidden: (key: string) => settings[showKey(key)] === false,
    text: (key: string) => (typeof read(key) === 'string' ? String(read(key)) : ''),
    number: (key: string) => Number(read(key)) || undefined,
    picture: (key: string) => (isMediaRef(read(key)) ? (read(key) as { url: string }).url : undefined),
    ids: (key: string) => (Array.isArray(read(key)) ? (read(key) as number[]) : []),
    /** Until one was chosen, the first one counts, which the section's form marks. */
    oneOf: <Choice extends string>(choices: Record<Choice, string>, key: string) =>
      choices[read(key) as Choice] ?? Object.values<string>(choices)[0],
  }
}

type Reader = ReturnType<typeof reader>

/** A line above the section and its title, in their own colours and sizes. */
function Heading({ read, eyebrow = '', title = '' }: { read: Reader; eyebrow?: string; title?: string }) {
  const line = (key: string, usual: string) => (read.isHidden(key) ? '' : read.text(key) || usual)
  const look = (key: string) =>
    ({ color: read.text(`${key}_color`) || undefined, '--size': read.oneOf(SIZES, `${key}_size`) }) as CSSProperties
  const [above, name] = [line('eyebrow', eyebrow), line('title', title)]
  return (
    <header>
      {above && (
        <p className="eyebrow" style={look('eyebrow')}>
          {above}
        </p>
      )}
      {name && <h2 style={look('title')}>{name}</h2>}
    </header>
  )
}

function CategoryStrip({ read }: { read: Reader }) {
  const { base, theme, words, categories, brands } = useVisit()
  const isBrands = read.text('source') === 'brands'
  const all = isBrands ? brands : categories
  const picked = read.ids('item_ids').flatMap((id) => all.find((one) => one.id === id) ?? [])
  const groups = (picked.length > 0 ? picked : all).slice(0, read.number('limit'))
  if (groups.length === 0) return null
  const look = {
    '--columns': read.number('grid_cols') ?? CATEGORIES_PER_ROW,
    '--corner': read.oneOf(CORNERS, 'card_radius'),
    '--size': read.oneOf(SIZES, 'item_size'),
  } as CSSProperties
  const linkOf = ({ id }: ShopGroup) => `${base}/products?${isBrands ? 'brand' : 'category'}=${id}`
  return (
    <>
      <Heading read={read} title={isBrands ? words.byBrand : words.byCategory} />
      <ul className={`groups is-${theme.category_template}`} style={look}>
        {groups.map((group) => (
          <li key={group.id}>
            <a href={linkOf(group)}>
              <span className="picture">{group.image && <img src={group.image} alt="" />}</span>
              {group.name}
            </a>
          </li>
        ))}
      </ul>
    </>
  )
}

function ProductShelf({ read }: { read: Reader }) {
  const { goods, words } = useVisit()
  const corner = { '--corner': read.oneOf(CORNERS, 'card_radius') } as CSSProperties
  return (
    <>
      <Heading read={read} title={words.popular} />
      <GoodsShelf goods={goods.slice(0, read.number('limit'))} columns={read.number('grid_cols')} style={corner} />
    </>
  )
}

function TextBlock({ read }: { read: Reader }) {
  const { words } = useVisit()
  const [picture, video] = [read.picture('image'), read.text('video_url').trim()]
  const media = picture ? <img src={picture} alt="" /> : null
  return (
    <div
      className={`text-block is-${read.text('layout') || 'default'} media-${read.text('media_position') || 'right'}`}
    >
      <div>
        <Heading read={read} />
        <FormattedText html={read.text('content')} style={{ color: read.text('text_color') || undefined }} />
      </div>
      {isWebAddress(video) ? (
        <a className="media" href={video}>
          {media}▶ {words.video}
        </a>
      ) : (
        media && <div className="media">{media}</div>
      )}
    </div>
  )
}

const SECTIONS: Record<string, (props: { read: Reader }) => ReactNode> = {
  hero: Hero,
  'collection-list': CategoryStrip,
  'featured-collection': ProductShelf,
  'rich-text': TextBlock,
}

/** What the section's form doesn't offer now, such as the end of a carousel, has no say in its look either. */
function settingsThatCount({ type, settings = {} }: StorefrontSection, theme: ThemeSettings): SectionSettings {
  const definition = sectionType(type)
  const offered = definition && shownFields(definition, settings, theme)
  const idle = definition?.fields.filter((field) => !offered?.includes(field)).map(({ key }) => key)
  return Object.fromEntries(Object.entries(settings).filter(([key]) => !idle?.includes(key)))
}

function Section(section: StorefrontSection) {
  const { id, type } = section
  const settings = settingsThatCount(section, useVisit().theme)
  const read = reader(settings)
  const [color, picture] = [read.text('bg_color'), read.picture('bg_image')]
  const opacity = typeof settings.bg_color_opacity === 'number' ? settings.bg_color_opacity : 100
  const Content = SECTIONS[type]
  return (
    <section
      data-section={id}
      className={`section type-${type} is-${read.text('shadow') || 'flat'} align-${read.text('text_align') || 'left'}`}
      style={{
        backgroundColor: color ? faded(color, opacity) : undefined,
        backgroundImage: picture && cssUrl(picture),
      }}
    >
      <Content read={read} />
    </section>
  )
}

/** The home page as the merchant has arranged it. */
export function HomeSections() {
  const { order, sections } = useVisit().layouts.home ?? EMPTY_DOCUMENT
  return order
    .flatMap((id) => sections[id] ?? [])
    .filter(({ type, disabled }) => !disabled && type in SECTIONS)
    .map((section) => <Section key={section.id} {...section} />)
}
