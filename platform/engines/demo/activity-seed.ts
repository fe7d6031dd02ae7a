/*
 * Fills the activity log of the demo shop from a fixed table. Each row goes through the ordinary
 * trail call, and the entry which that call left behind is then moved back in time. The rows name
 * only a kind of record, and the records themselves are looked up in the shop, so its orders,
 * products, customers and payment methods have to exist before this runs.
 */
import type { ActivityEntry } from '@/data/insights/activity'
import { activity, trail } from '../../core/activity'
import type { Shop } from '../../core/world'
import { customers } from '../../records/customers'
import { placedOrders } from '../../records/orders'
import { paymentMethods } from '../../records/payment-methods'
import { products } from '../../records/stock'

/** How many hours ago, by whom, what, to which kind of record, and the fields before and after. */
type Row = [number, string | null, ActivityEntry['event'], string, object?, object?]

const ROWS: Row[] = [
  [0.2, null, 'created', 'order', {}, { status: 'pending', total: '4720.00' }],
  [0.6, 'Rafi', 'updated', 'order', { recipient_phone: null }, { recipient_phone: '8801911204417' }],
  [1.5, 'Sumon', 'updated', 'product', { price: '1250.00', stock: 12 }, { price: '1190.00', stock: 10 }],
  [3, 'Rafi', 'created', 'customer', {}, { phone: '8801755110022' }],
  [5, 'Nusrat', 'updated', 'payment_method', { is_active: true }, { is_active: false }],
  [9, 'Shirin', 'updated', 'order', { notes: null, discount: '0.00' }, { notes: 'Call first', discount: '50.00' }],
  [26, 'Sumon', 'created', 'product', {}, { price: '890.00', is_active: true }],
  [30, 'Jahid', 'updated', 'order', { fulfillment_status: 'processing' }, { fulfillment_status: 'shipped' }],
  [49, 'Nusrat', 'deleted', 'role'],
  [50, 'Nusrat', 'restored', 'customer'],
  [75, 'Sumon', 'updated', 'customer', { credit_limit: null }, { credit_limit: '20000.00' }],
  [100, 'Nusrat', 'updated', 'settings', { tax_label: 'Tax' }, { tax_label: 'VAT' }],
]

/** The records that the rows are about, one after the other. */
const subjects = (shop: Shop): Record<string, { id: number; label: string }[]> => ({
  order: placedOrders(shop)
    .reverse()
    .map(({ id, order_number: label }) => ({ id, label })),
  product: products(shop)
    .all()
    .map(({ id, name: label }) => ({ id, label })),
  customer: customers(shop)
    .all()
    .map(({ id, name: label }) => ({ id, label })),
  payment_method: paymentMethods(shop)
    .newest()
    .map(({ id, label }) => ({ id, label })),
  settings: [{ id: shop.id, label: 'Nishat Fashion House' }],
  role: [{ id: 99, label: 'Night shift' }],
})

/** What the team of the demo shop did in the last days. */
export function seedActivity(shop: Shop) {
  const known = subjects(shop)
  for (const [index, [hoursAgo, name, event, type, before, after]] of ROWS.entries()) {
    // A null name matches no first name that is text, so such a row is logged without a team
    // member.
    const user = shop.world.users.first((one) => one.first_name === name)
    // The index in the whole table picks the record, not a count per type: with four products, the
    // product row at index 6 takes product 6 % 4 = 2. An empty list makes the index NaN, and the
    // entry then has a type but no id or label.
    trail({ shop, user }, event, { type, ...known[type][index % known[type].length] }, before, after)
    const [entry] = activity(shop).newest()
    // trail takes no time, so the entry is fetched and dated before the next row adds another. 0.2
    // hours are 720,000 ms, twelve minutes before now.
    entry.created_at = new Date(shop.now().getTime() - hoursAgo * 3_600_000).toISOString()
  }
}
