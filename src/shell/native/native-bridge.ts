import { focusManager } from '@tanstack/react-query'
import { useEffect } from 'react'
import { app } from '@/lib/native/app'
import { onNotificationPress, refreshNativePush } from '@/lib/native/push'
import { openScreen } from '@/lib/native/screen'
import { navigate } from '@/lib/navigation'
import { notificationHref } from '@/lib/notifications'
import { disconnectEcho, getEcho } from '@/lib/realtime'
import { getToken, onSessionChange } from '@/lib/session'
import { goBack } from './back-button'
import { pageOf } from './deep-link'
import { printByPhone } from './printing'

const open = (href: string | null) => {
  if (href) navigate(href)
}

/** Reads what has gone stale and listens for alerts only while somebody looks. */
function follow(isActive: boolean) {
  focusManager.setFocused(isActive)
  if (!isActive) disconnectEcho()
  else if (getToken()) void getEcho()
}

/** Lets the page behave like an app of its phone. */
export function NativeBridge() {
  useEffect(() => {
    const stops = [
      printByPhone(),
      app.onStateChange(follow),
      app.onBackButton(goBack),
      app.onAddress((address) => open(pageOf(address))),
      onNotificationPress((reference) => open(notificationHref(reference))),
      // The new session is stored right after this call.
      onSessionChange(() => setTimeout(refreshNativePush)),
    ]
    void openScreen()
    void refreshNativePush()
    return () => {
      for (const stop of stops) stop()
    }
  }, [])
  return null
}
