import type { WasteInput } from '@/data/inventory/inventory'
import { countOf } from '@/ui/format'
import { define } from '../core/module'
import { cents, money, sum } from '../core/money'
import { paged, type Query, within } from '../core/query'
import { wrongField } from '../core/refusal'
import * as s from '../core/shape'
import type { Shop } from '../core/world'
import { moveStock, takenFromLots } from '../engines/inventory/stock'
import { adjustStock } from '../engines/inventory/stock-adjustments'
import { byTime, placeFilter, showMovement } from '../engines/inventory/stock-answers'
import { moving } from '../engines/inventory/stock-trail'
import { type Movement, movements } from '../records/stock'

const isWaste = ({ type }: Movement) => type === 'waste' || type === 'restock'

function entries(shop: Shop, query: Query, from?: string, to?: string) {
  return movements(shop)
    .where(placeFilter(query))
    .filter((one) => isWaste(one) && within(shop.dayOf(one.created_at), from, to))
    .sort(byTime)
}

/** Units thrown away less those that were taken back. */
const lost = (some: Movement[]) => -some.reduce((total, { quantity }) => total + quantity, 0)

/** A restock names the entry that it takes back. */
const restockOf = ({ id }: Pick<Movement, 'id'>) => `WASTE-${id}`

type Restocking = Partial<WasteInput> & { waste_movement_id?: number; quantity: number }

function restock(shop: Shop, body: Restocking) {
  const entry = body.waste_movement_id ? movements(shop).find(body.waste_movement_id) : undefined
  const { product_id, product_variant_id = null, warehouse_id } = entry ?? body
  const ofRow = movements(shop).where(
    (one) =>
      isWaste(one) &&
      one.product_id === product_id &&
      one.product_variant_id === product_variant_id &&
      one.warehouse_id === warehouse_id,
  )
  const ofEntry = entry && ofRow.filter((one) => one === entry || one.reference === restockOf(entry))
  // What was taken back without naming this entry may have filled its lots already.
  const empty = new Map(takenFromLots(ofRow).map((lot) => [lot.id, lot.quantity]))
  const wanted = takenFromLots(ofEntry ?? ofRow)
  const most = Math.max(0, Math.min(lost(ofRow), ofEntry ? lost(ofEntry) : Number.POSITIVE_INFINITY))
  if (!(body.quantity > 0 && body.quantity <= most)) {
    const text = most ? `Between 1 and ${countOf(most, 'unit')} can be taken back.` : 'Nothing is left to take back.'
    throw wrongField('quantity', text)
  }
  return moveStock(shop, {
    product_id: product_id ?? 0,
    product_variant_id,
    warehouse_id,
    isRecorded: true,
    type: 'restock',
    quantity: body.quantity,
    reason: body.reason,
    reference: entry && restockOf(entry),
    cost: entry?.cost,
    lots: wanted.map(({ id, quantity }) => ({ id, quantity: Math.min(quantity, empty.get(id) ?? 0) })),
  })
}

const waste = s.body<WasteInput>({
  product_id: s.id,
  product_variant_id: s.maybe(s.id),
  warehouse_id: s.maybe(s.id),
  quantity: s.quantity,
  reason: s.maybe(s.text),
})

const restocking = s.body<Restocking>({
  product_id: s.maybe(s.id),
  product_variant_id: s.maybe(s.id),
  warehouse_id: s.maybe(s.id),
  waste_movement_id: s.maybe(s.id),
  quantity: s.quantity,
  reason: s.maybe(s.text),
})

const WASTE = '/v1/inventory/waste'

export default define({
  routes: {
    [`GET ${WASTE}`]: ({ shop, query }) => {
      const answer = paged(entries(shop, query, query.text('date_from'), query.text('date_to')), query)
      const show = (one: Movement) => ({ ...showMovement(shop, one), quantity: Math.abs(one.quantity) })
      return { ...answer, data: answer.data.map(show) }
    },
    [`GET ${WASTE}/stats`]: ({ shop, query }) => {
      const found = entries(shop, query, query.text('from'), query.text('to'))
      const [wasted, restocked] = ['waste', 'restock'].map((type) => lost(found.filter((one) => one.type === type)))
      const net_value = money(-sum(found.map((one) => cents(one.cost) * one.quantity)))
      return { data: { wasted, restocked: -restocked, net: wasted + restocked, net_value, count: found.length } }
    },
    [`POST ${WASTE}`]: moving(waste, (shop, body) => adjustStock(shop, { ...body, type: 'waste' })),
    [`POST ${WASTE}/restock`]: moving(restocking, restock),
  },
})
