import { useQueryClient } from '@tanstack/react-query'
import { type ComponentType, type ReactNode, useCallback, useEffect, useState } from 'react'

const PAUSE = 500
/** For so many pauses in a row nothing may be on its way to the page, */
const QUIET = 4
/** but nobody waits longer than so many for a read that hangs. */
const LONGEST = 10

/** Fetches what no page waits for, once this one has read what it shows. */
export function useAfterPage(fetch: () => Promise<unknown>) {
  const cache = useQueryClient()
  useEffect(() => {
    let quiet = 0
    let pauses = 0
    const timer = setInterval(() => {
      quiet = cache.isFetching() > 0 ? 0 : quiet + 1
      pauses += 1
      // Without a connection it comes when there is one again.
      if ((quiet > 0 && quiet % QUIET === 0) || pauses % LONGEST === 0)
        fetch().then(
          () => clearInterval(timer),
          () => {},
        )
    }, PAUSE)
    return () => clearInterval(timer)
  }, [cache, fetch])
}

interface AfterPageProps {
  load: () => Promise<{ default: ComponentType }>
  /** Keeps its place until then. */
  meanwhile?: ReactNode
}

/** A part of the frame that no page waits for. */
export function AfterPage({ load, meanwhile = null }: AfterPageProps) {
  const [Part, setPart] = useState<ComponentType>()
  useAfterPage(
    useCallback(async () => {
      const { default: Loaded } = await load()
      setPart(() => Loaded)
    }, [load]),
  )
  return Part ? <Part /> : meanwhile
}
