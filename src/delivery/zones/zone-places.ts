import type { Location } from '@/data/delivery/locations'
import type { ShippingZone } from '@/data/delivery/zones'

/** A location as a zone holds it. */
export type Place = Pick<Location, 'id' | 'path' | 'type'>

/** Locations that another zone covers, and that would move to this one. */
export interface Clash {
  /** All that would then be chosen. */
  proposed: Place[]
  places: Place[]
  owners: ShippingZone[]
}

const holds = (zone: ShippingZone, place: Place) => zone.location_ids.includes(place.id)

/** What stands in the way of a new choice, if anything does. Only the same location clashes, not one inside the other. */
export function findClash(proposed: Place[], chosen: Place[], others: ShippingZone[]): Clash | undefined {
  const added = proposed.filter((place) => !chosen.some(({ id }) => id === place.id))
  const owners = others.filter((zone) => added.some((place) => holds(zone, place)))
  const places = added.filter((place) => owners.some((zone) => holds(zone, place)))
  return places.length > 0 ? { proposed, places, owners } : undefined
}

const SHOWN = 3

/** The first few locations, and how many there are besides. */
export function listPlaces(places: Pick<Place, 'path'>[]) {
  const shown = places
    .slice(0, SHOWN)
    .map(({ path }) => path)
    .join(', ')
  return places.length > SHOWN ? `${shown} +${places.length - SHOWN} more` : shown
}

export const clashText = ({ places, owners }: Clash) =>
  `${listPlaces(places)} already ${places.length === 1 ? 'belongs' : 'belong'} to ${owners
    .map(({ name }) => name)
    .join(', ')}. Move here and remove from there? Nothing changes in the other zone until you save this one.`
