import { Label } from '@/ui/base/label'
import { Switch } from '@/ui/base/switch'
import { usePushSwitch } from './push-switch'

/** The lasting switch for alerts on this device. */
export function PushToggleBar() {
  const {
    isOn = false,
    busy,
    turn,
  } = usePushSwitch({
    on: 'Notifications turned on',
    off: 'Notifications turned off',
    failed: 'Could not update notifications',
  })
  return (
    <div className="flex shrink-0 items-center justify-between gap-4 border-t p-4">
      <div>
        <Label htmlFor="push-alerts">Get notifications</Label>
        <p className="text-small text-muted-text">
          {isOn
            ? 'Alerts reach this device even when the dashboard is closed.'
            : 'Get alerted on this device when the dashboard is closed.'}
        </p>
      </div>
      <Switch id="push-alerts" checked={isOn} disabled={busy} onCheckedChange={turn} />
    </div>
  )
}
