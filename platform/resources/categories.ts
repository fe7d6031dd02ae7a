import type { Category } from '@/data/catalogue/categories'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { matches } from '../core/query'
import { invalid, wrongField } from '../core/refusal'
import { storedRoutes } from '../core/stored'
import type { Shop } from '../core/world'
import { branchOf, type CategoryRecord, categories, childrenOf, newCategory } from '../records/categories'
import { holdsMedia, pictureOf } from '../records/media'
import { products } from '../records/stock'

const productsIn = (shop: Shop, id: number) => products(shop).where((one) => one.category_id === id && !one.deleted_at)
function show({ media_id, ...category }: CategoryRecord, { shop }: Call): Category {
  return {
    ...category,
    parent_name: categories(shop).get(category.parent_id)?.name ?? null,
    thumbnail: pictureOf(shop, media_id)?.url ?? null,
    products_count: productsIn(shop, category.id).length,
    children_count: childrenOf(shop, category.id).length,
  }
}

function check({ shop, body, params }: Call) {
  if (body.name !== undefined && !String(body.name).trim()) throw wrongField('name', 'Type a name.')
  if (body.parent_id) categories(shop).find(body.parent_id)
  if (params.id && body.parent_id && branchOf(shop, Number(params.id)).includes(body.parent_id)) {
    throw wrongField('parent_id', 'A category cannot stand below itself.')
  }
}

const stored = storedRoutes<CategoryRecord>({
  path: '/v1/catalog/categories',
  table: 'categories',
  label: 'This category',
  defaults: ({ shop, body }) => newCategory(shop, { name: String(body.name ?? '') }),
  check,
  show,
})

export default define({
  begin: (shop) => {
    holdsMedia(shop, () =>
      categories(shop)
        .all()
        .map(({ name, media_id }) => ({ name, media_ids: [media_id] })),
    )
  },
  routes: {
    ...stored,
    'GET /v1/catalog/categories': (call) => {
      const { shop, query } = call
      const all = categories(shop).all()
      const parent = query.number('parent_id')
      const wanted = all
        .filter(({ name, parent_id }) => matches(query.text('q'), name) && (!parent || parent_id === parent))
        .sort((a, b) => a.sort_order - b.sort_order || a.name.localeCompare(b.name))
      const kpis = {
        total: all.length,
        active: all.filter((one) => one.is_active).length,
        featured: all.filter((one) => one.is_featured).length,
        root: all.filter((one) => !one.parent_id).length,
      }
      return { data: wanted.map((one) => show(one, call)), meta: { kpis } }
    },
    'DELETE /v1/catalog/categories/{id}': (call) => {
      const { name } = categories(call.shop).find(call.id)
      if (productsIn(call.shop, call.id).length > 0) throw invalid(`${name} still has products.`)
      if (childrenOf(call.shop, call.id).length > 0) throw invalid(`${name} still has categories below it.`)
      return stored['DELETE /v1/catalog/categories/{id}'](call)
    },
  },
})
