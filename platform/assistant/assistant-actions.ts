/*
 * Builds proposals for changes the assistant is asked to make: a preview to show, and a `carryOut`
 * that does the work once it is confirmed. Preparing only reads the shop, and throws a refusal for
 * what can't be proposed. Carrying out goes through `run`, so the routes and rights of the
 * dashboard apply. The shop may change between the two, so products, orders and cancellations are
 * checked once more before anything is sent. Tables come back as chosen row indexes with corrected
 * cells, which `confirmed` merges into the rows prepared.
 */
import type { AssistantAction, ConfirmedRow } from '@/data/assistant/assistant'
import type { BulkCells, BulkCreateResult } from '@/data/bulk/bulk-entry'
import { unverifiedOf } from '@/data/orders/order-figures'
import { displayName, displayPhone } from '@/data/orders/recipient'
import { formatPhone } from '@/ui/format'
import type { Call } from '../core/call'
import { invalid } from '../core/refusal'
import type { Shop } from '../core/world'
import { amountText } from '../engines/books/amount-text'
import { codesIn, plainCode } from '../engines/catalogue/product-input'
import { availableStock } from '../engines/inventory/stock'
import { showOrder } from '../engines/orders/order-answers'
import { findSku, orderLine } from '../engines/orders/order-lines'
import { newOrder } from '../engines/orders/order-new'
import { customerByPhone } from '../records/customers'
import { deliveryChargeTo } from '../records/delivery'
import { matchLocation } from '../records/locations'
import type { OrderRecord } from '../records/orders'
import { defaultWarehouse, products, warehouses } from '../records/stock'
import inventory from '../resources/inventory'
import orderBulk from '../resources/order-bulk'
import ordersModule from '../resources/orders'
import productsBulk from '../resources/products-bulk'
import { type Errand, run } from './assistant-errands'

/** A change that waits for its user. */
export interface PreparedAction {
  tool: string
  preview: AssistantAction['preview']
  /**
   * Gets the call that confirms, not the one that prepared. Without `rows` everything that was
   * prepared goes through.
   */
  carryOut: (call: Call, rows?: ConfirmedRow[]) => unknown
}

export const CREATE_PRODUCTS: Errand = { module: productsBulk, line: 'POST /v1/catalog/products/bulk-store' }
export const CREATE_ORDERS: Errand = { module: orderBulk, line: 'POST /v1/sales/orders/bulk' }
export const ADD_STOCK: Errand = { module: inventory, line: 'POST /v1/inventory/stocks/receive' }
const CANCEL_ORDER: Errand = { module: ordersModule, line: 'POST /v1/sales/orders/{id}/cancel' }
/**
 * The id serves twice: `run` puts it into the path to find the right, and hands it to the route as
 * a param. The same errand also does for `mayRun`.
 */
export const cancelling = (id: number): Errand => ({ ...CANCEL_ORDER, params: { id: String(id) } })

const field = ([label, value]: [string, string]) => ({ label, value })

/** The rows that were confirmed, with their corrections; all of them where none could be chosen. */
function confirmed<Row extends object>(prepared: Row[], editable: Record<string, string>, rows?: ConfirmedRow[]) {
  if (!rows) return prepared
  // `editable` maps column headings to field names. A cell counts only if its key is one of these
  // fields, so one called `items` changes nothing in an order.
  const fields = Object.values(editable)
  // The confirmed list sets both choice and order: indexes 2 and 0 give the third row, then the
  // first. An empty list gives no rows, unlike a missing one.
  return rows.flatMap(({ index, cells }) => {
    const corrections = Object.entries(cells).filter(([field]) => fields.includes(field))
    // An index without a prepared row is dropped. Corrections are spread last, so that they win.
    return prepared[index] ? [{ ...prepared[index], ...Object.fromEntries(corrections) }] : []
  })
}

