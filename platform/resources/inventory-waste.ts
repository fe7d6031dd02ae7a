/*
 * Lists waste and what was restocked, adds both up, and books new entries. Reading goes through
 * entries, which picks waste and restock movements from the ledger by place and day; writing goes
 * through moving, with a body shape for each route. Waste lies below zero in the ledger, so the
 * answers turn signs round.
 */
import type { WasteInput } from '@/data/inventory/inventory'
import { withoutCosts } from '../core/costs'
import { define } from '../core/module'
import { cents, money, sum } from '../core/money'
import { paged, type Query, within } from '../core/query'
import * as s from '../core/shape'
import type { Shop } from '../core/world'
import { lostIn, type Restocking, restock } from '../engines/inventory/restocking'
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

const waste = s.body<WasteInput>({
  product_id: s.id,
  product_variant_id: s.maybe(s.id),
  warehouse_id: s.maybe(s.id),
  quantity: s.quantity,
  reason: s.maybe(s.text),
})

/**
 * Unlike in the waste body, product_id may be left out, and a waste movement can be named.
 */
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
      // The sign is dropped for the list, so it no longer tells waste from a restock.
      const show = (one: Movement) => ({ ...showMovement(shop, one), quantity: Math.abs(one.quantity) })
      return { ...answer, data: answer.data.map(show) }
    },
    [`GET ${WASTE}/stats`]: (call) => {
      const { shop, query } = call
      const found = entries(shop, query, query.text('from'), query.text('to'))
      const [wasted, restocked] = ['waste', 'restock'].map((type) => lostIn(found.filter((one) => one.type === type)))
      // Five wasted and two restocked at 100 cents each sum to -300, which is turned round into a
      // loss of 300 cents.
      const net_value = money(-sum(found.map((one) => cents(one.cost) * one.quantity)))
      // restocked is shown with its sign turned, but added to the net as it is: 5 wasted and -2
      // restocked are shown as 5 and 2 with a net of 3.
      const stats = { wasted, restocked: -restocked, net: wasted + restocked, net_value, count: found.length }
      return { data: withoutCosts(call, stats, ['net_value']) }
    },
    [`POST ${WASTE}`]: moving(waste, (shop, body) => adjustStock(shop, { ...body, type: 'waste' })),
    [`POST ${WASTE}/restock`]: moving(restocking, restock),
  },
})
