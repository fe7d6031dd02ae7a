/*
 * Keeps a shop's pictures: listing them, grouping them by collection, storing uploads or linked
 * pictures, and deleting what nothing uses. Uploads and downloads both end in store, which checks
 * size and format before a record is made. The two routes that wait for bytes do so first and
 * return a function that does the storing, so no waiting falls between the changes. Who uses a
 * picture is worked out from mediaUses at each request and is not kept on the file.
 */
import { MEDIA_RIGHTS, type MediaCollection, type MediaFile } from '@/data/catalogue/media'
import type { LinkResult } from '@/data/catalogue/media-links'
import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { download } from '../core/downloads'
import { define } from '../core/module'
import { matches, paged } from '../core/query'
import { invalid, notFound, wrongField } from '../core/refusal'
import * as s from '../core/shape'
import { storedFile, storeFile } from '../core/stored-files'
import type { Shop } from '../core/world'
import { readPicture } from '../engines/catalogue/pictures'
import { draw } from '../engines/demo/drawings'
import { addPicture, type MediaRecord, mediaFiles, mediaUses } from '../records/media'

/**
 * 4,194,304 bytes. The limit is given to the download and checked again in store; the refusal
 * spells out 4 MB, so change the two together.
 */
const MOST_BYTES = 4 * 1024 * 1024
const MOST_LINKS = 25

const linksBody = s.body({ urls: s.list(s.text), collection: s.or(s.text, 'product') })

const refuse = (text: string) => wrongField('file', text)

function store(shop: Shop, filename: string, bytes: Uint8Array<ArrayBuffer>, collection: string): MediaRecord {
  if (bytes.length > MOST_BYTES) throw refuse('The picture is larger than 4 MB.')
  // The format comes from the bytes themselves, not from the file name or the type the browser
  // sent.
  const picture = readPicture(bytes)
  if (!picture) throw refuse('Only JPEG, PNG and WebP pictures can be stored.')
  return addPicture(shop, filename, storeFile(shop.world, bytes, picture.mime_type), {
    ...picture,
    collection,
    size: bytes.length,
  })
}

/**
 * Null stands for an unused picture in the answer, while inside the code it is undefined.
 */
const show = (file: MediaRecord, used_by: string | undefined): MediaFile => ({
  ...file,
  used_by: used_by ?? null,
  in_use: used_by !== undefined,
})

/** Links of the reserved domain ".test" give a drawn picture, so that imports can be tried without a network. */
function drawnFor({ pathname }: URL) {
  // This message reaches the user as the error of that one link, which lets a failing import be
  // tried as well.
  if (pathname.includes('missing')) throw new Error('The address answered 404.')
  return draw('box', 'teal')
}

/**
 * Being async, it turns an address that cannot be parsed into a rejected promise instead of an
 * exception that would stop the whole batch.
 */
async function fetchLink(url: string) {
  const address = new URL(url)
  return address.hostname.endsWith('.test') ? drawnFor(address) : download(url, MOST_BYTES)
}

type Fetched = PromiseSettledResult<Awaited<ReturnType<typeof fetchLink>>>

/**
 * Never throws: whatever goes wrong with one link becomes the error text of its own result, and
 * the other links go on.
 */
function storeLink(shop: Shop, url: string, fetched: Fetched, collection: string): LinkResult {
  try {
    // Throwing the reason again sends a failed fetch down the same path as a picture refused by
    // store.
    if (fetched.status === 'rejected') throw fetched.reason
    // The last part of the path, decoded: /bags/Red%20bag.jpg gives "Red bag.jpg". A broken escape
    // throws here and is caught below.
    const filename = decodeURIComponent(new URL(url).pathname.split('/').at(-1) ?? '')
    // A string is a drawn picture and is added as it is; bytes have to pass the checks in store.
    const { id, url: stored_url } =
      typeof fetched.value === 'string'
        ? addPicture(shop, filename, fetched.value, { collection })
        : store(shop, filename, fetched.value, collection)
    return { url, id, stored_url, error: null }
  } catch (error) {
    const text = error instanceof Error ? error.message : ''
    return { url, id: null, stored_url: null, error: text || 'The picture could not be fetched.' }
  }
}

