import { useChange, WALLET } from '@/data/query'
import { post } from '@/lib/api'

export const AI_COPY_FIELD_LABELS = {
  short_description: 'Short description',
  description: 'Full description',
  meta_title: 'Meta title',
  meta_description: 'Meta description',
}

export type AiCopyField = keyof typeof AI_COPY_FIELD_LABELS

export const AI_COPY_FIELDS = Object.keys(AI_COPY_FIELD_LABELS) as AiCopyField[]

/** The description is HTML, the other texts are plain. */
export type ProductCopy = Partial<Record<AiCopyField, string>>

export interface CopyRequest {
  /** What the shop tells about the product. */
  details: string
  fields: AiCopyField[]
}

/** Has texts about a product written. The wallet pays for them. */
export const useWriteCopy = () =>
  useChange(
    (body: CopyRequest, request_key) => post<{ copy: ProductCopy }>('/v1/ai/product-copy', { ...body, request_key }),
    [WALLET],
    {
      failed: 'Could not write the copy',
    },
  )
