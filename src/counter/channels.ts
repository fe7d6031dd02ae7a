import type { OrderLinkChannel } from '@/data/orders/order-links'
import { CHANNEL_LABELS } from '@/data/orders/order-wording'
import { keyOfStore } from '@/lib/session'

const IDS = ['pos', 'facebook', 'instagram', 'whatsapp', 'tiktok', 'phone', 'website'] satisfies OrderLinkChannel[]

export type PosChannel = (typeof IDS)[number]

/** Where a customer at the counter came from. */
export const POS_CHANNELS = IDS.map((id) => ({ id, label: CHANNEL_LABELS[id] }))

export const DEFAULT_CHANNEL_KEY = 'pos_default_channel'

/** The channel that new sales begin with on this device. */
export const defaultChannel = (): PosChannel =>
  IDS.find((id) => id === localStorage.getItem(keyOfStore(DEFAULT_CHANNEL_KEY))) ?? 'pos'
