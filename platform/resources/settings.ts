import { EMPTY, type StoreSettings } from '@/data/settings-defaults'
import { trail } from '../core/activity'
import { define } from '../core/module'
import { invalid } from '../core/refusal'
import type { Shop, World } from '../core/world'

/** The shop's one settings record; every key is always there. */
export const settings = (shop: Shop) => shop.value('settings', (): StoreSettings => ({ ...EMPTY }))

export const slugIsTaken = (world: World, slug: string, besides?: Shop) =>
  [...world.shops.values()].some((shop) => shop !== besides && settings(shop).slug === slug.toLowerCase())

/** Keys that act on the record without being part of it. */
const ACTIONS = ['store_logo_media_id', 'remove_store_logo', 'invoice_logo_media_id', 'remove_invoice_logo']

export default define({
  routes: {
    'GET /v1/settings': ({ shop }) => ({ data: settings(shop) }),
    'PUT /v1/settings': (call) => {
      const { shop, world, body } = call
      const record = settings(shop)
      const unknown = Object.keys(body).find((key) => !(key in EMPTY) && !ACTIONS.includes(key))
      if (unknown) throw invalid(`There is no setting "${unknown}".`)
      if (body.slug && slugIsTaken(world, body.slug, shop)) {
        throw invalid('This address is already taken.', { slug: 'This address is already taken.' })
      }
      const changes = Object.fromEntries(Object.entries(body).filter(([key]) => key in EMPTY)) as Partial<StoreSettings>
      if (changes.slug) changes.slug = changes.slug.toLowerCase()
      if (changes.wallet_spending_limit_period === 'unlimited') changes.wallet_spending_limit_amount = null
      if (body.remove_store_logo) changes.store_logo_url = null
      if (body.remove_invoice_logo) changes.invoice_logo_url = null
      trail(call, 'updated', { type: 'settings', id: shop.id, label: record.name }, record, changes)
      Object.assign(record, changes)
      shop.timezone = record.timezone || 'Asia/Dhaka'
      return { data: record }
    },
  },
})
