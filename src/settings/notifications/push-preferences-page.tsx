/*
 * Puts the device switch above the list of events, in the order in which they matter: without push
 * on the device, no event below can arrive on it. The two parts share no state.
 */
import { NotificationsHeader } from './notifications-header'
import { PushDevice } from './push-device'
import { PushEvents } from './push-events'

export default function PushPreferencesPage() {
  return (
    <>
      <NotificationsHeader
        title="Push notifications"
        description="Which alerts reach your phone and browser. This is your own list — it does not change what your colleagues receive, or what the store sends by email and SMS."
        crumb="Push"
      />
      <div className="grid gap-4">
        <PushDevice />
        <PushEvents />
      </div>
    </>
  )
}
