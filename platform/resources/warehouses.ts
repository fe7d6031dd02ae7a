/*
 * Keeps the warehouses of a shop, with exactly one as the default. `check` guards creating and
 * editing, and `makeDefault` moves the flag once the record is stored. Deleting goes in a fixed
 * order: `whyNeeded` looks for a reason to refuse, `letGo` clears or moves what still points at
 * the warehouse, and only then is the record removed. Answers that return a warehouse go through
 * `show`, which adds totals worked out from the stock.
 */
import type { Warehouse } from '@/data/inventory/warehouses'
import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { matches } from '../core/query'
import { invalid, wrongField } from '../core/refusal'
import type { Shop } from '../core/world'
import { registers } from '../engines/counter/tills'
import { referenceOf } from '../engines/inventory/purchases'
import { moveStock } from '../engines/inventory/stock'
import { reservedOf, stockLines, unitsOf } from '../engines/inventory/stock-figures'
import { orders } from '../records/orders'
import { purchaseOrders } from '../records/purchases'
import { defaultWarehouse, products, stockRows, type WarehouseRecord, warehouses } from '../records/stock'
import { counts } from './cycle-counts'

const EMPTY: Omit<WarehouseRecord, 'id'> = {
  name: '',
  code: null,
  address: null,
  phone: null,
  manager_name: null,
  is_active: true,
  is_default: false,
}

/**
 * Goods that are out don't count as a SKU here, but the two totals are taken over all lines.
 */
function show(shop: Shop, warehouse: WarehouseRecord): Warehouse {
  const lines = stockLines(shop, (row) => row.warehouse_id === warehouse.id)
  return {
    ...warehouse,
    stock_totals: {
      sku_count: lines.filter((line) => !line.isOut).length,
      total_quantity: unitsOf(lines),
      total_reserved: reservedOf(lines),
    },
  }
}

/** Exactly one warehouse is the default. */
function makeDefault(shop: Shop, chosen: WarehouseRecord) {
  // Compares the objects themselves, so `chosen` must be the stored record. A copy would match
  // none and leave the shop without a default.
  for (const warehouse of warehouses(shop).all()) warehouse.is_default = warehouse === chosen
  // The default has to be active, so choosing a warehouse that was switched off switches it on.
  chosen.is_active = true
}

/**
 * Without `warehouse` this checks a new one. With it, a name missing from the body is taken from
 * the stored record, so an edit may leave it out.
 */
function check({ shop, body }: Call, warehouse?: WarehouseRecord) {
  if (!(body.name ?? warehouse?.name)?.trim()) throw wrongField('name', 'Type a name.')
  // The warehouse being edited is skipped as an object, not by id, which is why PUT hands over the
  // stored record and not its copy. Without a code in the body nothing can clash.
  const holder = warehouses(shop).first((one) => one !== warehouse && Boolean(body.code) && one.code === body.code)
  if (holder) throw wrongField('code', `${holder.name} has the code ${body.code} already.`)
  // The default can't be unset or switched off, only replaced by another, or the shop would be
  // left with none.
  if (warehouse?.is_default && (body.is_default === false || body.is_active === false)) {
    throw invalid('Make another warehouse the default first.')
  }
}

/**
 * The first open order or purchase that is to be served from, or delivered to, a warehouse. A purchase that came in part
 * can't be cancelled, and its rest may never come.
 */
function namedBy(shop: Shop, id: number) {
  // An order counts through its own warehouse or through a single stock line that draws on this
  // one.
  const order = orders(shop).first(
    (one) =>
      !one.archived_at &&
      ['draft', 'pending', 'processing'].includes(one.status) &&
      (one.warehouse_id === id || one.stock.some((line) => line.warehouse_id === id)),
  )
  const purchase = purchaseOrders(shop).first(
    (one) => one.warehouse_id === id && !['partially_received', 'received', 'cancelled'].includes(one.status),
  )
  // An order is named before a purchase; with neither, the result is undefined.
  return order ? `Order ${order.order_number}` : purchase && referenceOf(purchase)
}

/** Why a warehouse can't go yet. */
function whyNeeded(shop: Shop, { id, name }: WarehouseRecord) {
  // Gives the first reason as text, or false if nothing stands in the way. A row of 3 gives the
  // first text, a row of -2 the second, and only if all rows are 0 are orders and purchases looked
  // at.
  const rows = stockLines(shop, (row) => row.warehouse_id === id).map(({ row }) => row)
  if (rows.some((row) => row.quantity > 0)) return `${name} still has stock. Move it to another warehouse first.`
  if (rows.some((row) => row.quantity < 0)) return `${name} has sold more than it had. Adjust its stock to 0 first.`
  const waiting = namedBy(shop, id)
  if (waiting) return `${waiting} still names ${name}. Finish it first.`
  // Catches goods still reserved though `namedBy` found no open order or purchase.
  return rows.some((row) => row.reserved > 0) && `Orders still wait for goods of ${name}. Finish them first.`
}

