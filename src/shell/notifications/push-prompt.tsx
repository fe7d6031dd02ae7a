import { useEffect, useState } from 'react'
import { useOnboardingStatus } from '@/data/shell/onboarding'
import { shell } from '@/lib/native/shell'
import { isPushSubscribed, refreshPush } from '@/lib/push'
import { getToken } from '@/lib/session'
import { remember } from '@/lib/storage'
import { DAY } from '@/lib/time'
import { OnDemand } from '@/ui/overlay/on-demand'
import { fetchParts } from '@/ui/overlay/parts'
import { isQuiet } from '../quiet-moment'
import { useSetupIsDue } from '../setup/setup-due'
import { useTour } from '../tour/tour'

const SNOOZED = 'push_prompt_snoozed_at'
const PAUSE = 2500

function isSnoozed() {
  const since = Number(localStorage.getItem(SNOOZED))
  return since > 0 && Date.now() - since < DAY
}

const snooze = () => remember(SNOOZED, Date.now())

const canBeAsked = () => shell.isActive() || ('Notification' in window && Notification.permission !== 'denied')

const loadDialog = () => import('./push-prompt-dialog')

/** Offers alerts for new orders on this device, shortly after a page has loaded. */
export function PushPrompt() {
  const [offered, setOffered] = useState(false)
  const isSetupDue = useSetupIsDue()
  const isStatusKnown = !useOnboardingStatus().isPending
  const isOnTour = useTour().active
  // A new shop is set up and shown around first.
  const open = offered && isStatusKnown && !isSetupDue && !isOnTour
  useEffect(() => {
    const timer = setTimeout(() => refreshPush().catch(() => {}), PAUSE)
    return () => clearTimeout(timer)
  }, [])
  useEffect(() => {
    if (getToken() === null || isSnoozed() || !canBeAsked()) return
    let isHere = true
    const timer = setTimeout(() => {
      // Once its code is here it opens at once, or not at all: whoever is busy is left in peace until the next page load.
      Promise.all([isPushSubscribed(), loadDialog(), fetchParts()]).then(
        ([subscribed]) => isHere && setOffered(!subscribed && isQuiet()),
        () => {},
      )
    }, PAUSE)
    return () => {
      isHere = false
      clearTimeout(timer)
    }
  }, [])
  return <OnDemand load={loadDialog} open={open} onOpenChange={setOffered} onDecline={snooze} />
}
