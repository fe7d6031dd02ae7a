import type { Counted, CycleCount } from '@/data/inventory/cycle-counts'
import { trail } from '../core/activity'
import { addDays } from '../core/clock'
import { define } from '../core/module'
import { paged, within } from '../core/query'
import { invalid, wrongField } from '../core/refusal'
import * as s from '../core/shape'
import type { Shop } from '../core/world'
import { lostIn } from '../engines/inventory/restocking'
import { COUNTED, isCounted, shelves } from '../engines/inventory/shelves'
import { moveStock } from '../engines/inventory/stock'
import { heldBack, takeBack } from '../engines/orders/order-stock'
import { settings } from '../records/settings'
import {
  isAt,
  isSame,
  movements,
  namesOf,
  products,
  type StockKey,
  stockRows,
  warehouseName,
  warehouses,
} from '../records/stock'

interface CountedLine extends StockKey {
  id: number
  /** What had to lie there when it was counted; until then, when the count began. */
  system_qty: number
  counted_qty: number | null
  counted_at: string | null
}

interface CountRecord {
  id: number
  warehouse_id: number
  status: CycleCount['status']
  created_at: string
  completed_at: string | null
  items: CountedLine[]
}

export const counts = (shop: Shop) => shop.table<CountRecord>('cycle_counts', 'This count')

/** What is booked. A line that nobody has counted stays as it is. */
const varianceOf = ({ system_qty, counted_qty }: CountedLine) => (counted_qty ?? system_qty) - system_qty

const referenceOf = ({ id }: CountRecord) => `CC-${id}`

function show(shop: Shop, { warehouse_id, items, ...count }: CountRecord): CycleCount {
  return {
    ...count,
    reference_number: referenceOf({ warehouse_id, items, ...count }),
    warehouse: warehouseName(shop, warehouse_id),
    items_count: items.length,
  }
}

/** By name, so that the variants of a product are counted one after the other. */
const showWhole = (shop: Shop, count: CountRecord): CycleCount => ({
  ...show(shop, count),
  items: count.items
    .map((line) => ({
      id: line.id,
      product_id: line.product_id,
      ...namesOf(shop, line),
      system_qty: line.system_qty,
      counted_qty: line.counted_qty,
      variance: varianceOf(line),
    }))
    .sort((a, b) => a.product.name.localeCompare(b.product.name) || a.id - b.id),
})

function begin(shop: Shop, warehouse_id: number, at = shop.stamp()) {
  warehouses(shop).find(warehouse_id)
  const lying = shelves(shop)
  const held = heldBack(shop)
  const rows = stockRows(shop).where(
    (row) => row.warehouse_id === warehouse_id && products(shop).get(row.product_id)?.track_inventory === true,
  )
  return counts(shop).add({
    warehouse_id,
    status: 'counting',
    created_at: at,
    completed_at: null,
    items: rows
      .map((row) => ({ row, system_qty: lying(row) }))
      // Below zero lies what was sold here and fetched from elsewhere, and at zero what a buyer may have brought back.
      .filter(({ row, system_qty }) => system_qty !== 0 || held.some(({ line }) => isAt(line, row)))
      .map(({ row: { product_id, product_variant_id }, system_qty }) => ({
        id: shop.world.nextId('cycle_count_lines'),
        product_id,
        product_variant_id,
        warehouse_id,
        system_qty,
        counted_qty: null,
        counted_at: null,
      })),
  })
}

function checkOpen({ status }: CountRecord) {
  if (status !== 'counting') throw invalid(`This count is ${status} already.`)
}

function enter(shop: Shop, line: CountedLine, { counted_qty, seconds_ago = 0 }: Counted, lying = shelves(shop)) {
  const counted_at = new Date(shop.now().getTime() - seconds_ago * 1000).toISOString()
  Object.assign(line, { counted_qty, counted_at, system_qty: lying(line, counted_at) })
}

/** Lets the other open counts know what one has put right, so that none of them does so once more. */
function tellOthers(shop: Shop, count: CountRecord, line: CountedLine) {
  for (const other of counts(shop).where((one) => one !== count && one.status === 'counting')) {
    for (const same of other.items.filter((one) => isAt(one, line))) {
      same.system_qty += varianceOf(line)
      // Whoever counted last is right, whichever count is completed first.
      const isOlder = same.counted_at !== null && line.counted_at !== null && same.counted_at <= line.counted_at
      if (isOlder) same.system_qty = same.counted_qty ?? same.system_qty
    }
  }
}

interface Difference {
  quantity: number
  /** Of one unit; what the product costs now, unless told. */
  cost?: string
  isBooked?: boolean
}

