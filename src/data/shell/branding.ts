import { useQuery } from '@tanstack/react-query'
import { api } from '@/lib/api'

export interface PlatformBranding {
  name: string
  /** The logo for light grounds. */
  light_logo_url: string | null
}

/** The platform's public name and logo. */
export const usePlatformBranding = () =>
  useQuery({
    queryKey: ['platform-branding'],
    queryFn: () => api<PlatformBranding>('/v1/platform/branding'),
    staleTime: 300_000,
  })
