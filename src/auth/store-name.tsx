import { useQuery } from '@tanstack/react-query'
import { checkPublicStoreSlugAvailability } from '@/lib/account'
import { Verdict } from '@/ui/base/verdict'
import { useDebouncedValue } from '@/ui/debounced-value'
import { slugify } from '@/ui/slug'

type State = 'unknown' | 'checking' | 'free' | 'taken' | 'failed'

export interface StoreNameCheck {
  slug: string
  state: State
  /** What there is to say about the name. */
  message?: string
}

const TEXTS = { checking: 'Checking availability…', taken: 'This name is already taken.' }

/** Asks whether a store's address is free once the typing has rested. An answer to an older text counts for nothing. */
export function useStoreNameCheck(name: string, texts = TEXTS): StoreNameCheck {
  const slug = slugify(name)
  const asked = useDebouncedValue(slug, 500)
  const check = useQuery({
    queryKey: ['store-slug-availability', asked],
    queryFn: () => checkPublicStoreSlugAvailability(asked),
    enabled: asked !== '',
    retry: false,
  })
  if (!slug) return { slug, state: 'unknown' }
  if (asked !== slug || check.isFetching) return { slug, state: 'checking', message: texts.checking }
  if (!check.data) return { slug, state: 'failed', message: 'Could not verify availability.' }
  if (check.data.available) return { slug, state: 'free', message: 'This store name/URL is available!' }
  return { slug, state: 'taken', message: check.data.reason || texts.taken }
}

export const StoreNameVerdict = ({ state, message }: StoreNameCheck) =>
  state !== 'unknown' && <Verdict state={state}>{message}</Verdict>
