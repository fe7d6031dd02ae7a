import { priceOf } from '@/data/catalogue/products'
import type { Shop } from '../core/world'
import { shopProducts } from '../engines/catalogue/shop-goods'
import { type Drawing, draw } from '../engines/demo/drawings'
import { mediaFiles } from '../records/media'
import type { Goods, Visit } from './visit'

/** What the shop really sells. */
export const goodsOf = (shop: Shop): Goods[] =>
  shopProducts(shop).map((product) => {
    const offered = product.variants.filter((variant) => variant.is_active)
    const sold = offered[0] ?? product
    return {
      slug: product.slug,
      name: product.name,
      price: priceOf(sold),
      listed: sold.discount_price && sold.price,
      category_id: product.category_id,
      brand_id: product.brand_id,
      pictures: product.media_ids.flatMap((id) => mediaFiles(shop).get(id)?.url ?? []),
      description: product.description ?? product.short_description,
      choices: offered.map((variant) => variant.name),
    }
  })

const DEMO: [name: string, drawing: Drawing, price: string, listed: string | null][] = [
  ['Jamdani saree', 'saree', '5450.00', '6200.00'],
  ['Cotton panjabi', 'panjabi', '1850.00', null],
  ['Leather shoes', 'shoe', '2990.00', '3500.00'],
  ['Ceramic mug', 'mug', '320.00', null],
  ['Desk lamp', 'lamp', '1250.00', null],
  ['Handloom scarf', 'scarf', '690.00', '850.00'],
  ['Rice pot', 'pot', '1480.00', null],
  ['Summer dress', 'dress', '2150.00', null],
]
const DEMO_GROUPS = ['Women', 'Men', 'Home', 'Kitchen']

/** Goods for a shop that has none yet, so that its look can be judged. */
export function demoShelf(): Pick<Visit, 'goods' | 'categories' | 'brands'> {
  const goods = DEMO.map(([name, drawing, price, listed], index) => ({
    slug: `demo-${index + 1}`,
    name,
    price,
    listed,
    category_id: (index % DEMO_GROUPS.length) + 1,
    brand_id: (index % DEMO_GROUPS.length) + 1,
    pictures: [draw(drawing, 'teal')],
    description: null,
    choices: [],
  }))
  const groups = DEMO_GROUPS.map((name, index) => ({ id: index + 1, name, image: goods[index].pictures[0] }))
  return { goods, categories: groups, brands: groups }
}
