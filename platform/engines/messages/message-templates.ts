import type { MessageAction, MessageChannel, StoredTemplate } from '@/data/settings/notification-templates'
import type { Shop } from '../../core/world'

type Wording = Pick<StoredTemplate, 'subject' | 'body'>

/** How the platform words each message while the shop has no words of its own. */
const WORDINGS: Record<MessageAction, { subject: string; email: string; sms: string }> = {
  'order.placed': {
    subject: 'We have your order {{order_number}}',
    email:
      'Hi {{customer_name}},\n\nThank you for your order {{order_number}} of {{total}}.\nFollow it here: {{order_details_url}}',
    sms: 'Hi {{customer_name}}, we have your order {{order_number}} of {{total}}. Follow it: {{order_details_url}}',
  },
  'order.cancelled': {
    subject: 'Your order {{order_number}} was cancelled',
    email:
      'Hi {{customer_name}},\n\nYour order {{order_number}} was cancelled.\nThe details are here: {{order_details_url}}',
    sms: 'Hi {{customer_name}}, your order {{order_number}} was cancelled. Details: {{order_details_url}}',
  },
  'order.fulfilled': {
    subject: 'Your order {{order_number}} was delivered',
    email:
      'Hi {{customer_name}},\n\nYour order {{order_number}} was delivered. We hope you like it.\n{{order_details_url}}',
    sms: 'Hi {{customer_name}}, your order {{order_number}} was delivered. Thank you for shopping with us!',
  },
  'payment.received': {
    subject: 'We have your payment for {{order_number}}',
    email:
      'Hi {{customer_name}},\n\nWe received {{amount}} for your order {{order_number}}. Thank you!\n{{order_details_url}}',
    sms: 'Hi {{customer_name}}, we received {{amount}} for your order {{order_number}}. Thank you!',
  },
  'payment_link.requested': {
    subject: 'Your payment link',
    email: 'Hello,\n\nYou can pay securely here:\n{{payment_url}}',
    sms: 'You can pay here: {{payment_url}}',
  },
  'order_link.requested': {
    subject: 'Complete your order {{order_number}}',
    email: 'Hi {{customer_name}},\n\nYour cart is ready. Complete your order here:\n{{order_link_url}}',
    sms: 'Hi {{customer_name}}, complete your order here: {{order_link_url}}',
  },
}

export const CHANNELS: MessageChannel[] = ['email', 'sms']

function defaultOf(action: MessageAction, channel: MessageChannel): Wording {
  const { subject, email, sms } = WORDINGS[action]
  return channel === 'email' ? { subject, body: email } : { subject: null, body: sms }
}

type OwnTemplate = Wording & { id: number; action: string; channel: MessageChannel; is_active: boolean }

/** What the shop has worded anew or switched off. */
export const ownTemplates = (shop: Shop) => shop.table<OwnTemplate>('message-templates')

export const ownTemplate = (shop: Shop, action: string, channel: string) =>
  ownTemplates(shop).first((one) => one.action === action && one.channel === channel)

/** The wording that is sent now. */
export function templateOf(shop: Shop, action: MessageAction, channel: MessageChannel): StoredTemplate {
  const own = ownTemplate(shop, action, channel)
  const standard = defaultOf(action, channel)
  const { subject, body } = own ?? standard
  return {
    action,
    channel,
    subject,
    body,
    is_active: own?.is_active ?? true,
    is_customized: subject !== standard.subject || body !== standard.body,
    is_override: own !== undefined,
  }
}

export const allTemplates = (shop: Shop) =>
  (Object.keys(WORDINGS) as MessageAction[]).flatMap((action) =>
    CHANNELS.map((channel) => templateOf(shop, action, channel)),
  )
