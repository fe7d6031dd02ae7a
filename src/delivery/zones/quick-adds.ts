/*
 * Builds the presets of the quick-add menu from the districts that the caller has loaded. Each
 * preset says what to add and what to drop, and the caller merges that into its own choice. The
 * country-wide presets split the list at Dhaka district, while those for divisions match district
 * names against a fixed table. Names are compared by their letters alone, so that spacing and
 * punctuation don't matter.
 */
import type { Location } from '@/data/delivery/locations'

/** The districts of each division, in all spellings that are in use. */
const DIVISION_DISTRICTS: Record<string, string[]> = {
  Barishal: ['Barguna', 'Barishal', 'Barisal', 'Bhola', 'Jhalokati', 'Jhalokathi', 'Patuakhali', 'Pirojpur'],
  Chattogram: [
    'Bandarban',
    'Brahmanbaria',
    'B. Baria',
    'Chandpur',
    'Chattogram',
    'Chittagong',
    'Cumilla',
    'Comilla',
    "Cox's Bazar",
    'Feni',
    'Khagrachhari',
    'Khagrachari',
    'Lakshmipur',
    'Noakhali',
    'Rangamati',
  ],
  Dhaka: [
    'Dhaka',
    'Faridpur',
    'Gazipur',
    'Gopalganj',
    'Gopalgonj',
    'Kishoreganj',
    'Madaripur',
    'Manikganj',
    'Munshiganj',
    'Munsiganj',
    'Narayanganj',
    'Narsingdi',
    'Narshingdi',
    'Rajbari',
    'Shariatpur',
    'Tangail',
  ],
  Khulna: [
    'Bagerhat',
    'Chuadanga',
    'Jashore',
    'Jessore',
    'Jhenaidah',
    'Jhenidah',
    'Khulna',
    'Kushtia',
    'Magura',
    'Meherpur',
    'Narail',
    'Satkhira',
  ],
  Mymensingh: ['Jamalpur', 'Mymensingh', 'Netrokona', 'Netrakona', 'Sherpur'],
  Rajshahi: [
    'Bogura',
    'Bogra',
    'Chapainawabganj',
    'Chapai Nawabganj',
    'Joypurhat',
    'Naogaon',
    'Natore',
    'Pabna',
    'Rajshahi',
    'Sirajganj',
  ],
  Rangpur: ['Dinajpur', 'Gaibandha', 'Kurigram', 'Lalmonirhat', 'Nilphamari', 'Panchagarh', 'Rangpur', 'Thakurgaon'],
  Sylhet: ['Habiganj', 'Moulvibazar', 'Maulvibazar', 'Sunamganj', 'Sylhet'],
}

/**
 * "Cox's Bazar" becomes "coxsbazar", and "Chapai Nawabganj" becomes the same as "Chapainawabganj".
 * A different spelling, such as Jessore for Jashore, still needs its own entry in the table.
 */
const lettersOf = (name: string) => name.toLowerCase().replace(/[^a-z]/g, '')

/** Many districts at one press. */
export interface QuickAdd {
  label: string
  add: Location[]
  /** Districts that leave the choice. */
  drop: Location[]
  /**
   * False disables the menu entry.
   */
  isPossible: boolean
}

export function quickAdds(districts: Location[]): { whole: QuickAdd[]; divisions: QuickAdd[] } {
  // Means the district, not the division: Gazipur, for one, counts as outside.
  const dhaka = districts.filter(({ name }) => name.trim().toLowerCase() === 'dhaka')
  const others = districts.filter((one) => !dhaka.includes(one))
  // Without Dhaka in the list, "Inside Dhaka" would add nothing and still drop every other
  // district.
  const hasDhaka = dhaka.length > 0
  const count = (list: Location[]) => `(${list.length} districts)`
  // Filters the loaded districts, not the names in the table, so two spellings of one district
  // don't count it twice.
  const inDivision = (names: string[]) => {
    const known = new Set(names.map(lettersOf))
    return districts.filter(({ name }) => known.has(lettersOf(name)))
  }
  return {
    whole: [
      { label: 'Inside Dhaka (Dhaka district)', add: dhaka, drop: others, isPossible: hasDhaka },
      { label: `Outside Dhaka ${count(others)}`, add: others, drop: dhaka, isPossible: hasDhaka },
      { label: `All of Bangladesh ${count(districts)}`, add: districts, drop: [], isPossible: true },
    ],
    divisions: Object.entries(DIVISION_DISTRICTS).map(([division, names]) => {
      // Sylhet has five spellings in the table for four districts. With each of these loaded once,
      // the label reads "Sylhet Division (4 districts)".
      const add = inDivision(names)
      return { label: `${division} Division ${count(add)}`, add, drop: [], isPossible: add.length > 0 }
    }),
  }
}
