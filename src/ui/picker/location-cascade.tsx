/*
 * Chooses a delivery place through up to three dependent pickers, while the owner holds a single
 * location, the deepest one chosen. The higher levels are worked out from that location's own
 * fields, so they show before a list has arrived. Districts come from a search on the typed text,
 * upazilas and areas from the id of the level above. A choice in any picker replaces the whole
 * location, which is how the levels below it are emptied.
 */
import { useState } from 'react'
import { type Location, useLocationChildren, useLocationSearch } from '@/data/delivery/locations'
import { Field } from '@/ui/base/field'
import { LoadFailed } from '@/ui/base/load-failed'
import { joinReads } from '@/ui/base/part-read'
import { cn } from '@/ui/cn'
import { useDebouncedValue } from '@/ui/debounced-value'
import { Combobox } from './combobox'
import { districtOf, optionOf, optionsOf, upazilaOf } from './location-levels'

interface LocationCascadeProps {
  /** The deepest level chosen. */
  location: Location | null
  /**
   * Gets null when the district is cleared. Otherwise it gets a record from a list, or one built
   * from the current place when a lower level is cleared.
   */
  onChange: (location: Location | null) => void
  showArea?: boolean
  className?: string
}

/** The one way to choose where a parcel goes: a district, its upazila, and an area for couriers that need one. */
export function LocationCascade({ location, onChange, showArea = true, className }: LocationCascadeProps) {
  // Belongs to the district picker; the other two get no search handler.
  const [search, setSearch] = useState('')
  // A district must carry its own id as district_id, as districtOf gives it: without one the
  // upazila picker stays disabled.
  const { district_id: districtId = null, upazila_id: upazilaId = null } = location ?? {}
  const district = districtOf(location)
  const upazila = upazilaOf(location)
  const area = location?.type === 'area' ? location : null
  // Lags behind the typed text. While the two differ the district picker counts as loading, so
  // hits for an earlier text aren't taken for the new one.
  const asked = useDebouncedValue(search)
  const districts = useLocationSearch(asked, 'district')
  const upazilas = useLocationChildren(districtId, 'upazila')
  // Without the area level the parent is null even if an upazila is chosen, so no areas are read.
  const areas = useLocationChildren(showArea ? upazilaId : null, 'area')
  // One notice below the fields speaks for the three reads.
  const reads = joinReads(districts, upazilas, areas)

  /** A choice that has left its list meanwhile changes nothing; a cleared one falls back to the level above. */
  const choose = (from: typeof districts, above: Location | null) => (id: string) => {
    // The pickers hand over ids as text, and an empty text when cleared, which matches no record.
    // Clearing upazila 9002 in district 9003 thus finds nothing and passes on the district. An id
    // that isn't empty but isn't in the list passes on nothing.
    const found = from.data?.data.find((one) => String(one.id) === id)
    if (found || !id) onChange(found ?? above)
    setSearch('')
  }

  // While a search is typed, the chosen district isn't put in front of the hits, where it might
  // not fit the text; selectedOption still names it. Clearing an area whose upazila can't be built
  // keeps the location as it is.
  return (
    <div className={cn('@container grid gap-4', className)}>
      <div className="grid gap-4 @sm:grid-cols-2">
        <Field label="District">
          <Combobox
            placeholder="Select district…"
            options={optionsOf(districts.data?.data, search ? null : district)}
            selectedOption={district ? optionOf(district) : undefined}
            value={String(districtId ?? '')}
            onChange={choose(districts, null)}
            onSearch={setSearch}
            loading={asked !== search || districts.isLoading}
            read={districts}
          />
        </Field>
        <Field label="Upazila">
          <Combobox
            placeholder={districtId ? 'Select upazila…' : 'Select a district first'}
            options={optionsOf(upazilas.data?.data, upazila)}
            value={String(upazilaId ?? '')}
            onChange={choose(upazilas, district)}
            loading={upazilas.isLoading}
            read={upazilas}
            disabled={districtId === null}
          />
        </Field>
      </div>
      {showArea && (
        <Field label="Area" aside={<span className="text-small text-muted-text">(optional — RedX needs this)</span>}>
          <Combobox
            placeholder={upazilaId ? 'Select area (optional)…' : 'Select an upazila first'}
            options={optionsOf(areas.data?.data, area)}
            value={String(area?.id ?? '')}
            onChange={choose(areas, upazila ?? location)}
            loading={areas.isLoading}
            read={areas}
            disabled={upazilaId === null}
          />
        </Field>
      )}
      {location?.type === 'district' && (
        <p className="text-small text-warning">
          ⚠ No upazila selected — Pathao and Carrybee can't dispatch without one. Pick the closest match, or leave it if
          this place genuinely isn't listed (you'll be warned again before dispatch).
        </p>
      )}
      {reads.isLoadingError && <LoadFailed form="notice" what="Locations" read={reads} />}
    </div>
  )
}
