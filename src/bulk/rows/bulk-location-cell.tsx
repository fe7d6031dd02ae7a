import { memo } from 'react'
import { type Location, useLocationSearch } from '@/data/delivery/locations'
import { fold } from '@/lib/fold'
import { LocationCascade } from '@/ui/picker/location-cascade'
import type { RowCardProps } from './row-card'

/** Stands for a place that is known by its name only. */
const UNKNOWN = -1

const idOf = (id: string, name: string) => (id ? Number(id) : name ? UNKNOWN : null)

interface BulkLocationCellProps extends Pick<RowCardProps, 'updateCells'> {
  rowId: string
  districtId: string
  upazilaId: string
  district: string
  upazila: string
}

/** The district and upazila of a row. Files name them; whoever picks them here writes their ids as well. */
export const BulkLocationCell = memo(function BulkLocationCell({
  rowId,
  updateCells,
  ...cells
}: BulkLocationCellProps) {
  const name = cells.districtId ? '' : cells.district.trim()
  // Without a name this is the list that the picker reads anyway.
  const found = useLocationSearch(name, 'district').data?.data
  const match = name ? found?.find((one) => fold(one.name) === fold(name)) : undefined
  const districtId = match?.id ?? idOf(cells.districtId, cells.district)
  const upazilaId = idOf(cells.upazilaId, cells.upazila)

  const pick = (place: Location | null) =>
    updateCells(rowId, {
      district_id: String(place?.district_id ?? ''),
      upazila_id: String(place?.upazila_id ?? ''),
      district: place?.district ?? '',
      city: place?.upazila ?? '',
    })

  const shown = upazilaId === null ? cells.district : cells.upazila
  const location: Location | null =
    districtId === null
      ? null
      : {
          id: upazilaId ?? districtId,
          type: upazilaId === null ? 'district' : 'upazila',
          name: shown,
          path: shown,
          district: cells.district,
          upazila: upazilaId === null ? null : cells.upazila,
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
})
