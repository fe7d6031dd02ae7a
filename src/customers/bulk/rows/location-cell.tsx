import type { BulkCells } from '@/data/bulk-entry'
import { type Location, useLocationSearch } from '@/data/delivery'
import { fold } from '@/ui/fold'
import { LocationCascade } from '@/ui/picker/location-cascade'

/** Stands for a place that is known by its name only. */
const UNKNOWN = -1

const idOf = (id: string, name: string) => (id ? Number(id) : name ? UNKNOWN : null)

/** The district and upazila of a row. Files name them; whoever picks them here writes their ids as well. */
export function LocationCell({ cells, onChange }: { cells: BulkCells; onChange: (changes: BulkCells) => void }) {
  const text = (key: string) => String(cells[key] ?? '')
  const [district, city] = [text('district'), text('city')]
  const name = text('district_id') ? '' : district.trim()
  // Without a name this is the list that the picker reads anyway.
  const found = useLocationSearch(name, 'district').data?.data
  const match = name ? found?.find((one) => fold(one.name) === fold(name)) : undefined
  const districtId = match?.id ?? idOf(text('district_id'), district)
  const upazilaId = idOf(text('upazila_id'), city)

  const pick = (place: Location | null) =>
    onChange({
      district_id: String(place?.district_id ?? ''),
      upazila_id: String(place?.upazila_id ?? ''),
      district: place?.district ?? '',
      city: place?.upazila ?? '',
    })

  const shown = upazilaId === null ? district : city
  const location: Location | null =
    districtId === null
      ? null
      : {
          id: upazilaId ?? districtId,
          type: upazilaId === null ? 'district' : 'upazila',
          name: shown,
          path: shown,
          district,
          upazila: upazilaId === null ? null : city,
          district_id: districtId,
          upazila_id: upazilaId,
        }
  return (
    <LocationCascade
      location={location}
      onChange={pick}
      showArea={false}
      className="[&_label]:font-normal [&_label]:text-muted-text"
    />
  )
}
