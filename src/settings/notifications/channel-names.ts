import type { MessageChannel } from '@/data/notification-templates'

export const CHANNEL_NAMES: Record<MessageChannel, string> = { email: 'Email', sms: 'SMS' }
