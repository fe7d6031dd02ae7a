import type { SearchHit } from '@/data/shell/search'
import { soundsLike } from '../core/banglish'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { matches } from '../core/query'
import type { Shop } from '../core/world'
import { buyerOf } from '../engines/orders/order-answers'
import { customers } from '../records/customers'
import { mediaFiles } from '../records/media'
import { orders } from '../records/orders'
import { purchaseOrders, suppliers } from '../records/purchases'
import { products } from '../records/stock'

interface Source {
  key: string
  label: string
  icon: string
  right: string
  /** Every record, newest first, with the words by which it is found. */
  find: (shop: Shop) => { hit: SearchHit; words: (string | null | undefined)[] }[]
}

const SOURCES: Source[] = [
  {
    key: 'orders',
    label: 'Orders',
    icon: 'ShoppingCart',
    right: 'sales.view',
    find: (shop) =>
      orders(shop)
        .newest()
        .filter((order) => !order.archived_at)
        .map((order) => {
          const customer = customers(shop).get(order.customer_id)
          const name = buyerOf(shop, order)?.name ?? 'Walk-in'
          return {
            hit: {
              id: order.id,
              title: order.order_number,
              subtitle: name,
              amount: order.total,
              meta: '',
              badge: order.status,
              href: `/dashboard/orders/detail?id=${order.id}`,
            },
            words: [order.order_number, name, order.recipient_name, order.recipient_phone, customer?.phone],
          }
        }),
  },
  {
    key: 'customers',
    label: 'Customers',
    icon: 'Users',
    right: 'customers.view',
    find: (shop) =>
      customers(shop)
        .newest()
        .map(({ id, name, phone, email }) => ({
          hit: {
            id,
            title: name,
            subtitle: phone ? `+${phone}` : (email ?? ''),
            amount: null,
            meta: '',
            href: `/dashboard/customers/detail?id=${id}`,
          },
          words: [name, phone, email],
        })),
  },
  {
    key: 'products',
    label: 'Products',
    icon: 'Package',
    right: 'catalog.view',
    find: (shop) =>
      products(shop)
        .newest()
        .filter((product) => !product.deleted_at)
        .map(({ id, name, sku, barcode, price, is_active, media_ids, variants }) => ({
          hit: {
            id,
            title: name,
            subtitle: sku ?? '',
            image: mediaFiles(shop).get(media_ids[0])?.thumb_url,
            amount: price,
            meta: '',
            badge: is_active ? undefined : 'inactive',
            href: `/dashboard/products/detail?id=${id}`,
          },
          words: [name, sku, barcode, ...variants.map((variant) => variant.sku)],
        })),
  },
  {
    key: 'purchase_orders',
    label: 'Purchase orders',
    icon: 'ClipboardList',
    right: 'purchasing.view',
    find: (shop) =>
      purchaseOrders(shop)
        .newest()
        .map(({ id, supplier_id, status }) => {
          const supplier = suppliers(shop).get(supplier_id)?.name ?? ''
          const badge = status
          const href = `/dashboard/purchase-orders?id=${id}`
          const hit = { id, title: `PO-${id}`, subtitle: supplier, amount: null, meta: '', badge, href }
          return { hit, words: [`PO-${id}`, supplier] }
        }),
  },
]

const MOST = 5
const MOST_OF_ONE = 20

const allowed = ({ can }: Call) => SOURCES.filter((source) => can(source.right))

function search(call: Call) {
  const { query, shop } = call
  const text = query.text('q') ?? ''
  const chosen = query.text('types')
  const isFound = (word: string | null | undefined) => matches(text, word) || soundsLike(text, word)
  const groups = allowed(call)
    .filter(({ key }) => !chosen || key === chosen)
    .map(({ key, label, icon, find }) => {
      const found = text ? find(shop).filter(({ words }) => words.some(isFound)) : []
      return { key, label, icon, hits: found.slice(0, chosen ? MOST_OF_ONE : MOST).map(({ hit }) => hit) }
    })
  return { groups: groups.filter(({ hits }) => hits.length > 0) }
}

export default define({
  routes: {
    'GET /v1/search/sources': (call) => ({ data: allowed(call).map(({ key, label }) => ({ key, label })) }),
    'GET /v1/search': search,
  },
})