/** Ends what was set up for a warehouse that is going: goods, deliveries and registers go on in the default one. */
function letGo(shop: Shop, { id, name }: WarehouseRecord) {
  const isHere = ({ warehouse_id }: { warehouse_id: number | null }) => warehouse_id === id
  // Goods that nobody counts any more can't be moved by hand.
  for (const row of stockRows(shop).where((one) => isHere(one) && one.quantity !== 0)) {
    const reason = `${name} was deleted`
    // Moves the opposite of what is there, so 7 is met by -7 and -2 by 2, and each row ends at 0.
    moveStock(shop, { ...row, type: 'adjustment', quantity: -row.quantity, reason, isRecorded: true, isHeld: true })
  }
  // Purchases that came in part are the only open ones that `namedBy` lets pass, so their rest
  // needs a new place.
  const rests = purchaseOrders(shop).where((one) => isHere(one) && one.status === 'partially_received')
  // The default is another warehouse here, since the route refuses to delete the default itself.
  for (const one of rests) one.warehouse_id = defaultWarehouse(shop) ?? one.warehouse_id
  for (const one of [...products(shop).where(isHere), ...registers(shop).where(isHere)]) one.warehouse_id = null
  // Only counts still under way are cancelled; the others keep their status.
  for (const count of counts(shop).where((one) => isHere(one) && one.status === 'counting')) count.status = 'cancelled'
}

const subject = ({ id, name }: WarehouseRecord) => ({ type: 'warehouse', id, label: name })

const WAREHOUSES = '/v1/inventory/warehouses'

export default define({
  begin: (shop) => void warehouses(shop).add({ ...EMPTY, name: 'Main warehouse', code: 'MAIN', is_default: true }),
  seed: (shop) => {
    const [main] = warehouses(shop).all()
    // Renames the warehouse that `begin` made, so that it keeps its id and stays the default.
    Object.assign(main, { name: 'Dhanmondi shop', code: 'DHN', address: 'House 12, Road 5, Dhanmondi, Dhaka' })
    warehouses(shop).add({
      ...EMPTY,
      name: 'Mirpur depot',
      code: 'MIR',
      address: 'Block C, Section 10, Mirpur, Dhaka',
      phone: '+8801700000044',
      manager_name: 'Shahidul Islam',
    })
  },
  routes: {
    [`GET ${WAREHOUSES}`]: ({ shop, query }) => {
      const all = warehouses(shop).all()
      const kpi = {
        total: all.length,
        active: all.filter((one) => one.is_active).length,
        default: all.find((one) => one.is_default)?.id,
      }
      // The search narrows the list only; the figures above are taken over all warehouses.
      const found = all.filter(({ name, code }) => matches(query.text('search'), name, code))
      return { data: found.map((one) => show(shop, one)), meta: { kpi } }
    },
    [`GET ${WAREHOUSES}/{id}`]: ({ shop, id }) => ({ data: show(shop, warehouses(shop).find(id)) }),
    [`POST ${WAREHOUSES}`]: (call) => {
      const { shop, body } = call
      check(call)
      const warehouse = warehouses(shop).add({ ...EMPTY, ...body })
      // A new warehouse sent as the default would stand beside the old one until this takes the
      // flag from the other.
      if (warehouse.is_default) makeDefault(shop, warehouse)
      trail(call, 'created', subject(warehouse), {}, body)
      return { data: show(shop, warehouse) }
    },
    [`PUT ${WAREHOUSES}/{id}`]: (call) => {
      const { shop, id, body } = call
      // This copy is for the trail, as the stored record is about to change.
      const before = { ...warehouses(shop).find(id) }
      check(call, warehouses(shop).find(id))
      const warehouse = warehouses(shop).change(id, body)
      if (warehouse.is_default) makeDefault(shop, warehouse)
      trail(call, 'updated', subject(warehouse), before, body)
      return { data: show(shop, warehouse) }
    },
    [`DELETE ${WAREHOUSES}/{id}`]: (call) => {
      const { shop, id } = call
      const warehouse = warehouses(shop).find(id)
      if (warehouse.is_default) throw invalid('The default warehouse cannot be deleted. Make another one the default.')
      const waiting = whyNeeded(shop, warehouse)
      if (waiting) throw invalid(waiting)
      // Must run before `remove`, while the rows, purchases and registers still point at an
      // existing warehouse.
      letGo(shop, warehouse)
      warehouses(shop).remove(id)
      trail(call, 'deleted', subject(warehouse))
    },
    [`POST ${WAREHOUSES}/{id}/set-default`]: (call) => {
      const { shop, id } = call
      const warehouse = warehouses(shop).find(id)
      makeDefault(shop, warehouse)
      trail(call, 'updated', subject(warehouse), { is_default: false }, { is_default: true })
      return { data: show(shop, warehouse) }
    },
  },
})
