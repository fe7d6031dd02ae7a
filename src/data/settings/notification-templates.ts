import { useQuery, useQueryClient } from '@tanstack/react-query'
import { useWalletBalance } from '@/data/billing/billing'
import { messagesLeft } from '@/data/billing/message-count'
import { changeRow } from '@/data/change-row'
import { type List, useChange } from '@/data/query'
import { get, put, remove } from '@/lib/api'
import { useSettings } from './settings'

export type MessageChannel = 'email' | 'sms'

const ACTION_LABELS = {
  'order.placed': 'Order placed',
  'order.cancelled': 'Order cancelled',
  'order.fulfilled': 'Order fulfilled',
  'payment.received': 'Payment received',
  'payment_link.requested': 'Payment link requested',
  'order_link.requested': 'Order link requested',
}

/** What customers are told about. */
export type MessageAction = keyof typeof ACTION_LABELS

/** The event in words; one that the dashboard doesn't know yet by its code. */
export const actionLabel = (action: string) => (ACTION_LABELS as Record<string, string>)[action] ?? action

/** What the wording of each message may name. */
export const TEMPLATE_VARIABLES: Record<MessageAction, string[]> = {
  'order.placed': ['customer_name', 'order_number', 'total', 'order_details_url'],
  'order.cancelled': ['customer_name', 'order_number', 'order_details_url'],
  'order.fulfilled': ['customer_name', 'order_number', 'order_details_url'],
  'payment.received': ['customer_name', 'order_number', 'amount', 'order_details_url'],
  'payment_link.requested': ['payment_url'],
  'order_link.requested': ['customer_name', 'order_number', 'order_link_url'],
}

const VARIABLE = /\{\{\s*(\w+)\s*\}\}/g

/** The names between double braces, each once. */
export const variablesIn = (text: string) => [...new Set([...text.matchAll(VARIABLE)].map(([, name]) => name))]

/** Puts values in place of "{{name}}"; a name without one leaves nothing behind. */
export const fillTemplate = (text: string, values: Record<string, string | undefined>) =>
  text.replaceAll(VARIABLE, (_, name) => (Object.hasOwn(values, name) ? (values[name] ?? '') : ''))

/** The wording of one event on one channel. */
export interface StoredTemplate {
  action: string
  channel: MessageChannel
  subject: string | null
  body: string
  is_active: boolean
  /** The shop has worded it anew. */
  is_customized: boolean
  /** The shop has a row of its own, be it only to switch the message off. */
  is_override: boolean
}

export interface NotificationTemplate extends StoredTemplate {
  id: string
}

type TemplateKey = Pick<StoredTemplate, 'action' | 'channel'>
type TemplateInput = TemplateKey & Pick<StoredTemplate, 'subject' | 'body' | 'is_active'>

const TEMPLATES = ['notification-templates']
const PATH = '/v1/notifications/templates'

export const useNotificationTemplates = () =>
  useQuery({
    queryKey: TEMPLATES,
    queryFn: () => get<List<StoredTemplate>>(PATH),
    select: ({ data }): NotificationTemplate[] => data.map((row) => ({ ...row, id: `${row.action}:${row.channel}` })),
  })

/** Whether customers are sent anything about an event. Whoever may not read the templates goes by the channels alone. */
export function useIsTold(action: MessageAction) {
  const settings = useSettings().data?.data
  const templates = useNotificationTemplates().data ?? []
  const wallet = useWalletBalance().data?.data
  const isOff = (channel: MessageChannel) =>
    !settings?.[`${channel}_notifications_enabled`] ||
    messagesLeft(wallet, channel) === 0 ||
    templates.some((one) => one.action === action && one.channel === channel && !one.is_active)
  return !isOff('sms') || !isOff('email')
}

export const useSaveNotificationTemplate = () =>
  useChange((template: TemplateInput) => put(PATH, template), [TEMPLATES], {
    done: 'Template saved',
    failed: 'Failed to save template',
  })

/** Goes back to the platform's own wording, and sends it. */
export const useResetNotificationTemplate = () =>
  useChange(({ action, channel }: TemplateKey) => remove(PATH, { action, channel }), [TEMPLATES], {
    done: 'Reverted to system default',
    failed: 'Failed to reset template',
  })

interface TemplateSwitch {
  template: NotificationTemplate
  on: boolean
}

/** Switches a message on or off. Where the shop has no words of its own, nothing is kept of one that is on. */
export function useSwitchNotificationTemplate() {
  const cache = useQueryClient()
  const send = async ({ template: { action, channel }, on }: TemplateSwitch) => {
    // Somebody may have worded it anew meanwhile.
    const { data } = await get<List<StoredTemplate>>(PATH)
    const now = data.find((row) => row.action === action && row.channel === channel)
    if (!now) throw new Error(`No template for ${action} by ${channel}`)
    const { subject, body, is_override, is_customized } = now
    return on && is_override && !is_customized
      ? remove(PATH, { action, channel })
      : put(PATH, { action, channel, subject, body, is_active: on })
  }
  return useChange(
    async ({ template, on }: TemplateSwitch) => {
      await send({ template, on })
      const isRow = ({ action, channel }: StoredTemplate) => action === template.action && channel === template.channel
      changeRow(cache, TEMPLATES, isRow, { is_active: on })
    },
    [TEMPLATES],
    { done: (_, { on }) => (on ? 'Enabled' : 'Disabled'), failed: 'Failed to update' },
  )
}
