import { useQueryClient } from '@tanstack/react-query'
import { type ComponentType, type ReactNode, useEffect, useState } from 'react'

const PAUSE = 500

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
    let timer = setTimeout(fetchPart, PAUSE)
    let isHere = true
    const wait = () => {
      timer = setTimeout(fetchPart, PAUSE)
    }
    function fetchPart() {
      if (cache.isFetching() > 0) return wait()
      // Without a connection it comes when there is one again.
      load().then(
        (module) => isHere && setPart(() => module.default),
        () => isHere && wait(),
      )
    }
    return () => {
      isHere = false
      clearTimeout(timer)
    }
  }, [cache, load])
  return Part ? <Part /> : meanwhile
}
