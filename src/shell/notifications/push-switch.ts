import { useEffect, useState } from 'react'
import { toast } from 'sonner'
import { isPushSubscribed, subscribeToPush, unsubscribeFromPush } from '@/lib/push'

interface PushWords {
  on: string
  off: string
  failed: string
}

/** Turns alerts on this device on and off, and tells the outcome in these words. */
export function usePushSwitch(words: PushWords) {
  const [isOn, setIsOn] = useState<boolean>()
  const [busy, setBusy] = useState(false)
  useEffect(() => {
    isPushSubscribed().then(setIsOn, () => setIsOn(false))
  }, [])

  const turn = async (on: boolean) => {
    setBusy(true)
    try {
      if (on) {
        const subscribed = await subscribeToPush()
        setIsOn(subscribed)
        if (subscribed) toast.success(words.on)
        else toast.error('Permission denied')
      } else {
        await unsubscribeFromPush()
        setIsOn(false)
        toast.success(words.off)
      }
    } catch {
      toast.error(words.failed)
    }
    setBusy(false)
  }
  return {
    /** Undefined until the device has answered. */
    isOn,
    busy,
    turn,
  }
}
