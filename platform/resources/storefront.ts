import type { PublicCall } from '../core/call'
import { define } from '../core/module'
import { page } from '../core/page'
import { notFound } from '../core/refusal'
import type { Shop } from '../core/world'
import { orderLine } from '../engines/order-lines'
import { products } from '../engines/stock-records'
import { campaignAt } from './order-links'
import { settings } from './settings'

/** A stand-in for the shop's public pages. Only the demo shop has one, so that both states can be seen. */
export const storefrontOf = ({ request }: Pick<PublicCall, 'request'>, shop: Shop) =>
  shop.isDemo ? `${new URL(request.url).origin}/api/v1/public/shops/${settings(shop).slug}` : null

function findShop({ world, params }: PublicCall) {
  const shop = [...world.shops.values()].find((one) => one.isDemo && settings(one).slug === params.slug)
  if (!shop) throw notFound('This shop')
  return shop
}

export default define({
  open: {
    'GET /v1/public/shops/{slug}': (call) => {
      const shop = findShop(call)
      const names = products(shop)
        .newest()
        .filter((product) => product.is_active)
        .map(({ name }) => name)
      return page({ title: settings(shop).name, text: names.join(', ') })
    },
    'GET /v1/public/shops/{slug}/l/{token}': (call) => {
      const shop = findShop(call)
      const campaign = campaignAt(shop, call.params.token)
      if (campaign.status !== 'active') {
        return page({ title: campaign.name, text: 'This offer is not available at the moment.' })
      }
      const goods = campaign.items.map(({ variant_id, price_override, ...item }) => {
        const line = orderLine(shop, { ...item, product_variant_id: variant_id, price: price_override })
        return `${line.quantity} × ${line.name} for ${line.total}`
      })
      return page({ title: campaign.settings.headline ?? campaign.name, text: goods.join(', ') })
    },
  },
})
