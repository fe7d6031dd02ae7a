import { useState } from 'react'
import { useSetOrderLocation } from '@/data/delivery/dispatch'
import { type Location, useLocationSearch } from '@/data/delivery/locations'
import { useTellTotal } from '@/orders/tell-total'
import { Field } from '@/ui/base/field'
import { RecordPicker } from '@/ui/picker/record-picker'
import type { FixPanelProps } from './fix-panel'
import { PlacePanel } from './place-panel'

const GROUPS = { district: 'Districts', upazila: 'Upazilas', area: 'Areas' }

/** Tells where an order goes, when its address names no known place. */
export function OrderLocationPanel({ orderId, orderNumber, onSaved, onCancel }: FixPanelProps) {
  const [location, setLocation] = useState<Location | null>(null)
  const save = useSetOrderLocation({
    done: `Location set for ${orderNumber ?? `order #${orderId}`}`,
    failed: 'Could not save the location',
  })
  const tellTotal = useTellTotal(orderId)
  const saved = () => {
    onSaved()
    void tellTotal()
  }
  return (
    <PlacePanel
      orderId={orderId}
      title="Set delivery location"
      text={`${orderNumber ?? `Order #${orderId}`} — the address didn't match a known location, so we can't tell the courier where to deliver. Pick it and the order will dispatch.`}
      saveLabel="Save location"
      canSave={location !== null}
      isSaving={save.isPending}
      onSave={() => location && save.mutate({ orderId, locationId: location.id }, { onSuccess: saved })}
      onCancel={onCancel}
    >
      <Field label="Location">
        <RecordPicker
          useFound={useLocationSearch}
          labelOf={(one) => one.path}
          namesOf={({ name }) => [name]}
          groupOf={(one) => GROUPS[one.type] ?? GROUPS.area}
          value={location}
          onChange={setLocation}
          placeholder="Search district, upazila or area…"
        />
      </Field>
    </PlacePanel>
  )
}
