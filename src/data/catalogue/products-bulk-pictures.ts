import { type BulkCells, variantsOf } from '@/data/bulk/bulk-entry'
import { toast } from '@/lib/toast'
import type { MediaRef } from './media'
import { importImageUrls, type LinkResult, pictureLinks } from './media-links'

const plural = (count: number) => (count === 1 ? '' : 's')

/** Puts the pictures that a row's links became into the row: the first as its main picture unless it has one. */
function addPictures(row: BulkCells, pictures: MediaRef[]): BulkCells {
  if (pictures.length === 0) return row
  const [first, ...others] = pictures
  const own = Array.isArray(row.gallery) ? (row.gallery as MediaRef[]) : []
  const needsMain = !row.thumbnail_id
  const thumbnail_id = needsMain ? first.id : row.thumbnail_id
  const gallery = [...own, ...(needsMain ? others : pictures)]
  return {
    ...row,
    thumbnail_id,
    image_url: needsMain ? first.url : row.image_url,
    gallery,
    media_ids: [Number(thumbnail_id), ...gallery.map((picture) => picture.id)],
  }
}

/** Fetches the picture links of the rows into the media library. A picture that fails never stops its product. */
export async function preparePictures(rows: BulkCells[], onProgress: (text: string | null) => void) {
  const links = rows.flatMap((row) => [
    ...pictureLinks(row.image_urls),
    ...variantsOf(row).flatMap((variant) => pictureLinks(variant.image_url)),
  ])
  const results = links.length > 0 ? await download(links, onProgress) : new Map<string, LinkResult>()

  const failures: string[] = []
  const resolve = (link: string): MediaRef[] => {
    const result = results.get(link)
    if (result?.id && result.stored_url) return [{ id: result.id, url: result.stored_url }]
    failures.push(result?.error ?? 'The server did not answer for this link.')
    return []
  }
  const prepared = rows.map((row) => {
    const withPictures = addPictures(row, pictureLinks(row.image_urls).flatMap(resolve))
    const variants = variantsOf(row).map((variant) => {
      const [picture] = pictureLinks(variant.image_url).slice(0, 1).flatMap(resolve)
      return { ...variant, image_url: '', ...(picture && { media_id: picture.id, image: picture }) }
    })
    return { ...withPictures, ...(variants.length > 0 && { variants }), image_urls: [] }
  })
  if (failures.length > 0) warnOfFailures(failures)
  return { rows: prepared, errors: [] }
}

async function download(links: string[], onProgress: (text: string | null) => void) {
  const count = new Set(links).size
  onProgress(`Downloading ${count} image${plural(count)} into your media library…`)
  const results = await importImageUrls(links, (done, total) =>
    onProgress(`Downloading images — ${done} of ${total} done…`),
  )
  onProgress(null)
  return results
}

function warnOfFailures(failures: string[]) {
  const count = failures.length
  toast.warning(
    `${count} image${plural(count)} could not be downloaded and ${count === 1 ? 'was' : 'were'} skipped — the products are created without them.`,
    { description: [...new Set(failures)].slice(0, 3).join(' · '), duration: 10_000 },
  )
}
