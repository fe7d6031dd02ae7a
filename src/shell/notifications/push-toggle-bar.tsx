import { useEffect, useState } from 'react'
import { toast } from 'sonner'
import { isPushSubscribed, subscribeToPush, unsubscribeFromPush } from '@/lib/push'
import { Label } from '@/ui/base/label'
import { Switch } from '@/ui/base/switch'

/** The lasting switch for alerts on this device. */
export function PushToggleBar() {
  const [enabled, setEnabled] = useState(false)
  const [busy, setBusy] = useState(false)
  useEffect(() => {
    isPushSubscribed().then(setEnabled, () => {})
  }, [])

  const turn = async (on: boolean) => {
    setBusy(true)
    try {
      if (on) {
        const subscribed = await subscribeToPush()
        setEnabled(subscribed)
        if (subscribed) toast.success('Notifications turned on')
        else toast.error('Permission denied')
      } else {
        await unsubscribeFromPush()
        setEnabled(false)
        toast.success('Notifications turned off')
      }
    } catch {
      toast.error('Could not update notifications')
    }
    setBusy(false)
  }

  return (
    <div className="flex shrink-0 items-center justify-between gap-4 border-t p-4">
      <div>
        <Label htmlFor="push-alerts">Get notifications</Label>
        <p className="text-small text-muted-text">
          {enabled
            ? 'Alerts reach this device even when the dashboard is closed.'
            : 'Get alerted on this device when the dashboard is closed.'}
        </p>
      </div>
      <Switch id="push-alerts" checked={enabled} disabled={busy} onCheckedChange={turn} />
    </div>
  )
}
