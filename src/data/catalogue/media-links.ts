import { post } from '@/lib/api'
import { readUrl } from '@/lib/read-url'

const EXTENSIONS = ['jpg', 'jpeg', 'png', 'webp', 'gif', 'avif', 'bmp']
const BATCH = 25

/** What became of one picture link. */
export interface LinkResult {
  url: string
  id?: number | null
  stored_url?: string | null
  error?: string | null
}

/** The links in a cell: a list, or a text with several. */
export const parseImageUrls = (value: unknown): string[] =>
  (Array.isArray(value) ? value : String(value ?? '').split(/[\s,|]+/))
    .map((item) => String(item ?? '').trim())
    .filter(Boolean)

/** Whether a text is the web address of a picture, judged by its ending. */
export function isImageUrl(text: string) {
  const url = readUrl(text)
  if (!url) return false
  const [, extension = ''] = /\.([^./]*)$/.exec(url.pathname.toLowerCase()) ?? []
  return ['http:', 'https:'].includes(url.protocol) && EXTENSIONS.includes(extension)
}

/** The picture links of a cell; other texts are no pictures. */
export const pictureLinks = (cell: unknown) => parseImageUrls(cell).filter(isImageUrl)

/** Lets the server fetch pictures into the media library, some at a time. A link that fails says why. */
export async function importImageUrls(links: string[], onProgress?: (done: number, total: number) => void) {
  const results = new Map<string, LinkResult>()
  const distinct = [...new Set(links)]
  for (let start = 0; start < distinct.length; start += BATCH) {
    const urls = distinct.slice(start, start + BATCH)
    for (const result of await importBatch(urls)) results.set(result.url, result)
    onProgress?.(start + urls.length, distinct.length)
  }
  return results
}

async function importBatch(urls: string[]): Promise<LinkResult[]> {
  try {
    const body = { urls, collection: 'product' }
    return (await post<{ results: LinkResult[] }>('/v1/media/from-url', body)).results
  } catch (error) {
    const message = (error instanceof Error && error.message) || 'Image download failed.'
    return urls.map((url) => ({ url, error: message }))
  }
}
