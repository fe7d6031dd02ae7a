import { useQueryClient } from '@tanstack/react-query'
import { useEffect } from 'react'
import { today } from '@/ui/date/days'
import { drawAgain } from '@/ui/format-config'
import { onMinute } from '@/ui/minute'

/** Stays the same until somebody sets the device's clock, or the device has slept. */
const clockSetting = () => Date.now() - performance.now()

/** A page that stands open over midnight goes on with the new day: what it calls "today", and the figures of that. */
export function useNewDay() {
  const cache = useQueryClient()
  useEffect(() => {
    let day = today()
    let setting = clockSetting()
    return onMinute(() => {
      // The next answer tells the time, and on some pages none would come for long.
      if (Math.abs(clockSetting() - setting) > 1000) void cache.invalidateQueries({ queryKey: ['me'] })
      setting = clockSetting()
      if (day === today()) return
      day = today()
      drawAgain()
      cache.refetchQueries({ type: 'active', stale: true })
    })
  }, [cache])
}