/** Sends rows to a bulk call. The first complaint is told; callers check beforehand what they can. */
function createRows(call: Call, errand: Errand, rows: object[]) {
  const { errors } = run<BulkCreateResult>(call, errand, { rows: rows as BulkCells[] })
  const [error] = errors
  // `row_index` counts from 0 and people count from 1, so index 2 is told as “Row 3”. A row sent
  // alone needs no number.
  if (error) throw invalid(rows.length > 1 ? `Row ${error.row_index + 1}: ${error.message}` : error.message)
}

/**
 * Price and stock are text because they are cells that the user may retype; `checkProducts` tests
 * whether they can be read as numbers.
 */
export interface ProductRow {
  name: string
  sku: string
  price: string
  current_stock: string
}

/** "Soybean oil 1L" gives OIL-1L: the word before the size, and the size. */
const codeOf = (name: string) =>
  name
    .toUpperCase()
    .replace(/[^A-Z0-9 ]/g, '')
    .trim()
    .split(/\s+/)
    .slice(-2)
    .join('-')

/** Refuses the whole list for what is wrong with one of its rows, so that nothing is half done. */
function checkProducts(shop: Shop, rows: ProductRow[]) {
  // Starts with the shop's codes and grows with each row, so that two rows with the same SKU are
  // refused as well.
  const taken = codesIn(shop).map(({ code }) => code)
  for (const { name, sku, price, current_stock } of rows) {
    if (!name.trim()) throw invalid('Every product needs a name. Nothing was created.')
    // `Number('')` is 0, so a blank price would pass as free without the `trim`. Letters become
    // NaN, which fails the comparison just as a negative price does.
    if (!(price.trim() && Number(price) >= 0))
      throw invalid(`Type the price of ${name} as a number. Nothing was created.`)
    // A blank stock passes, since `\d*` also matches nothing. “2.5” and “-1” don't.
    if (!/^\d*$/.test(current_stock.trim()))
      throw invalid(`Type the stock of ${name} in whole units. Nothing was created.`)
    // Rows without a SKU skip this test, so several may be left blank.
    if (sku && taken.includes(plainCode(sku))) throw invalid(`The SKU ${sku} is in use already. Nothing was created.`)
    taken.push(plainCode(sku))
  }
}

export function createProducts(shop: Shop, list: Pick<ProductRow, 'name' | 'price'>[]): PreparedAction {
  const editable = { Name: 'name', SKU: 'sku', Price: 'price', Stock: 'current_stock' }
  const taken = codesIn(shop).map(({ code }) => code)
  // Has to come before the loop below, which adds the list's own codes to `taken`. That way the
  // warning names what the catalogue holds, not repeats within the list.
  const known = list.map(({ name }) => codeOf(name)).filter((code) => taken.includes(plainCode(code)))
  const rows = list.map(({ name, price }) => {
    // Empty for a name written wholly in Bengali, because only A–Z, digits and spaces are kept.
    // Such a row is proposed without a SKU.
    const code = codeOf(name)
    // A code in use is left blank rather than proposed. If “Rice 5kg” is new but listed twice, the
    // first row gets RICE-5KG and the second gets none.
    const sku = taken.includes(plainCode(code)) ? '' : code
    taken.push(plainCode(code))
    return { name, sku, price, current_stock: '0' }
  })
  return {
    tool: 'create_products',
    preview: {
      title: `Create ${rows.length} product${rows.length === 1 ? '' : 's'}`,
      summary: 'From your list. Correct what is wrong before you confirm.',
      warnings: known.length
        ? [`Already in your catalogue: ${known.join(', ')}. Here they would become second products.`]
        : [],
      table: {
        columns: Object.keys(editable),
        rows: rows.map((row) => ({ Name: row.name, SKU: row.sku, Price: row.price, Stock: row.current_stock })),
        editable,
        indexes: rows.map((_, index) => index),
      },
    },
    carryOut: (call, chosen) => {
      // Merged before the check, since typed corrections have to pass it too, against the codes in
      // use at this moment.
      const wanted = confirmed(rows, editable, chosen)
      checkProducts(call.shop, wanted)
      return createRows(call, CREATE_PRODUCTS, wanted)
    },
  }
}

