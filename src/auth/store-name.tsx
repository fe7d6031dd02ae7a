import { useQuery } from '@tanstack/react-query'
import { CircleAlert, CircleCheck, LoaderCircle, TriangleAlert } from 'lucide-react'
import { checkPublicStoreSlugAvailability } from '@/lib/account'
import { cn } from '@/ui/cn'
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

const LOOKS = {
  checking: { icon: LoaderCircle, className: 'text-muted-text [&>svg]:animate-spin' },
  free: { icon: CircleCheck, className: 'text-success' },
  taken: { icon: CircleAlert, className: 'text-destructive' },
  failed: { icon: TriangleAlert, className: 'text-warning' },
}

export function StoreNameVerdict({ state, message }: StoreNameCheck) {
  if (state === 'unknown') return null
  const { icon: Icon, className } = LOOKS[state]
  return (
    <span role="status" className={cn('flex items-center gap-1.5', className)}>
      <Icon aria-hidden className="size-4 shrink-0" strokeWidth={1.75} />
      {message}
    </span>
  )
}
