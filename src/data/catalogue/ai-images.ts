import { useQuery } from '@tanstack/react-query'
import { useChange, WALLET } from '@/data/query'
import { get, post } from '@/lib/api'
import type { MediaRef } from './media'

export interface ImagePrompt {
  id: string
  domain: string
  label: string
  /** Holds "{product}" where the subject belongs. */
  template: string
}

export interface ImagePrompts {
  data: ImagePrompt[]
  /** The domains' labels. */
  domains: Record<string, string>
}

/** Serves until the server's own prompts have arrived, and when it has none. */
const OWN_PROMPTS: ImagePrompts = {
  data: [
    {
      id: 'white-studio',
      domain: 'general',
      label: 'White studio',
      template:
        'Product photo of {product}. Plain white background, soft studio lighting, centred, sharp focus, no text.',
    },
  ],
  domains: { general: 'Any product' },
}

export function useImagePrompts(): ImagePrompts {
  const { data } = useQuery({
    queryKey: ['ai', 'image-prompts'],
    queryFn: () => get<ImagePrompts>('/v1/ai/image-prompts'),
    staleTime: 30 * 60_000,
  })
  return data?.data.length ? data : OWN_PROMPTS
}

export interface ImageRequest {
  prompt: string
  /** Where the media library stores the picture. */
  collection: string
  /** The picture that is to be changed; without it a new one is made. */
  reference_media_id?: number
}

/** Draws a picture after a description. The wallet pays for it. */
export const useGenerateImage = () =>
  useChange((body: ImageRequest, request_key) => post<MediaRef>('/v1/ai/images', { ...body, request_key }), [WALLET])