/** What earlier counts found missing, the latest first, comes back as it went, whatever the product costs by now. */
function foundAgain(shop: Shop, line: CountedLine, quantity: number, isBooked: boolean): Difference[] {
  const missing: Difference[] = []
  const take = (wanted: number): Difference[] => {
    if (wanted === 0) return []
    const last = missing.pop()
    if (!last) return [{ quantity: wanted, isBooked }]
    const units = Math.min(wanted, last.quantity)
    if (last.quantity > units) missing.push({ ...last, quantity: last.quantity - units })
    return [{ ...last, quantity: units }, ...take(wanted - units)]
  }
  // It may have gone to another warehouse.
  const counted = movements(shop).where((one) => isCounted(one) && one.type === 'adjustment' && isSame(one, line))
  for (const { quantity, cost, is_booked } of counted) {
    if (quantity < 0) missing.push({ quantity: -quantity, cost, isBooked: is_booked })
    else take(quantity)
  }
  return take(quantity)
}

/** Books what was counted by its difference, so that what was sold before and after it stays right. */
function complete(shop: Shop, count: CountRecord, at = shop.stamp()) {
  checkOpen(count)
  const isBooked = settings(shop).auto_sync_accounting
  for (const line of count.items) {
    const { product_id, product_variant_id, warehouse_id, counted_at } = line
    const quantity = varianceOf(line)
    if (counted_at !== null) tellOthers(shop, count, line)
    if (!quantity) continue
    const found = { product_id, product_variant_id, warehouse_id, reason: COUNTED, at }
    const rest = quantity + lostIn(takeBack(shop, { ...found, quantity }))
    for (const part of quantity > 0 ? foundAgain(shop, line, rest, isBooked) : [{ quantity, isBooked }]) {
      moveStock(shop, {
        ...found,
        type: 'adjustment',
        reference: referenceOf(count),
        isRecorded: true,
        allowNegative: true,
        ...part,
      })
    }
  }
  Object.assign(count, { status: 'completed', completed_at: at })
}

const COUNTS = '/v1/inventory/cycle-counts'

const countedBody = s.body({
  items: s.list(
    s.body<Counted>({
      id: s.id,
      counted_qty: s.number('Type what you counted, 0 or more.'),
      seconds_ago: s.maybe(s.number('Say how long ago.')),
    }),
  ),
})

export default define({
  after: ['inventory'],
  seed: (shop) => {
    const [main, depot] = warehouses(shop).all()
    const at = `${addDays(shop.today(), -35)}T05:00:00.000Z`
    const done = begin(shop, depot.id, at)
    for (const [index, line] of done.items.entries()) {
      Object.assign(line, { counted_qty: line.system_qty - (index % 9 === 4 ? 1 : 0), counted_at: at })
    }
    complete(shop, done, at)
    const open = begin(shop, main.id)
    for (const line of open.items.slice(0, 6)) enter(shop, line, { id: line.id, counted_qty: line.system_qty })
  },
  routes: {
    [`GET ${COUNTS}`]: ({ shop, query }) => {
      const found = counts(shop)
        .newest()
        .filter((one) => within(shop.dayOf(one.created_at), query.text('date_from'), query.text('date_to')))
      const answer = paged(found, query)
      return { ...answer, data: answer.data.map((one) => show(shop, one)) }
    },
    [`GET ${COUNTS}/{id}`]: ({ shop, id }) => ({ data: showWhole(shop, counts(shop).find(id)) }),
    [`POST ${COUNTS}`]: (call) => {
      const count = begin(call.shop, call.body.warehouse_id)
      trail(call, 'created', { type: 'cycle_count', id: count.id, label: referenceOf(count) }, {}, call.body)
      return { data: showWhole(call.shop, count) }
    },
    [`POST ${COUNTS}/{id}/counts`]: (call) => {
      const { shop, id } = call
      const count = counts(shop).find(id)
      checkOpen(count)
      const lying = shelves(shop)
      for (const counted of call.read(countedBody).items) {
        const line = count.items.find((one) => one.id === counted.id)
        if (!line) throw invalid('This line is not part of the count.')
        if (!Number.isInteger(counted.counted_qty) || counted.counted_qty < 0) {
          throw wrongField('items', 'Type what you counted, 0 or more.')
        }
        enter(shop, line, counted, lying)
      }
      // People count all day. Whoever goes on compares with what is there by now.
      for (const line of count.items) if (line.counted_at === null) line.system_qty = lying(line)
      return { data: showWhole(shop, count) }
    },
    [`POST ${COUNTS}/{id}/complete`]: (call) => {
      const count = counts(call.shop).find(call.id)
      complete(call.shop, count)
      const subject = { type: 'cycle_count', id: count.id, label: referenceOf(count) }
      trail(call, 'updated', subject, { status: 'counting' }, { status: 'completed' })
      return { data: showWhole(call.shop, count) }
    },
  },
})
