import { EMPTY, type StoreSettings } from '@/data/settings/settings-defaults'
import { trail } from '../core/activity'
import { define } from '../core/module'
import { invalid, wrongField } from '../core/refusal'
import type { Shop, World } from '../core/world'
import { holdsMedia, mediaFiles } from '../records/media'
import { settings } from '../records/settings'

export const slugIsTaken = (world: World, slug: string, besides?: Shop) =>
  [...world.shops.values()].some((shop) => shop !== besides && settings(shop).slug === slug.toLowerCase())

/** Why a shop cannot have this handle; undefined when it can. */
export function slugProblem(world: World, slug: string, shop: Shop) {
  if (!slug) return 'Type at least one letter or number.'
  if (slug === settings(shop).slug) return
  if (slug.length > 63 || !/^[a-z\d]+(-+[a-z\d]+)*$/.test(slug))
    return 'Use only lowercase letters, numbers and hyphens.'
  if (slugIsTaken(world, slug, shop)) return 'This link is already taken'
}

/** The numbers that a setting may lie between. */
const RANGES: Partial<Record<keyof StoreSettings, [from: number, to: number]>> = {
  currency_decimals: [0, 4],
  invoice_number_digits: [2, 8],
  duplicate_time_window_minutes: [0, Number.POSITIVE_INFINITY],
  daily_opening_balance_amount: [0, Number.POSITIVE_INFINITY],
  verification_accept_threshold: [0, 100],
  verification_min_order_value: [0, 1_000_000],
  verification_resend_cooldown_seconds: [30, 600],
  auto_dispatch_min_delivery_rate: [0, 100],
  auto_dispatch_delay_minutes: [0, 1440],
}

/** The words that a setting may be. */
const CHOICES: Partial<Record<keyof StoreSettings, string[]>> = {
  timezone: ['', 'Asia/Dhaka', 'Asia/Kolkata', 'Asia/Karachi', 'Asia/Dubai', 'UTC', 'America/New_York'],
  currency_symbol_position: ['left', 'right'],
  pos_default_fulfillment_type: ['pickup', 'delivery'],
  invoice_number_strategy: ['sequential', 'random', 'datetime'],
  invoice_number_reset_period: ['never', 'yearly', 'monthly'],
  stock_deduction_point: ['order_created', 'order_paid', 'order_fulfilled'],
  pos_oversell_policy: ['allow', 'warn', 'block'],
  daily_opening_balance_mode: ['carry_forward', 'fixed'],
  revenue_recognition_point: ['order_placed', 'order_delivered'],
  tax_mode: ['order', 'product'],
  auto_dispatch_timing: ['per_order', 'daily'],
  wallet_spending_limit_period: ['unlimited', 'monthly', 'yearly'],
}

function checkValues(changes: Partial<StoreSettings>) {
  for (const [key, value] of Object.entries(changes)) {
    const [from, to] = RANGES[key as keyof StoreSettings] ?? []
    const choices = CHOICES[key as keyof StoreSettings]
    const fits = from === undefined || (Number(value) >= from && Number(value) <= Number(to))
    if (fits && (!choices || choices.includes(String(value)))) continue
    throw invalid(`This value does not fit the setting "${key}".`, { [key]: 'Choose another value.' })
  }
}

const LOGOS = ['store_logo', 'invoice_logo'] as const

/** The files of the media library that are logos now. */
const logoIds = (shop: Shop) =>
  shop.value('logos', (): Record<(typeof LOGOS)[number], number | null> => ({ store_logo: null, invoice_logo: null }))

/** Keys that act on the record without being part of it. */
const ACTIONS = LOGOS.flatMap((logo) => [`${logo}_media_id`, `remove_${logo}`])

export default define({
  routes: {
    'GET /v1/settings': ({ shop }) => ({ data: settings(shop) }),
    'PUT /v1/settings': (call) => {
      call.need('settings.store.update')
      const { shop, world, body } = call
      const record = settings(shop)
      const unknown = Object.keys(body).find((key) => !(key in EMPTY) && !ACTIONS.includes(key))
      if (unknown) throw invalid(`There is no setting "${unknown}".`)
      if (body.name !== undefined && !String(body.name ?? '').trim()) {
        throw wrongField('name', 'Name your store.')
      }
      const changes = Object.fromEntries(Object.entries(body).filter(([key]) => key in EMPTY)) as Partial<StoreSettings>
      if (changes.slug !== undefined) {
        changes.slug = String(changes.slug ?? '')
          .trim()
          .toLowerCase()
        const problem = slugProblem(world, changes.slug, shop)
        if (problem) throw wrongField('slug', problem)
      }
      const period = changes.wallet_spending_limit_period ?? record.wallet_spending_limit_period
      if (period === 'unlimited') changes.wallet_spending_limit_amount = null
      checkValues(changes)
      for (const logo of LOGOS) {
        const id = body[`remove_${logo}`] ? null : body[`${logo}_media_id`]
        if (id === undefined) continue
        changes[`${logo}_url`] = id && mediaFiles(shop).find(id).url
        logoIds(shop)[logo] = id
      }
      trail(call, 'updated', { type: 'settings', id: shop.id, label: record.name }, record, changes)
      Object.assign(record, changes)
      shop.timezone = record.timezone || 'Asia/Dhaka'
      return { data: record }
    },
  },
  begin: (shop) => {
    holdsMedia(shop, () => [{ name: 'Store logo', media_ids: Object.values(logoIds(shop)) }])
  },
})
