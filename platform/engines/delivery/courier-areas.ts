import type { CourierProvider } from '@/data/delivery/delivery-couriers'
import type { CourierArea, DispatchPreflightRow } from '@/data/delivery/dispatch'
import type { Location } from '@/data/delivery/locations'
import type { Shop } from '../../core/world'
import { courierMatches } from '../../records/delivery'
import { getLocation, levelsOf, locations, matchLocation } from '../../records/locations'

/** How many levels of a place a service has to know: one needs the area itself. */
const LEVELS_NEEDED: Record<CourierProvider, number> = { steadfast: 1, pathao: 2, carrybee: 2, redx: 3 }

const within = (place: Location) => locations.filter((one) => one !== place && levelsOf(one).includes(place.id))

const isExact = (provider: CourierProvider, place: Location) =>
  levelsOf(place).length >= LEVELS_NEEDED[provider] || within(place).length === 0

/** The areas that a service offers for a place, the one that the address names marked. */
export function courierAreas(provider: CourierProvider, place: Location, address: string | null): CourierArea[] {
  const areas = [place, ...within(place)].filter((one) => isExact(provider, one))
  const named = matchLocation(`${address}, ${place.path}`)
  return areas.map((one) => ({ id: one.id, name: one.name, suggested: one.id === named?.id }))
}

const LEVEL = { area: 'area', upazila: 'zone', district: 'city' } as const

/** What was chosen for an order itself. It holds as long as the order goes there by that service. */
const ownAreas = (shop: Shop) => shop.value('courier-areas', () => new Map<string, number>())
const ownKey = (orderId: number, provider: CourierProvider, place: Location) => `${orderId} ${provider} ${place.id}`

/**
 * The service's own area for an order to a place: the one that somebody chose for it, else for an earlier order, else the
 * place itself where it is exact enough.
 */
export function resolveArea(
  shop: Shop,
  orderId: number,
  provider: CourierProvider,
  place: Location,
): DispatchPreflightRow['resolved_courier_location'] {
  // A whole district has many areas: what was right for one address says nothing about the next.
  const match =
    place.type === 'district'
      ? undefined
      : courierMatches(shop).first((one) => one.provider === provider && one.location_id === place.id)
  const chosen = getLocation(ownAreas(shop).get(ownKey(orderId, provider, place)) ?? match?.courier_location_id)
  const area = chosen ?? (isExact(provider, place) ? place : null)
  return area && { name: area.name, level: LEVEL[area.type], path: area.path, source: chosen ? 'override' : 'auto' }
}

/** Sends an order to an area of a service, and remembers it for the next ones to the same place. */
export function chooseArea(
  shop: Shop,
  orderId: number,
  provider: CourierProvider,
  place: Location,
  courier_location_id: number,
) {
  const location_id = place.id
  ownAreas(shop).set(ownKey(orderId, provider, place), courier_location_id)
  if (place.type === 'district') return
  const known = courierMatches(shop).first((one) => one.provider === provider && one.location_id === location_id)
  if (known) Object.assign(known, { courier_location_id, confirmed_count: known.confirmed_count + 1 })
  else courierMatches(shop).add({ provider, location_id, courier_location_id, confirmed_count: 1 })
}
