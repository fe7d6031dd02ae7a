/*
 * Puts the email wording into the shared header and the shared channel settings. The "email"
 * passed down is what selects the delivery switch and the templates below it.
 */
import { NotificationChannelSettings } from './channel-settings'
import { NotificationsHeader } from './notifications-header'

export default function EmailNotificationsPage() {
  return (
    <>
      <NotificationsHeader
        title="Email notifications"
        description="Whether this store sends email, and the wording of each message. Anything not customized here uses the system default."
        crumb="Email"
      />
      <NotificationChannelSettings channel="email" />
    </>
  )
}
