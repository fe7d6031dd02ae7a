import { Download } from 'lucide-react'
import { useEffect, useState } from 'react'
import { app } from '@/lib/native/app'
import { type AppRelease, pendingUpdate } from '@/lib/native/update'
import { Toasts } from '../toasts'
import { AppUpdateCard } from './app-update-card'
import { Notice } from './cover'

/** A release that the app can't be used without. Once found it stays, until the installed update replaces the app. */
export function useRequiredUpdate() {
  const [update, setUpdate] = useState<AppRelease | null>(null)
  useEffect(() => {
    let gone = false
    const check = async () => {
      const release = await pendingUpdate()
      if (release?.required && !gone) setUpdate(release)
    }
    void check()
    const stop = app.onStateChange((isActive) => isActive && void check())
    return () => {
      gone = true
      stop()
    }
  }, [])
  return update
}

export const AppUpdateGate = ({ update, inert }: { update: AppRelease; inert: boolean }) => (
  <Notice
    data-app-update-gate
    inert={inert}
    icon={Download}
    title="Update required"
    text={`Marquelo ${update.version} is out. Install it to keep using the app — it takes about a minute.`}
  >
    <AppUpdateCard latestVersion={update.version} update={update} />
    {/* The page's own toasts lie under the cover. */}
    <Toasts />
  </Notice>
)
