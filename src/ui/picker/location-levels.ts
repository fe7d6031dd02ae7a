import type { Location } from '@/data/delivery/locations'

/** The district of any place, built from what the place knows about it. */
export function districtOf(location: Location | null): Location | null {
  if (!location?.district_id || !location.district) return null
  const { district_id: id, district: name } = location
  return { id, name, type: 'district', path: name, district: name, upazila: null, district_id: id, upazila_id: null }
}

/** The upazila of a place at or below that level. */
export function upazilaOf(location: Location | null): Location | null {
  if (!location?.upazila_id || !location.upazila) return null
  const { upazila_id: id, upazila: name } = location
  return { ...location, id, name, type: 'upazila', path: name }
}

export const optionOf = ({ id, name }: Location) => ({ value: String(id), label: name })

/** The chosen place comes first while its list has not arrived. */
export function optionsOf(found: Location[] = [], chosen: Location | null) {
  const places = chosen && !found.some((place) => place.id === chosen.id) ? [chosen, ...found] : found
  return places.map(optionOf)
}
