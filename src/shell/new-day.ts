import { useQueryClient } from '@tanstack/react-query'
import { useEffect } from 'react'
import { today } from '@/ui/date/days'
import { drawAgain } from '@/ui/format-config'
import { onMinute } from '@/ui/minute'

/** A page that stands open over midnight goes on with the new day: what it calls "today", and the figures of that. */
export function useNewDay() {
  const cache = useQueryClient()
  useEffect(() => {
    let day = today()
    return onMinute(() => {
      if (day === today()) return
      day = today()
      drawAgain()
      cache.refetchQueries({ type: 'active', stale: true })
    })
  }, [cache])
}
