import type { MessageChannel } from '@/data/settings/notification-templates'
import { ChannelDelivery } from './channel-delivery'
import { ChannelTemplates } from './channel-templates'

/** Whether the shop tells its customers anything on one channel, and in which words. */
export const NotificationChannelSettings = ({ channel }: { channel: MessageChannel }) => (
  <div className="grid gap-4">
    <ChannelDelivery channel={channel} />
    <ChannelTemplates channel={channel} />
  </div>
)
