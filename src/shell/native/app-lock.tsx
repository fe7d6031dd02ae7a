import { Fingerprint, Lock } from 'lucide-react'
import { useEffect, useEffectEvent, useState } from 'react'
import { flushSync } from 'react-dom'
import { app } from '@/lib/native/app'
import { owner } from '@/lib/native/owner'
import { getToken } from '@/lib/session'
import { Button } from '@/ui/base/button'
import { Notice } from './cover'
import { lockPreference } from './lock-preference'

const isWanted = () => lockPreference.isOn() && getToken() !== null

/** Locked from the start and whenever the app leaves the screen, until its owner is recognised. */
export function useAppLock() {
  const [isLocked, setLocked] = useState(isWanted)

  const unlock = async () => {
    if (!owner.isAsked() && (await owner.confirm())) setLocked(false)
  }
  const follow = useEffectEvent((isActive: boolean) => {
    if (owner.isAsked() || !isWanted()) return
    if (!isActive) {
      // At once: nothing of the shop may show when the app comes back.
      flushSync(() => setLocked(true))
    } else if (isLocked) void unlock()
  })

  useEffect(() => {
    const start = setTimeout(() => follow(true))
    const stop = app.onStateChange((isActive) => follow(isActive))
    return () => {
      clearTimeout(start)
      stop()
    }
  }, [])

  return { isLocked, unlock }
}

export const AppLock = ({ onUnlock }: { onUnlock: () => void }) => (
  <Notice data-app-lock icon={Lock} title="Dashboard locked" text="Confirm it is you to continue.">
    <Button size="lg" onClick={onUnlock} className="w-full max-w-80">
      <Fingerprint aria-hidden />
      Unlock
    </Button>
  </Notice>
)
