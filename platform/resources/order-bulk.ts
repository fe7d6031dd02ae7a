/*
 * Makes orders from the rows of a bulk sheet, at most 25 at a time. Each row is checked, its lines
 * are turned into order lines, its customer is found or added, and the order is placed before it
 * gets its final status. Refusals from deeper down are caught on the way and thrown again under
 * the name of the cell they concern, so the sheet can mark it.
 */
import type { BulkCells } from '@/data/bulk/bulk-entry'
import { deriveCityArea } from '@/data/delivery/delivery-rules'
import type { OrderLinkChannel } from '@/data/orders/order-links'
import { ORDER_STATUSES, type OrderStatus } from '@/data/orders/order-status'
import { trail } from '../core/activity'
import { makeEach } from '../core/bulk'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { money } from '../core/money'
import { Refusal, wrongField } from '../core/refusal'
import type { Shop } from '../core/world'
import { changeFulfillment } from '../engines/orders/fulfillment'
import { findSku, orderLine } from '../engines/orders/order-lines'
import { newOrder } from '../engines/orders/order-new'
import { announce, tellTeam } from '../engines/orders/order-notices'
import { changeStatus, placeOrder } from '../engines/orders/orders'
import { addCustomer, customerByPhone, phoneDigits } from '../records/customers'
import { deliveryChargeTo } from '../records/delivery'
import { rowLocation } from '../records/locations'

const MOST_ROWS = 25

/**
 * Blank cells become null, but a typed 0 stays as "0": the text is tested, not the number.
 */
const text = (value: unknown) => String(value ?? '').trim() || null

interface Line {
  product?: unknown
  quantity?: unknown
  price?: unknown
}

/** The cells of what a line or the stock refuses. */
const CELLS: Record<string, string> = { quantity: 'quantity', price: 'price' }

/** Says on which cell something was wrong. What has no cell of its own is about the product. */
function within<T>(place: string, act: () => T, cells = CELLS): T {
  try {
    return act()
  } catch (error) {
    // Anything but a refusal is a real failure and passes on unchanged.
    if (!(error instanceof Refusal)) throw error
    // The first refused field that has a cell wins. Within "items.0." a wrong quantity becomes
    // items.0.quantity, and a refusal that names no known field becomes items.0.product.
    const [cell = 'product'] = Object.keys(error.errors ?? {}).flatMap((field) => cells[field] ?? [])
    throw wrongField(place + cell, error.message)
  }
}

/** The product column is the first line; the lines of `items` follow it. */
function linesOf(shop: Shop, row: BulkCells) {
  // Without a product in the row itself, the lines of `items` stand alone and keep their numbering
  // from items.0.
  const more = Array.isArray(row.items) ? (row.items as Line[]) : []
  const lines = [
    ...(text(row.product) ? [{ place: '', line: row as Line }] : []),
    ...more.map((line, index) => ({ place: `items.${index}.`, line })),
  ]
  if (lines.length === 0) throw wrongField('product', 'Choose a product.')
  return lines.map(({ place, line }) => {
    const found = findSku(shop, text(line.product) ?? '')
    if (!found) throw wrongField(`${place}product`, `There is no product with the SKU ${text(line.product) ?? '—'}.`)
    // An empty quantity means 1.
    const quantity = Number(text(line.quantity) ?? 1)
    return within(place, () => orderLine(shop, { ...found, quantity, price: text(line.price) }))
  })
}

/** The id of the customer with the row's phone number, or of a new one; a pickup order may have none. */
function customerIdOf(shop: Shop, row: BulkCells) {
  const [name, phone] = [text(row.customer_name), phoneDigits(text(row.customer_phone))]
  const known = customerByPhone(shop, phone)
  // A known customer is left as is: another name in the row goes only on the order, as its
  // recipient.
  if (known || !phone) return known?.id ?? null
  // Without a name the phone number serves as one.
  return addCustomer(shop, { name: name ?? phone, phone }).id
}

/**
 * Status, required cells, lines and place are checked before customerIdOf is called, since that
 * may add a customer.
 */
function importOrder(call: Call, row: BulkCells) {
  const { shop, user } = call
  const isPickup = row.fulfillment_type === 'pickup'
  // A blank status means pending. The cast proves nothing; the check on the next line does.
  const status = (text(row.status) ?? 'pending') as OrderStatus
  if (!ORDER_STATUSES.includes(status)) throw wrongField('status', `There is no status ${status}.`)
  // Names only the first missing cell, in this order. A pickup order needs none of the three.
  const missing = ['customer_name', 'customer_phone', 'address'].find((field) => !isPickup && !text(row[field]))
  if (missing) throw wrongField(missing, 'Required')
  const items = linesOf(shop, row)
  const location = isPickup ? null : rowLocation(row)
  if (!isPickup && !location) throw wrongField('district', 'District and upazila are required for a delivery order')
  const { city, area } = deriveCityArea(location)
  // Compared below with the usual charge for the place: where that is 60, a typed 80 counts as
  // typed and a typed 60 does not.
  const delivery_charge = money(text(row.shipping))

  // Whatever the row says, an order starts as draft or pending; a completed one gets there through
  // changeStatus once it is placed. A place known only to its district is marked for a look at the
  // address.
  const draft = newOrder(shop, {
    items,
    status: status === 'draft' ? 'draft' : 'pending',
    fulfillment_type: isPickup ? 'pickup' : 'delivery',
    channel: text(row.channel) as OrderLinkChannel | null,
    customer_id: customerIdOf(shop, row),
    recipient_name: text(row.customer_name),
    recipient_phone: phoneDigits(text(row.customer_phone)),
    shipping_line1: text(row.address),
    shipping_area: area || null,
    shipping_city: city || null,
    shipping_district: city || null,
    location_id: location?.id ?? null,
    shipping_address_needs_review: location?.type === 'district',
    manual_discount: money(text(row.discount)),
    delivery_charge,
    is_charge_typed: delivery_charge !== deliveryChargeTo(shop, location?.id ?? null),
    notes: text(row.note),
  })
  // Which of several lines wants more than there is only the message says.
  const cells = items.length > 1 ? CELLS : { ...CELLS, items: 'quantity' }
  // A refusal about `items` marks the quantity of a single line; with several lines it falls back
  // to the product cell.
  const order = within('', () => placeOrder(shop, draft, user), cells)
  // A completed pickup has been handed over, so it is marked delivered before its status changes.
  // A completed delivery order gets only the status.
  if (isPickup && status === 'completed') changeFulfillment(shop, order, 'delivered', user)
  changeStatus(shop, order, status, user)
  // Comes after the changes, with the total of the order as placed.
  trail(call, 'created', { type: 'order', id: order.id, label: order.order_number }, {}, { total: order.total })
  // Whose order is over already needs no word that it has come.
  const tell = ['pending', 'processing'].includes(status) ? announce : tellTeam
  // Drafts are announced to nobody.
  if (status !== 'draft') tell(shop, order, 'order.placed')
}

export default define({
  routes: {
    'POST /v1/sales/orders/bulk': (call) => makeEach(call, (row) => importOrder(call, row), MOST_ROWS),
  },
})
