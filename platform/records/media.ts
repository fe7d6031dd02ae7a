import type { MediaFile, MediaRef } from '@/data/catalogue/media'
import type { Shop } from '../core/world'

/** A file of the media library. */
export type MediaRecord = Omit<MediaFile, 'used_by' | 'in_use'>

export const mediaFiles = (shop: Shop) => shop.table<MediaRecord>('media', 'This file')

export function pictureOf(shop: Shop, id: number | null | undefined): MediaRef | null {
  const file = mediaFiles(shop).get(id)
  return file ? { id: file.id, url: file.url } : null
}

/** Names the records that hold pictures, each with the ids of its files. */
type Holder = () => { name: string; media_ids: (number | null)[] }[]

const holders = (shop: Shop) => shop.value('media-holders', (): Holder[] => [])

/** Lets the library know which of its files a resource uses, so that nobody deletes them. */
export const holdsMedia = (shop: Shop, holder: Holder) => holders(shop).push(holder)

/** File id to the name of a record that uses it. */
export const mediaUses = (shop: Shop) =>
  new Map(holders(shop).flatMap((holder) => holder().flatMap((one) => one.media_ids.map((id) => [id, one.name]))))

export function addPicture(shop: Shop, filename: string, url: string, more: Partial<MediaRecord> = {}) {
  return mediaFiles(shop).add({
    filename,
    url,
    thumb_url: url,
    collection: 'product',
    width: null,
    height: null,
    size: url.length,
    mime_type: 'image/svg+xml',
    created_at: shop.stamp(),
    ...more,
  })
}
