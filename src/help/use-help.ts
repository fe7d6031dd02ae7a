import { useQuery } from '@tanstack/react-query'
import { useMemo } from 'react'
import type { HelpContent } from '@/data/help/help'
import { useCan, useKnowsRights, useMe } from '@/lib/me'
import { loadHelpContent } from '@/ui/loaders'

const EMPTY: HelpContent = { topics: [], tours: [] }

/** The help that the user may see. It is fetched with the first look at it, and then kept. */
export function useHelp() {
  const can = useCan()
  const knowsRights = useKnowsRights()
  const isUserUnknown = useMe().isPending && !knowsRights
  const read = useQuery({
    queryKey: ['help'],
    queryFn: loadHelpContent,
    staleTime: Number.POSITIVE_INFINITY,
    gcTime: Number.POSITIVE_INFINITY,
  })
  const { topics, tours } = read.data ?? EMPTY
  const visible = useMemo(() => topics.filter(({ permission }) => !permission || can(permission)), [topics, can])
  // Stays true while the next attempt runs, so that the message doesn't come and go.
  const isError = !read.data && read.errorUpdateCount > 0
  return {
    topics: visible,
    tours,
    isLoading: !isError && (read.isPending || isUserUnknown),
    isError,
    isRetrying: read.isFetching,
    retry: read.refetch,
  }
}
