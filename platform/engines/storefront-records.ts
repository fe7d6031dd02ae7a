import type { Shop } from '../core/world'
import { holdsMedia } from './media-records'

export const SCOPES = ['home', 'collection', 'product', 'cart', 'page'] as const
export type Scope = (typeof SCOPES)[number]

export interface Section {
  id: string
  type: string
  settings?: Record<string, unknown>
  disabled?: boolean
}

export interface SectionDocument {
  order: string[]
  sections: Record<string, Section>
}

type Look = Record<string, unknown>
export type Layouts = Partial<Record<Scope, SectionDocument>>

export interface ThemeRecord {
  id: number
  name: string
  preset_key: string | null
  settings: Look
  /** The settings that it was made with. */
  original: Look
  is_live: boolean
  source_theme_id: number | null
  /** What customers see of each page, and what waits to be published. */
  layouts: Layouts
  drafts: Layouts
}

export const themes = (shop: Shop) => shop.table<ThemeRecord>('themes', 'This theme')

export function liveTheme(shop: Shop) {
  const theme = themes(shop).first((one) => one.is_live)
  if (!theme) throw new Error('Every shop has a live theme')
  return theme
}

export interface MenuRecord {
  id: number
  name: string
  location: 'header' | 'footer'
  items: { label: string; url: string | null }[]
}

export const menus = (shop: Shop) => shop.table<MenuRecord>('menus', 'This menu')

export interface PageRecord {
  id: number
  title: string
  slug: string
  content: string | null
  is_published: boolean
}

export const pages = (shop: Shop) => shop.table<PageRecord>('pages', 'This page')

/** A page without a layout of its own. */
export const EMPTY_LAYOUT: SectionDocument = { order: [], sections: {} }

/** A layout of sections in their order, each with the id that the editor would give it. */
export function layoutOf(...sections: Omit<Section, 'id'>[]): SectionDocument {
  const named = sections.map((section, at): Section => {
    const number = sections.slice(0, at + 1).filter((one) => one.type === section.type).length
    return { id: `${section.type}-${number}`, ...section }
  })
  return { order: named.map(({ id }) => id), sections: Object.fromEntries(named.map((one) => [one.id, one])) }
}

const isPicture = (value: object): value is { id: number; url: string } =>
  'id' in value && typeof value.id === 'number' && 'url' in value && typeof value.url === 'string'

/** The pictures anywhere in a record. */
function picturesIn(value: unknown): number[] {
  if (typeof value !== 'object' || value === null) return []
  return isPicture(value) ? [value.id] : Object.values(value).flatMap(picturesIn)
}

/** Keeps the pictures of every theme in the library. */
export const holdThemePictures = (shop: Shop) =>
  holdsMedia(shop, () =>
    themes(shop)
      .all()
      .map(({ name, settings, layouts, drafts }) => ({
        name: `the theme ${name}`,
        media_ids: picturesIn([settings, layouts, drafts]),
      })),
  )
