import type { BulkCells } from '@/data/bulk/bulk-entry'
import type { MediaRef } from '@/data/catalogue/media'
import { pictureLinks } from '@/data/catalogue/media-links'

const uploadsOf = ({ gallery }: BulkCells) => (Array.isArray(gallery) ? (gallery as MediaRef[]) : [])
const mainId = ({ thumbnail_id: id }: BulkCells) => (id === undefined || id === null || id === '' ? null : Number(id))

/** The links that can be shown. The first one is the main picture while none was uploaded. */
function shownLinks(cells: BulkCells, broken: string[]) {
  const links = pictureLinks(cells.image_urls).filter((link) => !broken.includes(link))
  return mainId(cells) === null ? { main: links[0], others: links.slice(1) } : { main: undefined, others: links }
}

/** A row's pictures as its fields show them. Ids below 0 stand for links, which are fetched when the row is created. */
export function readPictures(cells: BulkCells, broken: string[]) {
  const { main, others } = shownLinks(cells, broken)
  const id = mainId(cells)
  const uploaded = id !== null && cells.image_url ? { id, url: String(cells.image_url) } : null
  return {
    main: uploaded ?? (main ? { id: -1, url: main } : null),
    gallery: [...uploadsOf(cells), ...others.map((url, at) => ({ id: -2 - at, url }))],
    linkCount: others.length + (main ? 1 : 0),
  }
}

const idsOf = (main: number | null, gallery: MediaRef[]) => [
  ...(main === null ? [] : [main]),
  ...gallery.map(({ id }) => id),
]

/** The links that cannot be shown here. They stay, since the server may well be able to copy them. */
const unseenLinks = (cells: BulkCells, broken: string[]) =>
  pictureLinks(cells.image_urls).filter((link) => broken.includes(link))

/** What changes in the row with its main picture. A link in that place leaves. */
export const changeMain = (cells: BulkCells, broken: string[], picture: MediaRef | null): BulkCells => ({
  thumbnail_id: picture?.id ?? null,
  image_url: picture?.url ?? '',
  media_ids: idsOf(picture?.id ?? null, uploadsOf(cells)),
  image_urls: [...shownLinks(cells, broken).others, ...unseenLinks(cells, broken)],
})

export function changeGallery(cells: BulkCells, broken: string[], pictures: MediaRef[]): BulkCells {
  const { main } = shownLinks(cells, broken)
  const gallery = pictures.filter(({ id }) => id > 0)
  const links = pictures.filter(({ id }) => id < 0).map(({ url }) => url)
  return {
    gallery,
    image_urls: [...(main ? [main] : []), ...links, ...unseenLinks(cells, broken)],
    media_ids: idsOf(mainId(cells), gallery),
  }
}
