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
  const best = areas.find((one) => one.id === named?.id) ?? areas[0]
  return areas.map((one) => ({ id: one.id, name: one.name, suggested: one === best }))
}

const LEVEL = { area: 'area', upazila: 'zone', district: 'city' } as const

/** The service's own area for a place: the one that somebody chose, else the place itself where it is exact enough. */
export function resolveArea(
  shop: Shop,
  provider: CourierProvider,
  place: Location,
): DispatchPreflightRow['resolved_courier_location'] {
  const match = courierMatches(shop).first((one) => one.provider === provider && one.location_id === place.id)
  const chosen = getLocation(match?.courier_location_id)
  const area = chosen ?? (isExact(provider, place) ? place : null)
  return area && { name: area.name, level: LEVEL[area.type], path: area.path, source: chosen ? 'override' : 'auto' }
}

/** Remembers which area of a service stands for a place. */
export function chooseArea(shop: Shop, provider: CourierProvider, location_id: number, courier_location_id: number) {
  const known = courierMatches(shop).first((one) => one.provider === provider && one.location_id === location_id)
  if (known) Object.assign(known, { courier_location_id, confirmed_count: known.confirmed_count + 1 })
  else courierMatches(shop).add({ provider, location_id, courier_location_id, confirmed_count: 1 })
}