/**
 * Collections are not stored anywhere: one exists as long as a file names it. The files arrive
 * newest first, so the cover is the newest image.
 */
function collectionsOf(files: MediaRecord[]): MediaCollection[] {
  return [...new Set(files.map((file) => file.collection))].sort().map((name) => {
    const held = files.filter((file) => file.collection === name)
    return {
      name,
      count: held.length,
      cover_url: held.find((file) => file.mime_type.startsWith('image/'))?.thumb_url ?? null,
    }
  })
}

/** What customers have sent as proof of a payment is for those who may see payments. */
const filesFor = ({ shop, can }: Call) =>
  mediaFiles(shop)
    .newest()
    .filter(({ collection }) => collection !== 'payment_proof' || can('accounting.payments.view'))

export default define({
  seed: (shop) => {
    for (const [index, colour] of (['teal', 'mustard'] as const).entries()) {
      // Gives eid-banner-1.svg in teal and eid-banner-2.svg in mustard.
      addPicture(shop, `eid-banner-${index + 1}.svg`, draw('saree', colour), { collection: 'banners' })
    }
  },
  open: {
    'GET /v1/media/files/{name}': ({ world, params }) => {
      // The file is looked up in the whole world, by name alone, because no shop is known on this
      // route.
      const file = storedFile(world, params.name)
      if (!file) throw notFound('This file')
      // Browsers may keep the file for 365 days without asking again, so a name must never come to
      // stand for other bytes.
      return new Response(file, { headers: { 'Cache-Control': 'public, max-age=31536000, immutable' } })
    },
  },
  routes: {
    'GET /v1/media': (call) => {
      const { shop, query } = call
      const uses = mediaUses(shop)
      // The type is compared as a beginning: "image/" takes both image/png and image/webp.
      const [collection, type] = [query.text('collection'), query.text('type')]
      const found = filesFor(call)
        .filter((file) => !collection || file.collection === collection)
        .filter((file) => !type || file.mime_type.startsWith(type))
        .filter((file) => matches(query.text('search'), file.filename))
      // Paging comes first, so only the files of the asked page are shaped for the answer.
      const answer = paged(found, query)
      return { ...answer, data: answer.data.map((file) => show(file, uses.get(file.id))) }
    },
    'GET /v1/media/collections': (call) => collectionsOf(filesFor(call)),
    'POST /v1/media': async ({ shop, request }) => {
      // A body that is no form counts as an empty one and ends in the same refusal as a missing
      // file.
      const form = await request.formData().catch(() => new FormData())
      const file = form.get('file')
      if (!(file instanceof File)) throw refuse('Choose a picture.')
      const bytes = new Uint8Array(await file.arrayBuffer())
      // A missing or empty collection becomes "product". Nothing can use a picture this new, hence
      // the undefined.
      return () => show(store(shop, file.name, bytes, String(form.get('collection') || 'product')), undefined)
    },
    'POST /v1/media/from-url': async (call) => {
      const { shop } = call
      const { urls, collection } = call.read(linksBody)
      if (urls.length > MOST_LINKS) throw invalid(`At most ${MOST_LINKS} links can be fetched at once.`)
      // allSettled waits for every link and keeps their order, so fetched[index] belongs to
      // urls[index] even when some failed.
      const fetched = await Promise.allSettled(urls.map(fetchLink))
      return () => ({ results: urls.map((url, index) => storeLink(shop, url, fetched[index], collection)) })
    },
    'DELETE /v1/media/{id}': (call) => {
      const { shop, id } = call
      call.need(MEDIA_RIGHTS.join('|'))
      const file = mediaFiles(shop).find(id)
      const used_by = mediaUses(shop).get(id)
      // A picture in use stays, and the refusal names its user so that it can be replaced there
      // first.
      if (used_by !== undefined) throw invalid(`${file.filename} is used by ${used_by}.`)
      mediaFiles(shop).remove(id)
      trail(call, 'deleted', { type: 'media', id, label: file.filename })
    },
  },
})
