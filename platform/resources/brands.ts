import type { Brand } from '@/data/catalogue/brands'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { matches } from '../core/query'
import { invalid, wrongField } from '../core/refusal'
import { refuseScriptLinks } from '../core/script-links'
import { storedRoutes } from '../core/stored'
import type { Shop } from '../core/world'
import { type BrandRecord, brands, bySlug, newBrand } from '../records/brands'
import { holdsMedia, pictureOf } from '../records/media'
import { products } from '../records/stock'

const productsOf = (shop: Shop, id: number) => products(shop).where((one) => one.brand_id === id && !one.deleted_at)

const show = ({ media_id, ...brand }: BrandRecord, { shop }: Call): Brand => ({
  ...brand,
  logo: pictureOf(shop, media_id)?.url ?? null,
  products_count: productsOf(shop, brand.id).length,
})

function check({ shop, body, params }: Call) {
  refuseScriptLinks([body.website])
  if (body.name !== undefined && !String(body.name).trim()) throw wrongField('name', 'Type a name.')
  const holder = body.slug && bySlug(shop, body.slug)
  if (holder && holder.id !== Number(params.id)) {
    throw invalid(`${holder.name} uses this link already.`, { slug: 'Another brand uses this link already.' })
  }
}

const stored = storedRoutes<BrandRecord>({
  path: '/v1/catalog/brands',
  table: 'brands',
  label: 'This brand',
  defaults: ({ shop, body }) => newBrand(shop, { name: String(body.name ?? '') }),
  check,
  show,
})

export default define({
  begin: (shop) => {
    holdsMedia(shop, () =>
      brands(shop)
        .all()
        .map(({ name, media_id }) => ({ name, media_ids: [media_id] })),
    )
  },
  routes: {
    ...stored,
    'GET /v1/catalog/brands': (call) => {
      const all = brands(call.shop).all()
      const wanted = all.filter(({ name }) => matches(call.query.text('q'), name))
      const kpis = {
        total: all.length,
        active: all.filter((one) => one.is_active).length,
        featured: all.filter((one) => one.is_featured).length,
      }
      return {
        data: wanted.sort((a, b) => a.name.localeCompare(b.name)).map((one) => show(one, call)),
        meta: { kpis },
      }
    },
    'DELETE /v1/catalog/brands/{id}': (call) => {
      const { name } = brands(call.shop).find(call.id)
      if (productsOf(call.shop, call.id).length > 0) throw invalid(`${name} still has products.`)
      return stored['DELETE /v1/catalog/brands/{id}'](call)
    },
  },
})
