/*
 * Lists the stock lots of a shop and takes goods out of them by transfer, write-off or return to
 * the supplier. Both lists go through one filter, one as pages and one sorted into expiry buckets.
 * The three changes find the lot, settle how many units are meant, and then move stock inside
 * trailStock, so that the change is recorded with the product. A return also settles the purchase
 * afterwards.
 */
import type { ExpiringLots } from '@/data/inventory/inventory'
import { countOf } from '@/lib/count-of'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { paged, type Query } from '../core/query'
import { invalid, wrongField } from '../core/refusal'
import * as s from '../core/shape'
import type { Shop } from '../core/world'
import { settlePurchase } from '../engines/books/entry-payments'
import { returnToSupplier } from '../engines/inventory/purchases'
import { moveStock } from '../engines/inventory/stock'
import { placeFilter, showLot } from '../engines/inventory/stock-answers'
import { trailStock } from '../engines/inventory/stock-trail'
import { transferLot } from '../engines/inventory/stock-transfers'
import { byExpiry, type LotRecord, lots, products, warehouses } from '../records/stock'

/**
 * Leaves out empty lots and lots whose product is not found. The first date counts and the last
 * does not: after 2025-01-01 and before 2025-02-01 gives January. Once either bound is set, lots
 * without an expiry date drop out.
 */
function wanted(shop: Shop, query: Query) {
  // query.text is handed over bare, so it must work without `this`, and map passes it the index as
  // well.
  const [after, before] = ['expiring_after', 'expiring_before'].map(query.text)
  return lots(shop)
    .where(placeFilter(query))
    .filter((lot) => lot.quantity > 0 && products(shop).get(lot.product_id))
    .filter(({ expiry_date }) => !after || (expiry_date !== null && expiry_date >= after))
    .filter(({ expiry_date }) => !before || (expiry_date !== null && expiry_date < before))
    .sort(byExpiry)
    .map((lot) => showLot(shop, lot))
}

const units = s.body({ quantity: s.maybe(s.quantity) })
const move = s.body({ to_warehouse_id: s.id })

/** How much of the lot is meant: all of it, unless told. */
function unitsOf(call: Call, lot: LotRecord) {
  // For a lot of 12, nothing sent means 12 and 5 means 5, while 13 is refused with what the lot
  // holds and 2.5 as not whole. An empty lot is refused too, since its 0 is not above zero.
  const { quantity = lot.quantity } = call.read(units)
  const isWhole = Number.isInteger(quantity) && quantity > 0
  if (isWhole && quantity <= lot.quantity) return quantity
  const text = isWhole ? `This lot holds ${countOf(lot.quantity, 'unit')}.` : 'Type a whole quantity.'
  throw wrongField('quantity', text)
}

/** What goes back to its supplier is not owed for, and what had been paid for it pays for something else. */
function sendBack(shop: Shop, lot: LotRecord, quantity: number) {
  const order = returnToSupplier(shop, lot, quantity)
  // Without a purchase order behind the lot there is nothing to settle.
  if (order) settlePurchase(shop, order)
}

/** Takes goods out of a lot and off the shelf. */
const takingOut = (type: 'waste' | 'out', reason: string, after?: typeof sendBack) => (call: Call) => {
  const { shop, id } = call
  const lot = lots(shop).find(id)
  const quantity = unitsOf(call, lot)
  // The movement carries the units as a negative and the lot entry as a positive: writing off 3
  // gives -3 and { id, quantity: 3 }.
  trailStock(call, lot.product_id, () =>
    moveStock(shop, { ...lot, isRecorded: true, type, quantity: -quantity, reason, lots: [{ id, quantity }] }),
  )
  // Runs once the stock has moved; only the supplier return hands in such a step.
  after?.(shop, lot, quantity)
  return { data: showLot(shop, lot) }
}

function transfer(call: Call) {
  const { shop, id } = call
  const lot = lots(shop).find(id)
  const quantity = unitsOf(call, lot)
  // The body is read a second time with another shape, so a wrong quantity is refused before a
  // wrong warehouse.
  const target = warehouses(shop).find(call.read(move).to_warehouse_id)
  if (target.id === lot.warehouse_id) throw invalid('This lot is there already.')
  const arrived = trailStock(call, lot.product_id, () => transferLot(shop, lot, target.id, quantity))
  return { data: showLot(shop, arrived) }
}

const INVENTORY = '/v1/inventory'

export default define({
  routes: {
    [`GET ${INVENTORY}/lots`]: ({ shop, query }) => paged(wanted(shop, query), query),
    [`GET ${INVENTORY}/expiry`]: ({ shop, query }) => {
      // This answer is not paged, and lots in a bucket other than these three are left out of it.
      const found = wanted(shop, query)
      const inBucket = (bucket: keyof ExpiringLots) => found.filter((lot) => lot.bucket === bucket)
      return {
        data: {
          expired: inBucket('expired'),
          expiring_7: inBucket('expiring_7'),
          expiring_30: inBucket('expiring_30'),
        },
      }
    },
    [`POST ${INVENTORY}/lots/{id}/transfer`]: transfer,
    [`POST ${INVENTORY}/lots/{id}/write-off`]: takingOut('waste', 'Lot written off'),
    [`POST ${INVENTORY}/lots/{id}/return-supplier`]: takingOut('out', 'Returned to the supplier', sendBack),
  },
})
