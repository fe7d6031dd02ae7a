import { isMediaRef } from '@/data/catalogue/media'
import type { StorefrontMenu } from '@/data/storefront/menus'
import type { StorefrontPage } from '@/data/storefront/pages'
import {
  EMPTY_DOCUMENT,
  type SectionDocument,
  type SectionScope,
  type StorefrontSection,
} from '@/data/storefront/section-documents'
import { newSectionId } from '@/data/storefront/section-types'
import type { StoreTheme } from '@/data/storefront/themes'
import type { Shop } from '../core/world'
import { holdsMedia, mediaFiles } from './media'

/** Kept as it came, with keys that this version doesn't know too. */
export type Look = Record<string, unknown>
export type Layouts = Partial<Record<SectionScope, SectionDocument>>

export interface ThemeRecord extends Omit<StoreTheme, 'settings' | 'home_sections'> {
  settings: Look
  /** The settings that it was made with. */
  original: Look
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

export interface MenuRecord extends StorefrontMenu {
  name: string
}

export const menus = (shop: Shop) => shop.table<MenuRecord>('menus', 'This menu')

export const pages = (shop: Shop) => shop.table<StorefrontPage>('pages', 'This page')

/** A layout of sections in their order, each with the id that the editor would give it. */
export function layoutOf(...sections: Omit<StorefrontSection, 'id'>[]) {
  const layout: SectionDocument = structuredClone(EMPTY_DOCUMENT)
  for (const section of sections) {
    const id = newSectionId(section.type, layout.order)
    layout.order.push(id)
    layout.sections[id] = { id, ...section }
  }
  return layout
}

/** The pictures anywhere in a record. */
function picturesIn(value: unknown): number[] {
  if (typeof value !== 'object' || value === null) return []
  return isMediaRef(value) ? [value.id] : Object.values(value).flatMap(picturesIn)
}

/** The record with the names of its pictures in place of their addresses, which may hold the pictures themselves. */
export const readable = <Kind extends object>(shop: Shop, record: Kind): Kind =>
  JSON.parse(
    JSON.stringify(record, (_, value) => (isMediaRef(value) ? mediaFiles(shop).get(value.id)?.filename : value)),
  )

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
