import type { ZoneDraft } from '@/data/delivery/zone-drafts'
import type { ShippingZone } from '@/data/delivery/zones'
import { toMoney, toNumber } from '@/lib/money'
import type { Place } from './zone-places'

/** A delivery charge in the form. One that was taken away is remembered until the server has deleted it. */
export interface ChargeRow {
  key: string
  id?: number
  name: string
  cost: string
  is_active: boolean
  isRemoved: boolean
}

export const newCharge = (name = ''): ChargeRow => ({
  key: crypto.randomUUID(),
  name,
  cost: '',
  is_active: true,
  isRemoved: false,
})

/** What the form of a zone holds. */
export interface ZoneValues {
  key: string
  name: string
  places: Place[]
  /** Locations that another zone gives up for this one. */
  moved: number[]
  courier_id: number | null
  charges: ChargeRow[]
  is_active: boolean
}

/** All that it covers, also where the server doesn't say what a location is called: a save would take it away. */
const placesOf = ({ location_ids, locations }: ShippingZone): Place[] => [
  ...locations,
  ...location_ids
    .filter((id) => !locations.some((one) => one.id === id))
    .map((id): Place => ({ id, path: `#${id}`, type: 'area' })),
]

export const zoneValues = (zone?: ShippingZone): ZoneValues => ({
  key: crypto.randomUUID(),
  name: zone?.name ?? '',
  places: zone ? placesOf(zone) : [],
  moved: [],
  courier_id: zone?.courier_id ?? null,
  charges: zone
    ? zone.methods.map((method) => ({
        ...method,
        key: crypto.randomUUID(),
        cost: toMoney(method.cost),
        isRemoved: false,
      }))
    : [newCharge('Standard')],
  is_active: zone?.is_active ?? true,
})

/** A row without any text stands for no charge. */
const isKept = ({ name, cost, isRemoved }: ChargeRow) => !isRemoved && (name.trim() !== '' || cost !== '')

/** The first thing that keeps a zone from being saved. */
export function zoneProblem({ name, charges }: ZoneValues) {
  if (!name.trim()) return 'Zone name is required'
  for (const charge of charges.filter(isKept)) {
    if (!charge.name.trim()) return 'Each delivery charge needs a name'
    const cost = Number(charge.cost)
    if (charge.cost.trim() === '' || !(cost >= 0)) return `Enter a valid cost for "${charge.name.trim()}"`
  }
}

/** The values as they are saved. */
export function zoneDraft({ key, name, places, moved, courier_id, charges, is_active }: ZoneValues, id?: number) {
  const location_ids = places.map((place) => place.id)
  const draft: ZoneDraft = {
    key,
    id,
    zone: { name: name.trim(), location_ids, is_active, courier_id },
    charges: charges.filter(isKept).map(({ isRemoved: _, ...charge }) => ({
      ...charge,
      name: charge.name.trim(),
      cost: toNumber(charge.cost),
    })),
    removed: charges.filter((charge) => !isKept(charge)),
    // One that was taken out again stays where it was.
    moved: moved.filter((place) => location_ids.includes(place)),
  }
  return draft
}
