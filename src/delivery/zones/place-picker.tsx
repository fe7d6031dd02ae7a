/*
 * Lets a user choose the locations of a shipping zone by search or by bulk presets, and asks
 * before one is taken from another zone. The chosen list belongs to the parent. A pick or a preset
 * first becomes a proposed list, which is checked against the other zones: without a clash it goes
 * to the parent at once, otherwise it waits in state for the dialog. Confirming hands over the
 * whole proposal with the ids that were taken, declining hands it over without the clashing
 * places. Clearing skips the check, because an empty list can't clash.
 */
import { ChevronDown } from 'lucide-react'
import { useId, useState } from 'react'
import { useAllDistricts, useLocationSearch } from '@/data/delivery/locations'
import type { ShippingZone } from '@/data/delivery/zones'
import { Button } from '@/ui/base/button'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@/ui/base/dropdown-menu'
import { Label } from '@/ui/base/label'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { MultiCombobox } from '@/ui/picker/multi-combobox'
import { type QuickAdd, quickAdds } from './quick-adds'
import { type Clash, clashText, findClash, type Place } from './zone-places'

interface PlacePickerProps {
  value: Place[]
  /** With the locations that leave another zone by this choice. */
  onChange: (places: Place[], moved?: number[]) => void
  /**
   * Must leave out the zone being edited. Otherwise a place that is removed and then picked again
   * would clash with its own zone.
   */
  otherZones: ShippingZone[]
}

/**
 * A type without an entry here falls into the group "Areas".
 */
const GROUPS: Record<string, string> = { district: 'Districts', upazila: 'Upazilas' }

/**
 * Ids become strings for the combobox, so whatever comes back from it has to be compared as a
 * string too.
 */
const toOption = ({ id, path, type }: Place) => ({ value: String(id), label: path, group: GROUPS[type] ?? 'Areas' })

/** The locations that a zone covers. Each belongs to one zone, so that no place has two prices. */
export function PlacePicker({ value: chosen, onChange, otherZones }: PlacePickerProps) {
  const id = useId()
  const [text, setText] = useState('')
  const [clash, setClash] = useState<Clash>()
  const search = useLocationSearch(text)
  const found = search.data?.data ?? []

  // The check looks at what is new compared with the chosen list. Taking a place away therefore
  // passes without a question, and a place that was moved here before is not asked about again.
  const propose = (proposed: Place[]) => {
    const next = findClash(proposed, chosen, otherZones)
    if (next) setClash(next)
    else onChange(proposed)
  }
  // The combobox reports all selected ids, also those that the present search doesn't find. The
  // chosen places must be in this list, or a pick after a new search would lose them.
  const places: Place[] = [...chosen, ...found]
  // An id that neither list knows yields an empty array and so drops out, where a plain map would
  // leave an undefined entry.
  const pick = (ids: string[]) => propose(ids.flatMap((id) => places.find((place) => String(place.id) === id) ?? []))
  // Removes first, then adds what isn't there yet, by id. With Dhaka district and the thana Mirpur
  // chosen, "Outside Dhaka" drops the district, keeps Mirpur and puts the other districts after
  // it.
  const quickAdd = ({ add, drop }: QuickAdd) => {
    const kept = chosen.filter(({ id }) => !drop.some((place) => place.id === id))
    propose([...kept, ...add.filter(({ id }) => !kept.some((place) => place.id === id))])
  }
  // Comparing the objects themselves works because the clash takes its places out of the same
  // proposed array. Removals that were part of the proposal still take effect.
  const leave = ({ proposed, places }: Clash) => {
    onChange(proposed.filter((place) => !places.includes(place)))
    setClash(undefined)
  }
  return (
    <div className="grid gap-1.5">
      <div className="-mb-0.5 flex flex-wrap items-center justify-end gap-2">
        <Label htmlFor={id} className="mr-auto">
          Locations this zone covers
        </Label>
        <div className="flex gap-2">
          {chosen.length > 0 && (
            <Button variant="ghost" size="sm" onClick={() => onChange([])}>
              Clear ({chosen.length})
            </Button>
          )}
          <QuickAddMenu onChoose={quickAdd} />
        </div>
      </div>
      <MultiCombobox
        id={id}
        aria-describedby={`${id}-hint`}
        options={found.map((place) => ({ ...toOption(place), names: [place.name] }))}
        selectedOptions={chosen.map(toOption)}
        value={chosen.map((place) => String(place.id))}
        onChange={pick}
        onSearch={setText}
        loading={search.isLoading}
        read={search}
        placeholder="Search district, thana or area…"
        searchPlaceholder="Type a district, thana or area — e.g. Mirpur"
        collapseChipsAfter={12}
      />
      <p id={`${id}-hint`} className="text-small text-muted-text">
        Search covers districts, thanas/upazilas and areas — add a thana (e.g. Mirpur, Khilkhet) when it needs its own
        rate; it overrides the zone covering its district. Quick add fills Inside/Outside Dhaka, a whole division, or
        the entire country in one click — remove any location with the × on its chip.
      </p>
      <ConfirmDialog
        open={clash !== undefined}
        onOpenChange={() => clash && leave(clash)}
        title="Already in another zone"
        description={clash && clashText(clash)}
        confirmLabel="Move here"
        cancelLabel="Leave it there"
        variant="default"
        onConfirm={() => {
          // Narrows the type: the clash is undefined as long as the dialog is closed.
          if (!clash) return
          onChange(
            clash.proposed,
            clash.places.map((place) => place.id),
          )
          // Whether the dialog is open follows from the clash, so clearing it is what closes the
          // dialog.
          setClash(undefined)
        }}
      />
    </div>
  )
}

function QuickAddMenu({ onChoose }: { onChoose: (choice: QuickAdd) => void }) {
  const read = useAllDistricts()
  // Until the districts are read the presets are built from an empty list; the trigger is disabled
  // during that time.
  const { whole, divisions } = quickAdds(read.data?.data ?? [])
  const entry = (choice: QuickAdd) => (
    <DropdownMenuItem key={choice.label} disabled={!choice.isPossible} onClick={() => onChoose(choice)}>
      {choice.label}
    </DropdownMenuItem>
  )
  return (
    <DropdownMenu>
      <DropdownMenuTrigger>
        <Button variant="outline" size="sm" disabled={read.isLoading}>
          Quick add
          <ChevronDown aria-hidden />
        </Button>
      </DropdownMenuTrigger>
      <DropdownMenuContent>
        {whole.map(entry)}
        <DropdownMenuSeparator />
        {divisions.map(entry)}
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
