/*
 * Puts the SMS wording into the shared header and the shared channel settings. The "sms" passed
 * down selects the delivery switch and the templates below it.
 */
import { NotificationChannelSettings } from './channel-settings'
import { NotificationsHeader } from './notifications-header'

export default function SmsNotificationsPage() {
  return (
    <>
      <NotificationsHeader
        title="SMS notifications"
        description="Whether this store sends SMS, and the wording of each message. Every SMS is charged to your wallet, so the switches here are what you pay for."
        crumb="SMS"
      />
      <NotificationChannelSettings channel="sms" />
    </>
  )
}