export interface OrderRow {
  customer_name: string
  customer_phone: string
  address: string
  /**
   * `product` holds a SKU, which `findSku` looks up.
   */
  items: { product: string; quantity: number }[]
}

/**
 * Shapes a row for the bulk call. Upazila, district and delivery charge all follow from the
 * address text, so they are worked out anew each time instead of being kept in the row: a
 * corrected address brings its own. An address that matches no location gives null for both ids.
 */
const orderCells = ({ shop }: Pick<Call, 'shop'>, { items, ...row }: OrderRow) => {
  const location = matchLocation(row.address)
  return {
    ...row,
    fulfillment_type: 'delivery',
    items,
    upazila_id: location?.upazila_id ?? null,
    district_id: location?.district_id ?? null,
    shipping: deliveryChargeTo(shop, location?.id ?? null),
  }
}

/** Refuses a list of orders that the shelves can't serve, before the first of them is taken. */
function checkGoods(shop: Shop, rows: OrderRow[]) {
  // Units are added up per SKU over all orders first. Two orders of 3 would each pass with 5 on
  // the shelf, though together they need 6.
  const wanted = new Map<string, number>()
  for (const { product, quantity } of rows.flatMap((row) => row.items)) {
    wanted.set(product, (wanted.get(product) ?? 0) + quantity)
  }
  for (const [sku, units] of wanted) {
    const found = findSku(shop, sku)
    const left = found && availableStock(shop, found.product_id, found.product_variant_id)
    // Only a number sets a limit. An unknown SKU, or goods for which `availableStock` gives no
    // number, pass this check.
    if (typeof left === 'number' && left < units)
      throw invalid(`Only ${left} of ${sku} are left. No order was created.`)
  }
}

/** An order as it is proposed, with what it costs now. */
function priced(call: Pick<Call, 'shop'>, row: OrderRow) {
  const { shop } = call
  const items = row.items.map(({ product, quantity }) => {
    const found = findSku(shop, product)
    if (!found) throw invalid(`I don’t know the product code ${product}. Check it, and ask me again.`)
    return orderLine(shop, { ...found, quantity })
  })
  const { shipping } = orderCells(call, row)
  // The total is worked out for the customer with this phone number, or for none when the number
  // isn't on record. That is why a corrected phone number may change it.
  const customer_id = customerByPhone(shop, row.customer_phone)?.id ?? null
  // These keys become the headings of the table; the first three match the keys of `editable`.
  return {
    Customer: row.customer_name,
    Phone: row.customer_phone,
    Address: row.address,
    Items: items.map((line) => `${line.quantity} × ${line.name}`).join(', '),
    Delivery: shipping,
    Total: newOrder(shop, { items, customer_id, delivery_charge: shipping }).total,
  }
}

export function createOrders(call: Call, rows: OrderRow[]): PreparedAction {
  const { shop } = call
  const editable = { Customer: 'customer_name', Phone: 'customer_phone', Address: 'address' }
  // An unknown product code throws here, so no proposal is made at all. The totals are kept, and
  // `carryOut` compares them with the prices of that moment.
  const shown = rows.map((row) => priced(call, row))
  const unplaced = rows.filter((row) => !orderCells(call, row).upazila_id)
  // The first order stands for the whole proposal when it is alone, and gives the column headings
  // when there are several. So `rows` must not be empty.
  const [only] = shown
  return {
    tool: rows.length === 1 ? 'create_order' : 'create_orders',
    preview: {
      title: rows.length === 1 ? `Create an order for ${only.Customer}` : `Create ${rows.length} orders`,
      warnings: unplaced.map(
        (row) => `The upazila in “${row.address}” is not clear. Check the address before you send it.`,
      ),
      ...(rows.length === 1
        ? {
            fields: Object.entries({
              ...only,
              Delivery: amountText(shop, only.Delivery),
              Total: amountText(shop, only.Total),
            }).map(field),
          }
        : {
            summary: 'Another phone number or address may change the total.',
            table: { columns: Object.keys(only), rows: shown, editable, indexes: rows.map((_, index) => index) },
          }),
    },
    carryOut: (own, chosen) => {
      for (const [index, row] of rows.entries()) {
        // A row that was left out may have a new price without stopping the others.
        if (chosen && !chosen.some((one) => one.index === index)) continue
        // Priced from the row as prepared, without corrections. A corrected address may change the
        // charge, as the summary says, and that must not count as a changed price.
        const { Customer, Total } = priced(own, row)
        if (Total !== shown[index].Total)
          throw invalid(`${Customer}’s order now costs ${amountText(shop, Total)}. Ask me again. Nothing was created.`)
      }
      const wanted = confirmed(rows, editable, chosen)
      // Looks at the chosen rows alone, so leaving out an order frees its goods for the rest.
      checkGoods(own.shop, wanted)
      return createRows(
        own,
        CREATE_ORDERS,
        wanted.map((row) => orderCells(own, row)),
      )
    },
  }
}

