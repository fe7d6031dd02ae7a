import { useQuery } from '@tanstack/react-query'
import { type Paged, queryString, useChange } from '@/data/query'
import { ApiError, apiUrl, ConnectionError, get, remove, sessionHeaders } from '@/lib/api'
import type { Right } from '@/lib/rights'
import { endWhenSilent, patienceFor } from '@/lib/silence'

/** How forms and records hold an uploaded picture. */
export interface MediaRef {
  id: number
  url: string
}

export interface MediaFile extends MediaRef {
  filename: string
  /** A small version for grids. */
  thumb_url: string
  collection: string
  width: number | null
  height: number | null
  /** Bytes. */
  size: number
  mime_type: string
  created_at: string
  /** Names the record that uses the file. */
  used_by: string | null
  /** A file in use cannot be deleted. */
  in_use: boolean
}

/** A collection exists once it has a file. */
export interface MediaCollection {
  name: string
  count: number
  cover_url: string | null
}

export interface MediaFilters {
  collection?: string
  type?: string
  search?: string
}

/** Whether a value from a form, a draft or a file holds a picture. */
export const isMediaRef = (value: unknown): value is MediaRef =>
  typeof value === 'object' &&
  value !== null &&
  'id' in value &&
  typeof value.id === 'number' &&
  'url' in value &&
  typeof value.url === 'string'

/** How a form sends its picture: a new one by its id, a removed one as null; what stays, or is only a link, is left out. */
export function pictureChange(picture: MediaRef | null, stored: string | null | undefined) {
  if (picture) return picture.id > 0 ? picture.id : undefined
  return stored ? null : undefined
}

const EXTENSIONS: Record<string, string> = { 'image/png': 'png', 'image/webp': 'webp' }

/** A picture made in the page, such as a cropped one, has no name of its own. */
const fileName = (picture: Blob) =>
  picture instanceof File ? picture.name : `image.${EXTENSIONS[picture.type] ?? 'jpg'}`

async function uploadFailure(response: Response) {
  try {
    const { message, errors } = await response.json()
    const texts = Object.values(errors ?? {}).flat()
    return message || texts.join(', ') || 'Upload failed'
  } catch {
    return `Upload failed (${response.status})`
  }
}

/** What browsers say of a broken line is for programmers. Without words, the screen finds its own. */
function lost(cause: unknown): never {
  throw new ConnectionError('', { cause })
}

/** Stores a picture in the media library. An expired session fails the upload alone and signs nobody out. */
export async function uploadMedia(picture: Blob, collection: string): Promise<MediaFile> {
  const body = new FormData()
  body.append('file', picture, fileName(picture))
  body.append('collection', collection)
  const headers = { Accept: 'application/json', ...sessionHeaders() }
  return endWhenSilent(patienceFor(picture.size), async (signal) => {
    const response = await fetch(apiUrl('/v1/media'), { method: 'POST', headers, body, signal }).catch(lost)
    if (!response.ok) throw new ApiError(response.status, await uploadFailure(response))
    return response.json().catch(lost)
  })
}

export const useMediaList = (filters: MediaFilters, page: number) =>
  useQuery({
    queryKey: ['media', filters, page],
    queryFn: () => get<Paged<MediaFile>>(`/v1/media${queryString({ ...filters, page, per_page: 24 })}`),
  })

export const useMediaCollections = () =>
  useQuery({
    queryKey: ['media', 'collections'],
    queryFn: () => get<MediaCollection[]>('/v1/media/collections'),
  })

export const useUploadMedia = () =>
  useChange(({ file, collection }: { file: File; collection: string }) => uploadMedia(file, collection), [['media']], {
    done: 'File uploaded',
    failed: 'Upload failed',
  })

/** Any of these lets somebody delete pictures. Everybody may upload some, such as the proof of a payment. */
export const MEDIA_RIGHTS: Right[] = ['catalog.products.update', 'catalog.groups.update', 'storefront.update']

export const useDeleteMedia = () =>
  useChange((id: number) => remove(`/v1/media/${id}`), [['media']], {
    done: 'File deleted',
    failed: 'Could not delete file',
  })
