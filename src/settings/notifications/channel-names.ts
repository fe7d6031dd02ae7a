import type { MessageChannel } from '@/data/settings/notification-templates'

export const CHANNEL_NAMES: Record<MessageChannel, string> = { email: 'Email', sms: 'SMS' }
