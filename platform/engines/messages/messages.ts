import {
  actionLabel,
  fillTemplate,
  type MessageAction,
  type MessageChannel,
} from '@/data/settings/notification-templates'
import { sum } from '../../core/money'
import { invalid, Refusal } from '../../core/refusal'
import type { Shop } from '../../core/world'
import { settings } from '../../records/settings'
import { needAddon } from '../billing/addons'
import { checkFunds, MESSAGE_PRICES, spend } from '../billing/wallet'
import { logMessage } from './message-log'
import { CHANNELS, templateOf } from './message-templates'

/** Something that a customer is told. */
export interface Message {
  action: MessageAction
  /** Where it can go. */
  to: { [channel in MessageChannel]?: string | null }
  /** What its wording may name. */
  values: Record<string, string>
  /** The order that it is about. */
  reference?: string
  /** When it was sent, if not now. */
  at?: string
}

const WORDS = {
  email: { name: 'Email', address: 'email address' },
  sms: { name: 'SMS', address: 'phone number' },
}

/** The message as it goes out. */
function write(shop: Shop, { action, values }: Message, channel: MessageChannel) {
  const { subject, body } = templateOf(shop, action, channel)
  return { subject: subject && fillTemplate(subject, values), body: fillTemplate(body, values) }
}

/** Refuses what the shop has switched off, and what has nowhere to go. */
function checkWay(shop: Shop, { action, to }: Message, channel: MessageChannel) {
  const { name, address } = WORDS[channel]
  needAddon(shop, `${channel}_notifications`)
  if (!settings(shop)[`${channel}_notifications_enabled`]) throw invalid(`${name} notifications are off.`)
  if (!templateOf(shop, action, channel).is_active) {
    throw invalid(`Switched off: “${actionLabel(action)}” by ${name}.`)
  }
  if (!to[channel]) throw invalid(`No ${address} to send this to.`)
}

function send(shop: Shop, message: Message, channel: MessageChannel, by?: string) {
  checkWay(shop, message, channel)
  const { action, to, reference, at } = message
  const address = to[channel] ?? ''
  spend(shop, {
    source: channel,
    amount: MESSAGE_PRICES[channel],
    label: actionLabel(action),
    reference,
    meta: { address, by },
    at,
  })
  logMessage(shop, { channel, action, recipient: address, created_at: at, ...write(shop, message, channel) })
}

/** Tells a customer something in every way that the shop has switched on. What can't go out is logged with its reason. */
export function tellCustomer(shop: Shop, message: Message) {
  for (const channel of CHANNELS) {
    try {
      send(shop, message, channel)
    } catch (error) {
      if (!(error instanceof Refusal)) throw error
      const { action, to, at: created_at } = message
      const skipped = { status: 'skipped', error: error.message, recipient: to[channel] ?? null, created_at } as const
      logMessage(shop, { channel, action, ...write(shop, message, channel), ...skipped })
    }
  }
}

/** Sends what somebody asks to send, by all of these ways or, refused, by none. */
export function sendNow(shop: Shop, message: Message, channels: MessageChannel[], by: string) {
  for (const channel of channels) checkWay(shop, message, channel)
  checkFunds(shop, sum(channels.map((channel) => MESSAGE_PRICES[channel])))
  for (const channel of channels) send(shop, message, channel, by)
}
