/*
 * Answers open requests for one shop's categories, brands and products. Each route first finds the
 * shop by the slug in the path and refuses with "not found" when there is none. A product goes out
 * with a picked set of fields, so anything else its record holds stays inside.
 */
import type { PublicCall } from '../core/call'
import { define } from '../core/module'
import { notFound } from '../core/refusal'
import { shopBrands, shopCategories, shopProducts } from '../engines/catalogue/shop-goods'
import { shopBySlug } from '../engines/storefront/storefront-address'
import { mediaFiles } from '../records/media'

function findShop({ world, params }: PublicCall) {
  const shop = shopBySlug(world, params.slug)
  if (!shop) throw notFound('This shop')
  return shop
}

/** What everybody may know of a shop's goods. */
export default define({
  open: {
    'GET /v1/shop/{slug}/categories': (call) => ({ data: shopCategories(findShop(call)) }),
    'GET /v1/shop/{slug}/brands': (call) => ({ data: shopBrands(findShop(call)) }),
    'GET /v1/shop/{slug}/products': (call) => {
      const shop = findShop(call)
      const data = shopProducts(shop).map(({ id, name, slug, price, discount_price, category_id, media_ids }) => {
        // Only the first picture goes out, and image is null when no file is found for it.
        const image = mediaFiles(shop).get(media_ids[0])?.url ?? null
        return { id, name, slug, price, discount_price, category_id, image }
      })
      return { data }
    },
  },
})
