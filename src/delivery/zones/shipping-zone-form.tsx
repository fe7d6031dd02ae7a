/*
 * Shows the sheet in which a shipping zone is added or edited, and saves it. The values start from
 * the latest row of the zone, or from a blank set that lasts for one opening. The place picker,
 * the courier and the charges write into the same form state. On saving, the values are checked
 * first, then turned into a draft and passed to the mutation. The list of zones serves twice: for
 * the starting values and to find locations that another zone already covers.
 */
import { useMemo, useState } from 'react'
import { useSaveZone } from '@/data/delivery/zone-drafts'
import { type ShippingZone, useShippingZones } from '@/data/delivery/zones'
import type { List } from '@/data/query'
import { CourierCombobox } from '@/delivery/couriers/courier-combobox'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { SwitchField } from '@/ui/base/switch-field'
import { latestRow } from '@/ui/form/latest-row'
import { useRecordForm } from '@/ui/form/record-form'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { ChargeRows } from './charge-rows'
import { PlacePicker } from './place-picker'
import { type ZoneValues, zoneDraft, zoneProblem, zoneValues } from './zone-values'

interface ShippingZoneFormProps extends OverlayProps {
  /** Absent for a new one. */
  zone?: ShippingZone
}

/** Adds a zone or edits one, with all that delivery into it may cost. */
export default function ShippingZoneForm({ open, onOpenChange, zone }: ShippingZoneFormProps) {
  // Read only while the sheet is open. The zones give the starting values and the owners that the
  // picker checks against.
  const read = useShippingZones({ enabled: open })
  const zones = read.data?.data ?? []
  const save = useSaveZone()
  const [problem, setProblem] = useState<string>()
  // Made once for each opening: by its keys a repeated save finds what an earlier one has created.
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new opening is a new zone
  const blank = useMemo(() => zoneValues(), [open])
  const form = useRecordForm({
    open,
    // Which locations are free depends on all zones as they are now.
    read,
    // The blank values are reused within one opening, because making them anew would also make a
    // new key.
    start: (now?: List<ShippingZone>) => (zone ? zoneValues(latestRow(now, zone)) : blank),
  })
  const { key, moved } = form.watch()
  // A new zone may already exist after a save that failed halfway, and would then be in the list.
  // Its id has to be known here, so that the picker doesn't report the zone's own locations as
  // taken.
  const ownId = zone?.id ?? save.createdId(key)

  const submit = (values: ZoneValues) => {
    const wrong = zoneProblem(values)
    // Also clears the message of an earlier try once the values are valid.
    setProblem(wrong)
    // Gives false when something is wrong, so that nothing is sent; otherwise the promise of the
    // save. The draft of a new zone carries no id, just its key.
    return wrong === undefined && save.mutateAsync(zoneDraft(values, zone?.id))
  }
  return (
    <FormSheet
      open={open}
      onOpenChange={(next) => {
        // The message is kept outside the form, so it would otherwise still be there at the next
        // opening.
        if (!next) setProblem(undefined)
        onOpenChange(next)
      }}
      title={zone ? 'Edit shipping zone' : 'Add shipping zone'}
      description="Pick the locations this zone covers and set zone-wise delivery charges."
      what="The shipping zones"
      form={form}
      onSubmit={submit}
      problem={problem}
      discardTitle="Discard unsaved changes?"
      saveLabel="Save zone"
      cancelLabel={null}
    >
      <Field label="Zone name" {...form.error('name')}>
        <Input autoFocus placeholder="e.g. Inside Dhaka" {...form.text('name')} />
      </Field>
      <PlacePicker
        value={form.watch('places')}
        otherZones={zones.filter(({ id }) => id !== ownId)}
        onChange={(places, taken = []) => {
          form.value('places').onChange(places)
          // Ids add up over several choices: 7 moved earlier and 9 taken now give 7 and 9. If 7 is
          // taken out of the places again, the draft leaves it out, so nothing has to be removed
          // here.
          form.value('moved').onChange([...moved, ...taken])
        }}
      />
      <div className="grid gap-2">
        <Field
          label="Default courier"
          hint="Orders delivering to a location in this zone dispatch through this courier automatically — no picking one per order. Leave it blank and an operator chooses a courier on every order."
        >
          <CourierCombobox {...form.value('courier_id')} />
        </Field>
        <p className="text-small text-muted-text">
          A courier company takes parcels only once it is connected: until then, dispatch blocks on “not connected”.
          Your own riders need no connection.
        </p>
      </div>
      <ChargeRows {...form.value('charges')} />
      <SwitchField
        label="Active"
        hint="Inactive zones are skipped when resolving charges."
        {...form.value('is_active')}
      />
    </FormSheet>
  )
}
