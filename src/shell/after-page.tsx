import { useQueryClient } from '@tanstack/react-query'
import { type ComponentType, type ReactNode, useEffect, useState } from 'react'

const PAUSE = 500
/** For so many pauses in a row nothing may be on its way to the page, */
const QUIET = 4
/** but nobody waits longer than so many for a read that hangs. */
const LONGEST = 10

interface AfterPageProps {
  load: () => Promise<{ default: ComponentType }>
  /** Keeps its place until then. */
  meanwhile?: ReactNode
}

/** A part of the frame that no page waits for: its code is fetched once the page has read what it shows. */
export function AfterPage({ load, meanwhile = null }: AfterPageProps) {
  const cache = useQueryClient()
  const [Part, setPart] = useState<ComponentType>()
  useEffect(() => {
    let quiet = 0
    let pauses = 0
    let isHere = true
    const timer = setInterval(() => {
      quiet = cache.isFetching() > 0 ? 0 : quiet + 1
      pauses += 1
      // Without a connection it comes when there is one again.
      if ((quiet > 0 && quiet % QUIET === 0) || pauses % LONGEST === 0) load().then(show, () => {})
    }, PAUSE)
    const show = (module: { default: ComponentType }) => {
      clearInterval(timer)
      if (isHere) setPart(() => module.default)
    }
    return () => {
      isHere = false
      clearInterval(timer)
    }
  }, [cache, load])
  return Part ? <Part /> : meanwhile
}
