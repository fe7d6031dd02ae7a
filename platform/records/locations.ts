import type { Location } from '@/data/delivery/locations'
import { wrongField } from '../core/refusal'
import { PLACES } from './places'

interface Place {
  location: Location
  /** The name in both scripts and its older spelling, as `plain` writes them. */
  names: string[]
}

/** A text as names are looked for in it: lower case, words apart by single spaces. */
const plain = (text: string) =>
  ` ${text
    .normalize()
    .toLowerCase()
    .replaceAll(/[^\p{L}\p{M}\p{N}']+/gu, ' ')
    .trim()}`

/** Five towns got new spellings, and most people still write the older ones. */
const OLDER: Record<string, string> = {
  Barishal: 'Barisal',
  Bogura: 'Bogra',
  Chattogram: 'Chittagong',
  Cumilla: 'Comilla',
  Jashore: 'Jessore',
}

export const inOlderSpelling = (text: string) => text.replace(/\w+/g, (word) => OLDER[word] ?? word)

/** Reads "Dhanmondi ধানমন্ডি (Jigatola জিগাতলা/Shankar শংকর)": the name in both scripts and what lies within. */
function read(text: string) {
  const [, name, bengali, within] = /^(.+?)\s+([\u0980-\u09FF][^(]*?)(?:\s*\((.*)\))?$/.exec(text.trim()) ?? []
  return { name, names: [name, inOlderSpelling(name), bengali].map(plain), within: within?.split('/') ?? [] }
}

/** Every place behind the one that it lies in. */
const places: Place[] = PLACES.trim()
  .split('\n')
  .flatMap((line, index) => {
    const [first, upazilas] = line.split(': ')
    const district = read(first)
    const district_id = index + 1
    const top = { district: district.name, district_id }
    return [
      place(
        { ...top, id: district_id, type: 'district', path: district.name, upazila: null, upazila_id: null },
        district,
      ),
      ...upazilas.split(', ').flatMap((text, number) => {
        const upazila = read(text)
        const upazila_id = district_id * 100 + number + 1
        const middle = { ...top, upazila: upazila.name, upazila_id }
        const path = `${upazila.name}, ${district.name}`
        return [
          place({ ...middle, id: upazila_id, type: 'upazila', path }, upazila),
          ...upazila.within.map((within, last) => {
            const area = read(within)
            return place(
              { ...middle, id: upazila_id * 100 + last + 1, type: 'area', path: `${area.name}, ${path}` },
              area,
            )
          }),
        ]
      }),
    ]
  })

function place(location: Omit<Location, 'name'>, { name, names }: { name: string; names: string[] }): Place {
  return { location: { name, ...location }, names }
}

const byId = new Map(places.map((one) => [one.location.id, one]))

export const locations = places.map((one) => one.location)

export const getLocation = (id: number | string | null | undefined) => byId.get(Number(id))?.location ?? null

/** A place and those that it lies in, the largest first. */
export const levelsOf = ({ id, district_id, upazila_id }: Location) => [...new Set([district_id, upazila_id ?? id, id])]

const matches = new Map<string, Location | null>()

/** The place that an address names: the one of whose levels the text holds most, and then the larger one. */
export function matchLocation(text: string): Location | null {
  const known = matches.get(text)
  if (known !== undefined) return known
  const words = plain(text)
  const named = places.filter(({ names }) => names.some((name) => words.includes(name))).map((one) => one.location)
  const rank = (location: Location) => {
    const levels = levelsOf(location)
    return levels.filter((id) => named.some((one) => one.id === id)).length * 10 - levels.length
  }
  const best = named.sort((a, b) => rank(b) - rank(a))[0] ?? null
  matches.set(text, best)
  return best
}

interface RowPlace {
  district_id?: unknown
  upazila_id?: unknown
  district?: unknown
  /** The upazila's name. */
  city?: unknown
}

const text = (value: unknown) => String(value ?? '').trim()

/** The place that a row of an import names, by ids or by names; null when it names none. */
export function rowLocation(row: RowPlace): Location | null {
  const known = getLocation(text(row.upazila_id)) ?? getLocation(text(row.district_id))
  if (known) return known
  const find = (name: string, type: Location['type'], within?: Location) =>
    places.find(
      ({ location, names }) =>
        location.type === type && names.includes(plain(name)) && (!within || location.district_id === within.id),
    )?.location

  if (!text(row.district)) return null
  const district = find(text(row.district), 'district')
  if (!district) throw wrongField('district', `There is no district "${text(row.district)}".`)
  if (!text(row.city)) return district
  const upazila = find(text(row.city), 'upazila', district)
  if (!upazila) throw wrongField('city', `There is no upazila "${text(row.city)}" in ${district.name}.`)
  return upazila
}
