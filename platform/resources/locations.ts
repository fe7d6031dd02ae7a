/*
 * Looks up delivery places from one fixed list, either as a filtered search or by matching a typed
 * address. The public and the signed routes share the same search, and the AI route gives the same
 * match as the plain one but charges the shop's wallet first.
 */
import type { Location } from '@/data/delivery/locations'
import { define } from '../core/module'
import { matches, type Query } from '../core/query'
import { spendOnAi } from '../engines/billing/wallet'
import { inOlderSpelling, locations, matchLocation } from '../records/locations'

const MOST = 50
const AI_PRICE = 0.2

/** The level right above a place. */
const parentOf = ({ type, district_id, upazila_id }: Location) => (type === 'area' ? upazila_id : district_id)

function search(query: Query) {
  const type = query.text('type')
  // A place is never listed under itself, even where the id of the level above equals its own.
  const parent = query.number('parent_id')
  const found = locations.filter(
    (one) =>
      (!type || one.type === type) &&
      (parent === undefined || (one.id !== parent && parentOf(one) === parent)) &&
      matches(query.text('q'), one.name, one.path, inOlderSpelling(one.path)),
  )
  // A search without a type can run over all levels, so it is cut to 50; a list of one type comes
  // whole.
  return { data: type ? found : found.slice(0, MOST) }
}

export default define({
  open: { 'GET /v1/public/locations': ({ query }) => search(query) },
  routes: {
    'GET /v1/delivery/locations': ({ query }) => search(query),
    'GET /v1/delivery/match-location': ({ query }) => ({ data: matchLocation(query.text('text') ?? '') }),
    'GET /v1/delivery/match-location/ai': (call) => {
      const address = call.query.text('text') ?? ''
      // The charge comes before the match, so an address that matches nothing costs the same.
      spendOnAi(call, { amount: AI_PRICE, label: 'Address search', meta: { address } })
      return { data: matchLocation(address) }
    },
  },
})
