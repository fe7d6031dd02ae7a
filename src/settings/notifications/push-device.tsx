/*
 * Shows whether push is on for the device in use and lets the user turn it on or off. The push
 * switch hook holds the state and does the work, and its result is handed on whole to the part
 * that draws it. That state has three values: undefined while it is not known, then true or false.
 */
import { BellOff, BellRing, Smartphone } from 'lucide-react'
import { shell } from '@/lib/native/shell'
import { usePushSwitch } from '@/shell/notifications/push-switch'
import { Alert } from '@/ui/base/alert'
import { Button } from '@/ui/base/button'
import { Skeleton } from '@/ui/base/skeleton'
import { SettingsPanel } from '@/ui/settings/settings-card'

/** Whether this phone or browser receives any alerts at all. */
export function PushDevice() {
  // Inside the native shell the device is called a phone, elsewhere a browser. The word is used in
  // the messages, the description and the state line, so it is settled once here.
  const device = shell.isActive() ? 'this phone' : 'this browser'
  const push = usePushSwitch({
    on: `Push turned on for ${device}`,
    off: `Push turned off for ${device}`,
    failed: 'Could not update push for this device',
  })
  // The comparisons are strict because undefined is not the same as off. While the state is
  // unknown there is a placeholder and no hint about the app, so the hint does not flash up for
  // someone who has push on. It appears only once isOn is false.
  return (
    <>
      <SettingsPanel
        title="This device"
        description={`Push has to be allowed on each device you use. Turning it off here only affects ${device}.`}
      >
        <div className="px-4 py-3">
          {push.isOn === undefined ? <Skeleton className="h-10" /> : <DeviceState {...push} device={device} />}
        </div>
      </SettingsPanel>
      {push.isOn === false && (
        <Alert variant="info" icon={Smartphone} title="Install the app for alerts on your phone">
          A browser only receives push while it is running. The Android app keeps receiving with the app closed — get it
          from Download App in the sidebar.
        </Alert>
      )}
    </>
  )
}

/**
 * Rendered only when the state is known, so isOn can be read here as plain on or off. The button
 * asks for the opposite of what is shown, and while busy it is disabled and reads "Working…",
 * which keeps a second press from starting another turn.
 */
function DeviceState({ isOn, busy, turn, device }: ReturnType<typeof usePushSwitch> & { device: string }) {
  return (
    <div className="flex flex-wrap items-center justify-between gap-3">
      <div className="flex min-w-0 items-center gap-3">
        {isOn ? (
          <BellRing aria-hidden className="size-5 shrink-0 text-success" />
        ) : (
          <BellOff aria-hidden className="size-5 shrink-0 text-muted-text" />
        )}
        <div>
          <p className="font-medium text-heading">
            Push is {isOn ? 'on' : 'off'} for {device}
          </p>
          <p className="text-small text-muted-text">
            {isOn
              ? 'Alerts you leave switched on below will arrive here.'
              : 'Nothing below can reach you until this is on.'}
          </p>
        </div>
      </div>
      <Button variant={isOn ? 'outline' : 'default'} disabled={busy} onClick={() => turn(!isOn)}>
        {busy ? 'Working…' : isOn ? 'Turn off' : 'Turn on'}
      </Button>
    </div>
  )
}
