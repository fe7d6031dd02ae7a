import { useEffect, useState } from 'react'
import { useChange } from '@/data/query'
import { isPushSubscribed, subscribeToPush, unsubscribeFromPush } from '@/lib/push'
import { toast } from '@/lib/toast'

interface PushWords {
  on: string
  off: string
  failed: string
}

/** Turns alerts on this device on and off, and tells the outcome in these words. */
export function usePushSwitch({ on, off, failed }: PushWords) {
  const [isOn, setIsOn] = useState<boolean>()
  useEffect(() => {
    isPushSubscribed().then(setIsOn, () => setIsOn(false))
  }, [])

  const turning = useChange(
    async (wanted: boolean) => {
      const isOn = wanted && (await subscribeToPush())
      if (!wanted) await unsubscribeFromPush()
      else if (!isOn) toast.error('Permission denied')
      setIsOn(isOn)
      return isOn
    },
    [],
    { done: (isOn, wanted) => (isOn ? on : wanted ? undefined : off), failed },
  )
  return {
    /** Undefined until the device has answered. */
    isOn,
    busy: turning.isResting,
    turn: turning.mutate,
  }
}