export function addStock(shop: Shop, sku: string, quantity: number): PreparedAction {
  const found = findSku(shop, sku)
  if (!found) throw invalid(`I don’t know the product code ${sku}. Check it, and ask me again.`)
  const product = products(shop).find(found.product_id)
  const variant = product.variants.find((one) => one.id === found.product_variant_id)
  // The code of a product with variants doesn't say which of them arrived, so the user is asked to
  // choose.
  if (product.variants.length > 0 && !variant) {
    const codes = product.variants.map((one) => one.sku).join(', ')
    throw invalid(`${product.name} comes in several variants. Tell me which: ${codes}.`)
  }
  const warehouse = warehouses(shop).find(defaultWarehouse(shop))
  // No number counts as 0 here, so 5 pieces are shown as “0 now, 5 afterwards”.
  const available = availableStock(shop, product.id, variant?.id) ?? 0
  return {
    tool: 'add_stock',
    preview: {
      title: `Add ${quantity} pcs to the stock`,
      fields: [
        { label: 'Product', value: [product.name, variant?.name].filter(Boolean).join('\n') },
        { label: 'Warehouse', value: warehouse.name },
        { label: 'Available', value: `${available} now, ${available + quantity} afterwards` },
      ],
    },
    // The warehouse was settled when the proposal was made, so the goods go to the one that was
    // shown even if the default has changed.
    carryOut: (call) => run(call, ADD_STOCK, { ...found, warehouse_id: warehouse.id, quantity }),
  }
}

export function cancelOrder(shop: Shop, order: OrderRecord): PreparedAction {
  const shown = showOrder(shop, order)
  const unverified = unverifiedOf(order)
  // `warnings` is a list from the start, even an empty one, because `offer` writes to that key of
  // this same preview. If it were missing here, the comparison in `carryOut` would find a
  // difference each time and refuse.
  const proposal: PreparedAction = {
    tool: 'cancel_order',
    preview: {
      title: `Cancel order ${order.order_number}`,
      warnings: [
        ...(order.tracking_number ? ['The parcel is already booked. Cancelling calls it back.'] : []),
        ...(unverified > 0
          ? [
              `${amountText(shop, unverified)} awaits verification. If it has arrived, send it back. Then reject it under Approvals.`,
            ]
          : []),
      ],
      fields: [
        {
          label: 'Customer',
          value: [displayName(shown), formatPhone(displayPhone(shown) ?? '')].filter(Boolean).join('\n'),
        },
        { label: 'Total', value: amountText(shop, order.total) },
        {
          label: 'Paid',
          value: amountText(shop, shown.paid) + (Number(shown.paid) > 0 ? '\nYou then owe it to the customer.' : ''),
        },
      ],
    },
    carryOut: (call) => {
      // The preview is built anew and compared as text, so a difference in anything shown, such as
      // the total, the amount paid or a booked parcel, refuses the cancellation. A fact that
      // should stop it has to appear in the preview.
      if (JSON.stringify(cancelOrder(shop, order).preview) !== JSON.stringify(proposal.preview))
        throw invalid(`${order.order_number} has changed meanwhile. Ask me again. Nothing was cancelled.`)
      return run(call, cancelling(order.id), { restock: true })
    },
  }
  return proposal
}
